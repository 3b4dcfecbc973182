using System.Diagnostics.CodeAnalysis;

namespace GaleHarbour.Engine;

// Components: adding, finding, sending them messages.
public sealed partial class Node
{
    public IReadOnlyList<Component> Parts => _parts;

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add([DynamicallyAccessedMembers(DynamicallyAccessedMemberTypes.PublicParameterlessConstructor)] Type type) =>
        Add((Component)Activator.CreateInstance(type)!);

    Component Add(Component part)
    {
        part.Attach(this, _tree);
        _parts.Add(part);
        part.Refresh();
        return part;
    }

    /// <summary>The first component of that class or interface on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var part in _parts)
            if (part is T found) return found;
        return null;
    }

    public Component? Get(Type type) => _parts.Find(type.IsInstanceOfType);

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first one on this node or below it, depth first.</summary>
    public T? GetBelow<T>(bool includeOff = false) where T : class
    {
        if (!includeOff && !OnInScene) return null;
        if (Get<T>() is { } own) return own;
        foreach (var kid in Kids)
            if (kid.GetBelow<T>(includeOff) is { } found) return found;
        return null;
    }

    /// <summary>All on this node and below it, depth first.</summary>
    public List<T> AllBelow<T>(bool includeOff = false) where T : class
    {
        var found = new List<T>();
        AllBelow(found, includeOff);
        return found;
    }

    public void AllBelow<T>(List<T> found, bool includeOff = false) where T : class
    {
        if (!includeOff && !OnInScene) return;
        foreach (var part in _parts)
            if (part is T hit) found.Add(hit);
        foreach (var kid in Kids) kid.AllBelow(found, includeOff);
    }

    /// <summary>The first one on this node or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>
    /// Calls every component of this node that has the method: <c>node.Tell&lt;IClicked&gt;(c => c.OnClick())</c>. None is no error;
    /// disabled ones hear it too, switched-off nodes do not.
    /// </summary>
    public void Tell<T>(Action<T> call) where T : class
    {
        for (var i = 0; i < _parts.Count && OnInScene; i++)
            if (_parts[i] is T part) call(part);
    }

    /// <summary>Calls this node's components, then those of every node above.</summary>
    public void TellUp<T>(Action<T> call) where T : class
    {
        for (var at = this; at != null; at = at.Parent) at.Tell(call);
    }

    /// <summary>Calls this node's components, then those of every node below.</summary>
    public void TellDown<T>(Action<T> call) where T : class
    {
        Tell(call);
        foreach (var kid in Kids) kid.TellDown(call);
    }

    /// <summary>
    /// Copies the tree as it stands and makes new components of the same classes. Only <see cref="TemplateAttribute"/> fields
    /// come along; what they hold of the template points into the copy. Without a parent the copy stands at the scene's root.
    /// </summary>
    public Node Clone(Node? parent = null) => Cloner.Clone(this, parent);

    /// <summary>Destroys the node and all below it at the end of this frame, or after so many seconds.</summary>
    public void Destroy(float after = 0) => _tree.Doom(this, after);

    public void DestroyNow()
    {
        if (!Alive) return;
        End();
        Siblings.Remove(this);
        Parent = null;
    }

    /// <summary>A scene change leaves this root node alone.</summary>
    public void KeepAcrossScenes() => KeptAcrossScenes = true;
    internal bool KeptAcrossScenes { get; private set; }

    void End()
    {
        _on = false;
        Refresh();
        for (var i = 0; i < _parts.Count; i++) _parts[i].End();
        foreach (var kid in Kids) kid.End();
        Alive = false;
    }

    internal void Drop(Component part) => _parts.Remove(part);
}
