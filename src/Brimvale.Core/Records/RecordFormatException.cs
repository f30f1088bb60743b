namespace KYR.Core.Records;

/// <summary>What arrived is not the value that was expected. It is the only exception that bad input leads to.</summary>
public sealed class RecordFormatException(string message, Exception? cause = null) : Exception(message, cause)
{
    string place = "";

    public override string Message => place + base.Message;

    /// <summary>For exception filters: notes the member that was being read, and lets the exception fly on.</summary>
    internal bool Passes(Type record, string? member)
    {
        place = $"{record.Name}{(member is null ? "" : ".")}{member}: {place}";
        return false;
    }
}
