namespace Veltrane;

/// <summary>What is left of a stream, to be read only. Taking it moves the parent to its end.</summary>
public sealed class SubStream(Stream parent, bool closesParent) : MemoryStream(parent.ReadToEnd(), writable: false)
{
    protected override void Dispose(bool disposing)
    {
        if (disposing && closesParent) parent.Dispose();
        base.Dispose(disposing);
    }
}
