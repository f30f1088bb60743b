namespace KYR;

/// <summary>Asks for a known page; one that comes without its marker is a hotel's or a router's.</summary>
public static class InternetCheck
{
    const int CharactersRead = 300, HighestGoodStatus = 298;

    static InternetCheck() => Brimvale.Engine.FrameLoop.Resetting += () =>
    {
        Page = null;
        Marker = "";
    };

    /// <summary>Null: nobody is asked, and the device counts as offline.</summary>
    public static Uri? Page { get; set; }
    public static string Marker { get; set; } = "";

    /// <summary>Blocks for up to ten seconds.</summary>
    public static bool OffLine()
    {
        if (Page is null) return true;
        try
        {
            using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(10) };
            using var response = client.Send(new HttpRequestMessage(HttpMethod.Get, Page));
            if ((int)response.StatusCode is < 200 or > HighestGoodStatus) return true;
            using var reader = new StreamReader(response.Content.ReadAsStream());
            var start = new char[CharactersRead];
            return !start.AsSpan(0, reader.ReadBlock(start)).Contains(Marker, StringComparison.Ordinal);
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException or OperationCanceledException)
        {
            return true;
        }
    }
}
