namespace Veltrane;

/// <summary>A command that a client submits to the transaction broker.</summary>
public sealed class TransactionCommandDto : IRecord<TransactionCommandDto>
{
    public string? PlayerId;
    public string? Command;
    public string? Args;

    public static RecordLayout<TransactionCommandDto> Layout => new() { r => ref r.PlayerId, r => ref r.Command, r => ref r.Args };
}

/// <summary>A command that the broker asks a client to carry out.</summary>
public sealed class UpdateDto : IRecord<UpdateDto>
{
    public int FinalStepId;
    public DateTime CreatedOn;
    public string? IssuerUserId;
    public string? IssuerPlayerId;
    public string? Command;
    public string? Arguments;

    public static RecordLayout<UpdateDto> Layout => new()
    {
        r => ref r.FinalStepId,
        r => ref r.CreatedOn,
        r => ref r.IssuerUserId,
        r => ref r.IssuerPlayerId,
        r => ref r.Command,
        r => ref r.Arguments,
    };
}

public sealed class UpdateResponseDto : IRecord<UpdateResponseDto>
{
    public bool Success;
    public string Reason = "";
    /// <summary>Of the game state after the update.</summary>
    public int Hash;

    public static RecordLayout<UpdateResponseDto> Layout => new() { r => ref r.Success, r => ref r.Reason, r => ref r.Hash };
}
