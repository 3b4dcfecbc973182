namespace GaleHarbour.Engine;

/// <summary>Login keys and the like, in a file that only the user can read.</summary>
public static class Secrets
{
    static readonly PerWorld<Store> _store = new(() => new("secrets.json", secret: true));

    public static string? Get(string key) => _store.Value[key];

    /// <summary>Written at once.</summary>
    public static void Set(string key, string value) => Change(key, value);
    public static void Delete(string key) => Change(key, null);

    static void Change(string key, string? value)
    {
        _store.Value[key] = value;
        _store.Value.Write();
    }
}
