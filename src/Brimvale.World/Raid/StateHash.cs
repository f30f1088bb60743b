using System.Globalization;

namespace BV.Gameplay;

/// <summary>The hash that peers compare. It is part of the protocol, so it is ours and not the runtime's.</summary>
public static class StateHash
{
    const int Start = 5381, Step = 33, Mix = 1566083941;

    public static string Of(string text)
    {
        int even = Start, odd = Start;
        for (var i = 0; i < text.Length && text[i] != 0; i++)
            if (i % 2 == 0) even = even * Step ^ text[i];
            else odd = odd * Step ^ text[i];
        return (even + odd * Mix).ToString(CultureInfo.InvariantCulture);
    }
}
