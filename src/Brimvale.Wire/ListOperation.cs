namespace Brimvale.Wire;

/// <summary>What a push does to an entry of a client's friends or groups.</summary>
public static class ListOperation
{
    public const string Add = "add", Update = "update", UpdateStatus = "update.status", Remove = "remove", Start = "start";

    /// <summary>Before a user id in the details of a group's update.</summary>
    public const string KickedPrefix = "k:";
}
