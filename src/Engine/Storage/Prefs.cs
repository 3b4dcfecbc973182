namespace GaleHarbour.Engine;

/// <summary>Settings that outlive the program.</summary>
public static class Prefs
{
    public static int GetInt(string key, int missing = 0) => Pending.Value(missing);
    public static float GetFloat(string key, float missing = 0) => Pending.Value(missing);
    public static string GetText(string key, string missing = "") => Pending.Value(missing);
    public static void Set(string key, int value) => Pending.Do();
    public static void Set(string key, float value) => Pending.Do();
    public static void Set(string key, string value) => Pending.Do();
    public static bool Has(string key) => Pending.Value(false);
    public static void Delete(string key) => Pending.Do();
    public static void DeleteAll() => Pending.Do();
    /// <summary>Writes them now; otherwise that happens when the program ends.</summary>
    public static void Flush() => Pending.Do();
}
