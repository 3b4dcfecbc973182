using System.Globalization;

namespace GaleHarbour.Engine;

/// <summary>Settings that outlive the program.</summary>
public static class Prefs
{
    static readonly PerWorld<Store> _store = new(() => new("settings.json"));

    public static int GetInt(string key, int missing = 0) =>
        int.TryParse(_store.Value[key], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : missing;
    public static float GetFloat(string key, float missing = 0) =>
        float.TryParse(_store.Value[key], NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : missing;
    public static string GetText(string key, string missing = "") => _store.Value[key] ?? missing;

    public static void Set(string key, int value) => _store.Value[key] = value.ToString(CultureInfo.InvariantCulture);
    public static void Set(string key, float value) => _store.Value[key] = value.ToString(CultureInfo.InvariantCulture);
    public static void Set(string key, string value) => _store.Value[key] = value;

    public static bool Has(string key) => _store.Value[key] != null;
    public static void Delete(string key) => _store.Value[key] = null;
    /// <summary>The file was damaged in this run, and all that the game knew of the player is gone.</summary>
    public static bool AreAnew => _store.Value.IsAnew;
    /// <summary>Writes them now; otherwise that happens when the program ends.</summary>
    public static void Flush() => _store.Value.Write();
}
