namespace GaleHarbour.Engine;

/// <summary>One thing in the scene, in 3D or in a form: a name, a place, children and components.</summary>
public sealed partial class Node : ILiving
{
    readonly Tree _tree = Tree.Now;
    readonly List<Component> _parts = [];
    List<Node>? _kids;
    bool _on = true;

    /// <summary>Without a parent the node stands at the root of the scene, switched on.</summary>
    public Node(string name = "Node", Node? parent = null)
    {
        Name = name;
        Attach(OrNull(parent) ?? _tree.DefaultParent);
        Refresh();
    }

    Node(Node template)
    {
        Name = template.Name;
        Tag = template.Tag;
        Layer = template.Layer;
        IsShadow = template.IsShadow;
        _on = template._on;
        _pos = template._pos;
        _rot = template._rot;
        _scale = template._scale;
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    /// <summary>Goes to the layer of shadows when its model is put on another one.</summary>
    public bool IsShadow { get; init; }
    public bool Alive { get; private set; } = true;
    public Node? Parent { get; private set; }
    public NodeList Kids => new(_kids);

    /// <summary>Its own switch.</summary>
    public bool On
    {
        get => _on;
        set
        {
            if (_on == value || !Alive) return;
            _on = value;
            Refresh();
        }
    }

    /// <summary>True when its own switch and those of all its parents are on.</summary>
    public bool OnInScene { get; private set; }

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var all = Siblings;
            if (!all.Remove(this)) return;
            all.Insert(Math.Clamp(value, 0, all.Count), this);
            _tree.Shape++;
        }
    }

    List<Node> Siblings => Parent == null ? _tree.Roots : Parent._kids!;

    /// <summary>Moves the node and all below it; with <paramref name="keepWorld"/> it stays where one sees it.</summary>
    public void SetParent(Node? parent, bool keepWorld = true)
    {
        parent = OrNull(parent);
        if (!Alive || parent == Parent) return;
        for (var up = parent; up != null; up = up.Parent)
            if (up == this) throw new InvalidOperationException($"'{Path}' cannot be moved below itself");

        var (pos, rot, scale) = keepWorld ? (Pos, Rot, WorldScale) : default;
        Siblings.Remove(this);
        Attach(parent);
        _tree.Shape++;
        MarkMoved();
        if (keepWorld)
        {
            Pos = pos;
            Rot = rot;
            LocalScale = Parent is { } p ? Divide(scale, p.WorldScale) : scale;
        }
        Refresh();
    }

    public void SetLayerDeep(int layer)
    {
        Layer = IsShadow ? ShadowLayer.Of(layer) : layer;
        foreach (var kid in Kids) kid.SetLayerDeep(layer);
    }

    /// <summary>The first of that name, depth first: this node itself, then all below, switched off or not.</summary>
    public Node? Find(string name)
    {
        if (Name == name) return this;
        foreach (var kid in Kids)
            if (kid.Find(name) is { } found) return found;
        return null;
    }

    /// <summary>Follows names from child to child: "DM_FX/Smoke".</summary>
    public Node? FindPath(string path)
    {
        Node? at = this;
        foreach (var range in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(range);
            Node? next = null;
            foreach (var kid in at.Kids)
                if (name.SequenceEqual(kid.Name)) { next = kid; break; }
            if (next == null) return null;
            at = next;
        }
        return at;
    }

    /// <summary>The first switched-on node of that name in the whole scene.</summary>
    public static Node? FindActive(string name)
    {
        foreach (var root in new NodeList(Tree.Now.Roots))
            if (root.FindOn(name) is { } found) return found;
        return null;
    }

    /// <summary>The first switched-on node of that name: this one itself, then all below.</summary>
    public Node? FindOn(string name)
    {
        if (!OnInScene) return null;
        if (Name == name) return this;
        foreach (var kid in Kids)
            if (kid.FindOn(name) is { } found) return found;
        return null;
    }

    /// <summary>Where it stands in the tree, for messages to developers.</summary>
    public string Path => Parent == null ? Name : Parent.Path + "/" + Name;

    public override string ToString() => Alive ? Path : Name + " (destroyed)";

    /// <summary>A copy outside the scene, its components still without their fields.</summary>
    internal Node Copy(Dictionary<object, object> copies)
    {
        var copy = new Node(this);
        copies[this] = copy;
        foreach (var part in _parts)
        {
            var made = (Component)Activator.CreateInstance(part.GetType())!;
            made.Attach(copy, _tree);
            made.Enabled = part.Enabled;
            copy._parts.Add(made);
            copies[part] = made;
        }
        foreach (var kid in Kids)
        {
            var kidCopy = kid.Copy(copies);
            kidCopy.Parent = copy;
            (copy._kids ??= []).Add(kidCopy);
        }
        return copy;
    }

    /// <summary>A finished copy enters the scene: now its hooks run.</summary>
    internal void Enter(Node? parent)
    {
        Attach(OrNull(parent) ?? _tree.DefaultParent);
        Refresh();
    }

    void Attach(Node? parent)
    {
        Parent = parent;
        (parent == null ? _tree.Roots : parent._kids ??= []).Add(this);
    }

    /// <summary>Brings the components of this subtree in line with the switches above them.</summary>
    void Refresh()
    {
        var on = Alive && _on && (Parent?.OnInScene ?? true);
        if (on == OnInScene) return;
        OnInScene = on;
        // A hook may turn the switch back: the inner call has then done the rest.
        for (var i = 0; i < _parts.Count && OnInScene == on; i++) _parts[i].Refresh();
        for (var i = 0; i < Kids.Count && OnInScene == on; i++) _kids![i].Refresh();
    }
}
