namespace GaleHarbour.Engine;

/// <summary>Scenes by name: each is built by code that was registered for it.</summary>
public static class Scenes
{
    sealed class State
    {
        public readonly Dictionary<string, Func<Node>> Builders = new(StringComparer.OrdinalIgnoreCase);
        public string Current = "";
    }

    static readonly PerWorld<State> _state = new(() => new());

    /// <summary>The last scene that was loaded in place of another.</summary>
    public static string Current => _state.Value.Current;

    public static void Register(string name, Func<Node> build) => _state.Value.Builders[name] = build;

    /// <summary>In the next frame the scene replaces all that stands there, or with <paramref name="add"/> joins it.</summary>
    public static AsyncOp LoadAsync(string name, bool add = false)
    {
        var op = new AsyncOp();
        Loop.Post(() =>
        {
            var s = _state.Value;
            if (!s.Builders.TryGetValue(name, out var build))
            {
                var error = new KeyNotFoundException($"There is no scene '{name}'");
                Log.Error(error.Message);
                op.Finish(error);
                return;
            }
            try
            {
                if (!add)
                {
                    foreach (var root in Tree.Now.Roots.ToArray())
                        if (!root.KeptAcrossScenes) root.DestroyNow();
                    s.Current = name;
                }
                build();
                op.Finish();
            }
            catch (Exception e)
            {
                Loop.Report(e);
                op.Finish(e);
            }
        });
        return op;
    }
}
