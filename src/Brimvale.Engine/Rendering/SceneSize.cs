namespace Brimvale.Engine.Rendering;

/// <summary>
/// Where frames come late although everything else was done, the scene is drawn smaller and brought up to size; the interface never is.
/// </summary>
public sealed class SceneSize
{
    const float LateSeconds = 1 / 40f, PromptSeconds = 1 / 55f, SecondsWatched = 1, LongestCounted = 0.15f;
    const int ShortestCalm = 4, LongestCalm = 64;

    static readonly float[] Shares = [1, 0.85f, 0.72f];

    int step, frames, late, prompt, calm, calmNeeded = ShortestCalm;
    float seconds;

    /// <summary>Of the window's width and height.</summary>
    public float Share => Shares[step];

    /// <summary>
    /// A few hitches prove nothing; most frames of a second must be late. The way back takes several seconds without a late frame, and
    /// twice as many whenever it turns out to have been too early: so the picture does not go to and fro.
    /// </summary>
    public void Watch(float frameSeconds)
    {
        if (frameSeconds > LateSeconds) late++;
        if (frameSeconds < PromptSeconds) prompt++;
        frames++;
        seconds += Math.Min(frameSeconds, LongestCounted);
        if (seconds < SecondsWatched) return;
        bool tooSlow = late > frames * 2 / 3;
        calm = prompt > frames * 9 / 10 ? calm + 1 : 0;
        frames = late = prompt = 0;
        seconds = 0;
        if (tooSlow && step < Shares.Length - 1)
        {
            step++;
            calmNeeded = Math.Min(calmNeeded * 2, LongestCalm);
        }
        else if (calm >= calmNeeded && step > 0)
        {
            step--;
            calm = 0;
        }
    }
}
