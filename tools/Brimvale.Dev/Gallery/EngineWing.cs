namespace Brimvale.Dev.Gallery;

public sealed class EngineWing : Wing
{
    /// <summary>What a frame costs before anything is in it.</summary>
    public override IEnumerable<Exhibit> Exhibits => [new("empty", _ => { }) { Aim = new FrameAim(5, Still: true) }];
}
