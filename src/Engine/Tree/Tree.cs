using System.Reflection;

namespace GaleHarbour.Engine;

/// <summary>What all nodes of a world share: the roots, the lists of components that want frames, and what is to be destroyed.</summary>
sealed class Tree
{
    static readonly PerWorld<Tree> _now = new(() => new());
    static readonly Hooks[] _all = Enum.GetValues<Hooks>();

    readonly Dictionary<Type, Hooks> _hooksOf = [];
    readonly List<Component>[] _lists = [[], [], [], []];
    readonly List<(ILiving What, double At)> _doomed = [];
    List<Component> _new = [], _beginning = [];
    Node? _workshop;
    bool _making;

    public static Tree Now => _now.Value;
    public readonly List<Node> Roots = [];
    public readonly TaskRunner Tasks = new();
    public readonly TimerList Timers = new();
    /// <summary>Changes when nodes get another parent or place among its children.</summary>
    public int Shape;

    /// <summary>
    /// Where a node without a parent goes: to the root of the scene, or, while a template is made, to the switched-off workshop.
    /// </summary>
    public Node? DefaultParent => _making ? _workshop : null;

    /// <summary>Runs a maker whose nodes stay switched off, so that no hook of theirs runs before they are cloned.</summary>
    public T Make<T>(Func<T> maker)
    {
        if (_making) return maker();
        if (_workshop == null)
        {
            _workshop = new Node("Templates") { On = false };
            _workshop.KeepAcrossScenes();
        }
        _making = true;
        try { return maker(); }
        finally { _making = false; }
    }

    public void Enlist(Component part, ref Hooks listed, bool started)
    {
        if (!started) _new.Add(part);
        var missing = HooksOf(part.GetType()) & ~listed;
        if (missing == 0) return;
        for (var i = 0; i < _all.Length; i++)
            if ((missing & _all[i]) != 0) _lists[i].Add(part);
        listed |= missing;
    }

    /// <summary>Runs one hook on all that have it; those who come in meanwhile wait for the next time.</summary>
    public void Run(Hooks hook)
    {
        var list = _lists[BitOperations.Log2((uint)hook)];
        var count = list.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var part = list[i];
            if (!part.Do(hook)) continue;
            list[kept++] = part;
        }
        if (kept < count) list.RemoveRange(kept, count - kept);
    }

    /// <summary>The first frame of new components, and of those that these bring.</summary>
    public void Begin()
    {
        while (_new.Count > 0)
        {
            (_new, _beginning) = (_beginning, _new);
            foreach (var part in _beginning) part.Begin();
            _beginning.Clear();
        }
    }

    public void Doom(ILiving what, float after)
    {
        if (what.Alive) _doomed.Add((what, Clock.Now + after));
    }

    public void DestroyDoomed()
    {
        var kept = 0;
        for (var i = 0; i < _doomed.Count; i++)   // a hook may doom more
        {
            var (what, at) = _doomed[i];
            if (at > Clock.Now) _doomed[kept++] = (what, at);
            else if (what is Node node) node.DestroyNow();
            else ((Component)what).DestroyNow();
        }
        _doomed.RemoveRange(kept, _doomed.Count - kept);
    }

    public void TellAll(Action<Component> call)
    {
        foreach (var root in Roots.ToArray())
            root.TellDown<Component>(part =>
            {
                try
                {
                    if (part.Working) call(part);
                }
                catch (Exception e)
                {
                    Loop.Report(e, part);
                }
            });
    }

    Hooks HooksOf(Type type)
    {
        if (_hooksOf.TryGetValue(type, out var hooks)) return hooks;
        foreach (var hook in _all)
            if (type.GetMethod(hook.ToString(), BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component))
                hooks |= hook;
        return _hooksOf[type] = hooks;
    }
}
