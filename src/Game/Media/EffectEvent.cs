namespace GaleHarbour;

/// <summary>
/// What clips can say of effects: by the name of a child that is one, or of a kind that is put on the model and taken away again.
/// </summary>
static class EffectEvent
{
    public static readonly Dictionary<string, Action<Node, string>> All = new()
    {
        ["ShowEffectAnimation"] = (node, child) => Switch(node, child, true),
        ["StopEffectAnimation"] = (node, child) => Switch(node, child, false),
        ["ReleaseEffect"] = (node, child) =>
        {
            if (node.Find(child) is { } effect && effect.Get<RecycleProp>() is { } prop)
                RecycleManager.Instance.ReleaseInstance(prop.kind, effect);
        },
        // Over by itself.
        ["PlayDMFxEffect"] = (node, kind) => Link(node, "DM_FX", kind, true),
        ["PlayDMHeadupEffect"] = (node, kind) => Link(node, "DM_Headup", kind, true),
        // Stays until it is removed.
        ["LinkDMFxEffect"] = (node, kind) => Link(node, "DM_FX", kind, false),
        ["LinkDMHeadupEffect"] = (node, kind) => Link(node, "DM_Headup", kind, false),
        ["RemoveDMFXEffect"] = (node, kind) => Remove(node, "DM_FX", kind),
        ["RemoveDMHeadupEffect"] = (node, kind) => Remove(node, "DM_Headup", kind),
    };

    static void Switch(Node node, string child, bool on) => node.Find(child)?.On = on;

    /// <summary>A place of the whole model: clips often play on a part of it.</summary>
    static Node? Place(Node node, string name)
    {
        for (var at = node; at != null; at = at.Parent)
            if (at.Find(name) is { } place) return place;
        return null;
    }

    static void Link(Node node, string place, string kind, bool endsItself)
    {
        if (Place(node, place) is { } parent)
            FXManager.Instance.AcquireInstance(Enum.Parse<KIND_OBJ>(kind), parent, manageTimeLife: endsItself);
    }

    static void Remove(Node node, string place, string kind)
    {
        if (Place(node, place) is not { } parent) return;
        for (var i = parent.Kids.Count - 1; i >= 0; i--)
            if (parent.Kids[i].Name.Contains(kind)) FXManager.Instance.ReleaseInstance(Enum.Parse<KIND_OBJ>(kind), parent.Kids[i]);
    }
}
