namespace Veltrane;

/// <summary>One game-data file as the server lists it.</summary>
public sealed class MetafileDTO : IRecord<MetafileDTO>
{
    public string? FileName;
    public string? URL;
    public string? Path;
    public string? MD5Hash;
    /// <summary>Of the file's text; the cached and the packaged copy are compared with this one.</summary>
    public string? ContentMD5Hash;

    public static RecordLayout<MetafileDTO> Layout => new()
    {
        r => ref r.FileName,
        r => ref r.URL,
        r => ref r.Path,
        r => ref r.MD5Hash,
        r => ref r.ContentMD5Hash,
    };
}

public sealed class FederatedAuthOperation : IRecord<FederatedAuthOperation>
{
    public bool IsSuccessful;
    public string? Reason;
    public string? Result;

    public static RecordLayout<FederatedAuthOperation> Layout => new()
    {
        r => ref r.IsSuccessful,
        r => ref r.Reason,
        r => ref r.Result,
    };
}
