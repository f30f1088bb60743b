namespace KYR.Core.Records;

/// <summary>What arrived is not the value that was expected. It is the only exception that bad input leads to.</summary>
public sealed class RecordFormatException(string message, Exception? cause = null) : Exception(message, cause)
{
    private string _place = "";

    public override string Message => _place + base.Message;

    /// <summary>For exception filters: notes the member that was being read, and lets the exception fly on.</summary>
    internal bool Passes(Type record, string? member)
    {
        _place = $"{record.Name}{(member is null ? "" : ".")}{member}: {_place}";
        return false;
    }
}
