using System.Text;
using KYR.Core;
using Veltrane;

namespace Brimvale.Server.Players;

public sealed partial class PlayerRules
{
    public const int MaxUserDataBytes = 4096;

    /// <summary>They colour a name for everybody, so only the server sets them; and they are all that others may read.</summary>
    static readonly string[] Marks = [BV.Gameplay.Character.ExtraDataKYRDevKey, BV.Gameplay.Character.ExtraDataLegendKey];

    /// <summary>The call has changed nothing else. Play time comes every 2 s from every player, and can wait to be stored.</summary>
    public bool ChangedOnlyPlayTime { get; private set; }

    public UserDataDTO GetUserData() => state.UserData ??= new() { CreationTime = Now(DateTimeIntervalType.Seconds) };

    public UserDataDTO GetOrCreateUserData(string? ofUser) =>
        ofUser == userId ? GetUserData() : throw new ClientException("That is another player's data.");

    /// <summary>Null: there is no such player.</summary>
    public UserDataDTO? GetPublicUserData() => state is { UserData: null, Profile: null }
        ? null
        : new() { KeyValues = (state.UserData?.KeyValues ?? []).Where(IsMark).ToDictionary() };

    /// <param name="withMarks">A cheat.</param>
    public bool SetUserData(UserDataDTO? sent, bool withMarks = false)
    {
        if (sent is not { KeyValues: not null, KnownGameVersionList: not null, AccumulatedActiveSessionTime: >= 0 }) return false;
        // A control character takes six times its room in the store.
        if (SizeOf(sent) > MaxUserDataBytes || GameJson.Write(sent.KeyValues).Length > MaxUserDataBytes) return false;

        var known = state.UserData is not null;
        var held = GetUserData();
        var values = withMarks
            ? sent.KeyValues
            : sent.KeyValues.Where(entry => !IsMark(entry)).Concat(held.KeyValues.Where(IsMark)).ToDictionary();
        ChangedOnlyPlayTime = known && sent.KnownGameVersionList.SequenceEqual(held.KnownGameVersionList)
            && values.ToHashSet().SetEquals(held.KeyValues);
        held.KeyValues = values;
        held.KnownGameVersionList = sent.KnownGameVersionList;
        held.AccumulatedActiveSessionTime = sent.AccumulatedActiveSessionTime;
        return true;
    }

    static bool IsMark(KeyValuePair<string, string?> entry) => Marks.Contains(entry.Key);

    // An entry counts for something even if it is empty.
    static int SizeOf(UserDataDTO record) => sizeof(int) * (record.KnownGameVersionList.Count + record.KeyValues.Count)
        + record.KeyValues.Sum(entry => Encoding.UTF8.GetByteCount(entry.Key) + Encoding.UTF8.GetByteCount(entry.Value ?? ""));
}
