namespace GaleHarbour.Engine;

/// <summary>Login keys and the like, in a file that only the user can read.</summary>
public static class Secrets
{
    public static string? Get(string key) => Pending.Value<string>();
    /// <summary>Written at once.</summary>
    public static void Set(string key, string value) => Pending.Do();
    public static void Delete(string key) => Pending.Do();
}
