using System.Text.RegularExpressions;

namespace GaleHarbour.Engine;

/// <summary>Login keys and the like, in a file that only the user can read.</summary>
public static partial class Secrets
{
    const int ShortestMasked = 6;   // shorter ones would blot out innocent words

    static readonly PerWorld<Store> _store = new(() => new("secrets.json", secret: true));
    static readonly PerWorld<string[]> _masked = new(LongOnes);

    public static string? Get(string key) => _store.Value[key];

    /// <summary>Written at once.</summary>
    public static void Set(string key, string value) => Change(key, value);
    public static void Delete(string key) => Change(key, null);

    static void Change(string key, string? value)
    {
        _store.Value[key] = value;
        _store.Value.Write();
        _masked.Value = LongOnes();
    }

    /// <summary>
    /// The text for a log: without any secret that is kept here, and without what stands after a name such as password or token.
    /// </summary>
    public static string Mask(string text)
    {
        if (text.AsSpan().ContainsAny(':', '=')) text = AfterName().Replace(text, "$1***");
        foreach (var secret in _masked.Value) text = text.Replace(secret, "***", StringComparison.Ordinal);
        return text;
    }

    [GeneratedRegex("""((?:password|passwd|passcode|token|secret|session|authorization|api_?key|auth_?key|access_?key)[a-z_]*["']?\s*[:=]\s*["']?(?:bearer\s+|basic\s+)?)[^\s"',;&]+""", RegexOptions.IgnoreCase)]
    private static partial Regex AfterName();

    static string[] LongOnes() => Array.FindAll(_store.Value.Texts, s => s.Length >= ShortestMasked);
}
