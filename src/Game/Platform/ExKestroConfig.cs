namespace GaleHarbour;

/// <summary>The publisher's keys of the player; they outlive the program where only the player can read them.</summary>
public static class ExKestroConfig
{
    public static string facebookAccessToken { get => Get("FACEBOOK_TOKEN"); set => Secrets.Set("FACEBOOK_TOKEN", value); }
    public static string facebookId { get => Get("FACEBOOK_ID"); set => Secrets.Set("FACEBOOK_ID", value); }
    public static string token { get => Get("KESTRO_TOKEN"); set => Secrets.Set("KESTRO_TOKEN", value); }
    public static string refresh_token { get => Get("KESTRO_REFRESH_TOKEN"); set => Secrets.Set("KESTRO_REFRESH_TOKEN", value); }

    /// <summary>The social network's keys stay.</summary>
    public static void ClearLoginInfo() => token = refresh_token = "";

    static string Get(string key) => Secrets.Get(key) ?? "";
}
