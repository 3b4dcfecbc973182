namespace GaleHarbour.Engine;

/// <summary>Scenes by name: each is built by code that was registered for it.</summary>
public static class Scenes
{
    public static string Current => Pending.Value("");
    public static void Register(string name, Func<Node> build) => Pending.Do();
    /// <summary>Replaces all that stands in the scene, or with <paramref name="add"/> joins it.</summary>
    public static AsyncOp LoadAsync(string name, bool add = false) => Pending.Value(new AsyncOp());
}
