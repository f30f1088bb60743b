/*
 * Runs two coroutines that meet only in the file at ScreenshotPath. Capture deletes the old file,
 * hides objects, shows watermarks, takes the picture, and has Save encode it. Share polls until
 * that file exists and then opens the share sheet, so it may be called right after TakeScreenshot.
 * Events mark the stages of a capture, and OnScreenshotSaved comes only if saving succeeded.
 */
using System.Collections;
using Brimvale.Engine.Ui;
using SkiaSharp;

namespace KYR;

/// <summary>Photographs the game into a file, shows that, and shares it.</summary>
public sealed class TakeScreenshotManager : Component
{
    public enum eCaptureMode { screen, camera }

    const float LongestWait = 4, RetrySeconds = 0.1f;
    /// <summary>
    /// With RetrySeconds this bounds the wait in Share: 22 waits of 0.1 s, about 2.2 s, before it
    /// gives up.
    /// </summary>
    const int MostRetries = 22;

    /// <summary>
    /// True from the start of Share until its finally block, so that a second request is only
    /// logged.
    /// </summary>
    bool isSharing;

    public event Action? OnScreenshotWillBeTaken, OnScreenshotHasBeenTaken, OnScreenshotSaved;

    public eCaptureMode captureMode { get; init; }

    /// <summary>Whose picture is taken in the mode <see cref="eCaptureMode.camera"/>.</summary>
    public SetupRenderTexture? setupRenderTexture { get; init; }

    public Node[] objectsToHide { get; init; } = [];

    /// <summary>Seen in the photograph alone.</summary>
    public Node[] screenshotWaterMarks { get; init; } = [];

    /// <summary>Shows the newest photograph.</summary>
    public Image? rawImage { get; init; }

    /// <summary>Seconds that the hidden things get to go.</summary>
    public float waitDelay { get; init; }

    static string ScreenshotPath => Path.Combine(Platform.DataFolder, "cache", "screenshot.png");

    public void TakeScreenshot() => StartRoutine(Capture());

    public void ShareScreenshot()
    {
        if (isSharing) EngineLog.Info("Sharing processing...");
        else StartRoutine(Share());
    }

    public bool CaptureModeIsCamera() => captureMode == eCaptureMode.camera;

    public void SetObjectsVisibility(bool visible) => Array.ForEach(objectsToHide, thing => thing.Active = visible);
    public void SetWatermarksVisibility(bool visible) => Array.ForEach(screenshotWaterMarks, mark => mark.Active = visible);

    /// <summary>
    /// Watermarks start hidden; Capture shows them only around the shot.
    /// </summary>
    protected override void OnCreate() => SetWatermarksVisibility(false);

    IEnumerator Capture()
    {
        var path = ScreenshotPath;
        if (File.Exists(path))
        {
            // The old picture has to go first, because Share takes any file at this path as the
            // one to send.
            EngineLog.Info("Delete old screenshot");
            File.Delete(path);
        }
        EngineLog.Info($"taking a screenshot : {path}");
        OnScreenshotWillBeTaken?.Invoke();

        Task<SKBitmap> taking;
        float deadline;
        // The finally block restores the scene even if the capture throws or runs out of time.
        try
        {
            SetObjectsVisibility(false);
            yield return Wait.Seconds(waitDelay);
            // Watermarks appear only after the delay, so they aren't on screen while the hidden
            // objects are still going.
            SetWatermarksVisibility(true);
            taking = ScreenCapture.Take(CaptureModeIsCamera() ? setupRenderTexture?.GetRenderTexture() : null);
            // One deadline serves both this wait and the one for saving; it starts after
            // waitDelay. If taking the picture uses 3 of the 4 seconds, saving has 1 left.
            deadline = Time.Now + LongestWait;
            yield return Wait.Until(() => taking.IsCompleted || Time.Now > deadline);
        }
        finally
        {
            SetObjectsVisibility(true);
            SetWatermarksVisibility(false);
        }
        // Raised once the wait is over, even if the picture failed or is late.
        OnScreenshotHasBeenTaken?.Invoke();
        EngineLog.Info($"screenshot path after wait end of frame : {path}");

        // Save awaits the picture itself, so a failure in taking it surfaces here as a failure of
        // saving.
        var saving = Save(taking, path);
        yield return Wait.Until(() => saving.IsCompleted || Time.Now > deadline);
        if (!saving.IsCompleted) EngineLog.Info("too much time to create a screenshot");
        EngineLog.Info($"image should be loaded file exists ? {saving.IsCompletedSuccessfully}");
        // Covers failure and lateness alike. A late save is not cancelled and may still put its
        // file in place afterwards.
        if (!saving.IsCompletedSuccessfully)
        {
            EngineLog.Info($"file not exist after trying to take a screenshot {saving.Exception?.GetBaseException().Message}");
            yield break;
        }
        EngineLog.Info($"byte data size {new FileInfo(path).Length}");
        EngineLog.Info("creating sprite");
        rawImage?.Picture = Photo.Of(SKImage.FromEncodedData(path));
        yield return null;
        OnScreenshotSaved?.Invoke();
    }

    /// <summary>It gets its name when it is whole, so that nobody shares half a picture.</summary>
    static async Task Save(Task<SKBitmap> taking, string path)
    {
        using var pixels = await taking.ConfigureAwait(false);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = $"{path}.part";
        // The braces close the file before it is moved to its final name.
        using (var file = File.Create(unfinished)) pixels.Encode(file, SKEncodedImageFormat.Png, quality: 100);
        File.Move(unfinished, path, overwrite: true);
    }

    IEnumerator Share()
    {
        isSharing = true;
        try
        {
            // The file is checked before the count, so an existing picture is shared without any
            // wait.
            for (int retry = 0; !File.Exists(ScreenshotPath); retry++)
            {
                if (retry == MostRetries)
                {
                    EngineLog.Error("screen shot file not created. abort.");
                    yield break;
                }
                yield return Wait.Seconds(RetrySeconds);
            }
            EngineLog.Info($"File {ScreenshotPath} created. sharing");
            Platform.ShareSheet.Share("", ScreenshotPath);
            yield return null;
        }
        finally
        {
            isSharing = false;
        }
    }
}
