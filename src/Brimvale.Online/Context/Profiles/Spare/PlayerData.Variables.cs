using System.Globalization;

namespace KYR;

// Saved values that follow the current profile.
public abstract partial class PlayerData
{
    static int deletions;

    public class ProfileVariable<T>(string key, T defaultValue, SavedType<T>.SaveDelegate save, SavedType<T>.LoadDelegate load)
        : SavedType<T>(key, defaultValue, save, load)
    {
        (int Profile, int Deletions) cachedFor;

        /// <summary>What was read counts only for the profile it was read from, and not beyond a deletion.</summary>
        public override bool HasValue
        {
            get => base.HasValue && cachedFor == (CurrentProfileIndex, deletions);
            set
            {
                base.HasValue = value;
                cachedFor = (CurrentProfileIndex, deletions);
            }
        }

        public override string ToString() =>
            $"{GetKeyForCurrentProfile(Key).InCyan()} {(Equals(Value, DefaultValue) ? $"{Value}".InRed() : $"{Value}".InGreen())}";
    }

    public sealed class ProfileBool(string key, bool defaultValue = false)
        : ProfileVariable<bool>(key, defaultValue, (k, value) => SaveInt(k, value ? 1 : 0), (k, absent) => LoadInt(k, absent ? 1 : 0) == 1);

    public sealed class ProfileFloat(string key, float defaultValue = 0) : ProfileVariable<float>(key, defaultValue, SaveFloat, LoadFloat);

    public sealed class ProfileString(string key, string defaultValue = "")
        : ProfileVariable<string>(key, defaultValue, SaveString, LoadString);

    public sealed class ProfileInt(string key, int defaultValue = 0) : ProfileVariable<int>(key, defaultValue, SaveInt, LoadInt)
    {
        public static ProfileInt operator ++(ProfileInt counter)
        {
            counter.Value++;
            return counter;
        }
    }

    /// <summary>Stored as its round-trip text, since texts are the only objects that the store takes.</summary>
    public sealed class ProfileDate(string key, DateTime defaultValue = default) : ProfileVariable<DateTime>(
        key,
        defaultValue,
        (k, value) => SaveObject(k, value.ToString("O")),
        (k, absent) => LoadObject(k) is string text ? DateTime.Parse(text, null, DateTimeStyles.RoundtripKind) : absent);
}
