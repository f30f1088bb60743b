using SkiaSharp;

namespace Brimvale.Engine.Ui;

/// <summary>Plays an animated WebP once. The next frame is always being read while one is shown.</summary>
/// <param name="url">The file's path.</param>
public sealed class VideoPlayer(string url) : Image
{
    IEnumerator<(Picture Picture, float Seconds)>? frames;
    Task<bool>? reading;
    float frameEnd;

    public string Url => url;

    /// <summary>Its first frame is read, or it cannot be.</summary>
    public bool IsPrepared => reading?.IsCompleted == true;

    public bool IsPlaying { get; private set; }

    /// <summary>Ends when the next frame is read.</summary>
    public Task Reading => reading ?? Task.CompletedTask;

    public void Prepare() => reading ??= Read(frames = Frames(url).GetEnumerator());

    public void Play()
    {
        Prepare();
        IsPlaying = true;
        frameEnd = Time.Now;
    }

    protected override void Step(float realSeconds)
    {
        if (!IsPlaying || !IsPrepared || Time.Now < frameEnd) return;
        IsPlaying = reading!.IsCompletedSuccessfully && reading.Result;
        if (reading.Exception is { } failure) EngineLog.Error($"The video {url} cannot be played: {failure.GetBaseException().Message}");
        if (!IsPlaying) return;
        Picture = frames!.Current.Picture;
        frameEnd = MathF.Max(frameEnd + frames.Current.Seconds, Time.Now);
        reading = Read(frames);
    }

    protected override void OnDestroy() => reading?.ContinueWith(_ => frames!.Dispose(), TaskScheduler.Default);

    static Task<bool> Read(IEnumerator<(Picture, float)> frames) => Task.Run(frames.MoveNext);

    /// <summary>Each frame says only what has changed, so they are painted one over the other.</summary>
    static IEnumerable<(Picture, float)> Frames(string path)
    {
        using var codec = SKCodec.Create(path, out var result) ?? throw new InvalidDataException($"{result}");
        using var pixels = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (int frame = 0; frame < codec.FrameCount; frame++)
        {
            result = codec.GetPixels(pixels.Info, pixels.GetPixels(), new SKCodecOptions(frame, frame - 1));
            if (result != SKCodecResult.Success) throw new InvalidDataException($"{result}");
            yield return (Photo.Of(SKImage.FromBitmap(pixels)), codec.FrameInfo[frame].Duration / 1000f);
        }
    }
}
