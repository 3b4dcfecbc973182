namespace GaleHarbour;

/// <summary>How forms, rows and parts of forms find their controls: by the names of an enumeration's members.</summary>
public static class Controls
{
    static readonly PerWorld<HashSet<string>> _reported = new(() => []);

    /// <summary>Puts the node named like a member at the member's value; the walk takes a node before its children.</summary>
    /// <param name="enter">Says whether to look below a node; all unless it is given.</param>
    public static void Bind<T>(Node root, List<Node?> slots, Func<Node, bool>? enter = null) where T : struct, Enum =>
        Bind(typeof(T), root, slots, enter);

    public static void Bind(Type names, Node root, List<Node?> slots, Func<Node, bool>? enter = null)
    {
        var members = _members.GetOrAdd(names, static names => Enum.GetValues(names).Cast<Enum>().ToDictionary(n => n.ToString(), Value));
        foreach (var value in members.Values) while (slots.Count <= value) slots.Add(null);
        Walk(root);

        void Walk(Node node)
        {
            if (members.TryGetValue(node.Name, out var value)) slots[value] = node;
            foreach (var kid in node.Kids)
                if (enter == null || enter(kid)) Walk(kid);
        }
    }

    static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, Dictionary<string, int>> _members = new();

    public static int Value(Enum control) => Convert.ToInt32(control);
    /// <summary>The control so many places further in the enumeration.</summary>
    public static Enum Next(Enum first, int more) => (Enum)Enum.ToObject(first.GetType(), Value(first) + more);

    /// <summary>Stands in for a control that the template lacks.</summary>
    public static T Missing<T>(Component owner, Node? node, string name) where T : Component, new()
    {
        if (_reported.Value.Add($"{owner.GetType().Name}.{name} {typeof(T).Name}"))
            Log.Warning($"The template of {owner.GetType().Name} has no {typeof(T).Name} named '{name}'");
        if (node != null) return node.Add<T>();
        var hidden = new Node(name, owner.Node) { On = false };
        return hidden.Add<T>();
    }

    /// <summary>A text was meant for a control that is no label.</summary>
    public static void SaysNothing(Component owner, Node node)
    {
        if (_reported.Value.Add($"{owner.GetType().Name}.{node.Name} says nothing"))
            Log.Error($"{owner.GetType().Name}: '{node.Name}' is no label, so its text is never seen");
    }

    public static void OnClick(BoundPart owner, Enum control, Action<Node>? call)
    {
        if (owner.GetGameObject(control) is not { } node)
        {
            if (_reported.Value.Add($"{owner.GetType().Name}.{control}"))
                Log.Warning($"The template of {owner.GetType().Name} has nothing to tap named '{control}'");
            return;
        }
        if (node.Get<Collider>() == null) (node.Get<Widget>() ?? node.Add<Widget>()).FitsCollider = true;
        OnClick(node, call);
    }

    public static void OnClick(Node node, Action<Node>? call) =>
        Listener.On(node).Click = call == null ? null : tapped => PublicSoundMethod.Tap(() => call(tapped));

    /// <summary>The list of calls of a node's main control.</summary>
    public static Calls? Reports(Node? node) => node switch
    {
        null => null,
        _ when node.Get<Button>() is { } button => button.Clicks,
        _ when node.Get<Toggle>() is { } toggle => toggle.Changes,
        _ when node.Get<ProgressBar>() is { } bar => bar.Changes,
        _ when node.Get<TextInput>() is { } input => input.Changes,
        _ when node.Get<PopupList>() is { } list => list.Changes,
        _ => null,
    };
}
