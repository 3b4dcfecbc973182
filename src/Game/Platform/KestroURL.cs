namespace GaleHarbour;

/// <summary>
/// The web addresses of the publisher's servers. The first is given at the start, the others come with the configuration.
/// </summary>
public static class KestroURL
{
    sealed class Bases
    {
        public string Files = "", Platform = "", Shop = "";
        public bool Own;
    }

    static readonly PerWorld<Bases> _bases = new(() => new());

    /// <summary>Where the configuration and other files lie.</summary>
    public static string S3URL { get => _bases.Value.Files; set => _bases.Value.Files = value.TrimEnd('/'); }
    /// <summary>The game has started that server itself, so it is the same one at every address.</summary>
    public static bool IsOwnServer { get => _bases.Value.Own; set => _bases.Value.Own = value; }
    public static string KestroServerURL { get => _bases.Value.Platform; set => _bases.Value.Platform = value; }
    public static string WasServerURL { get => _bases.Value.Shop; set => _bases.Value.Shop = value; }

    /// <summary>Holds places for the code, the player's key and the language.</summary>
    public static string CouponURL => Service("coupon/check", "&coupon={0}&uid={1}&mcc=" + OneKestroSettings.MCC + "&lan={2}");

    // The language follows at the end.
    public static string NoticeURL => Service("notice/list", Country);
    public static string ImageURL => Service("image-notice/list", Country);
    public static string UrgentNoticeURL => Service("urgent-notice/info", Country);

    /// <summary>A page about the player himself; the values travel as they are, whatever letters they hold.</summary>
    public static string Page(string name, params (string Key, object Value)[] about) =>
        $"{KestroServerURL}/{name}?{string.Join('&', about.Select(part => $"{part.Key}={Uri.EscapeDataString($"{part.Value}")}"))}";

    /// <summary>A page that is read in the browser.</summary>
    public static string Page(string name) => $"{KestroServerURL}/{name}?lan={Language.Instance.GetKestroLanguageCode()}";

    static string Country => $"&mcc={OneKestroSettings.MCC}&lan=";
    static string Service(string page, string query) => $"{KestroServerURL}/{page}?gcode={OneKestroSettings.GAME_CODE}{query}";
}
