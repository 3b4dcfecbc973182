namespace GaleHarbour;

/// <summary>Lends out effects from a pool and takes them back when their time is over.</summary>
public sealed class FXManager : Component
{
    const int InFront = 3900;

    /// <summary>Comes back after some seconds or, without them, when its last particle has died.</summary>
    record struct Lent(KIND_OBJ Kind, Node Effect, double? Until, Action<Node>? Told);

    /// <summary>An effect in a form, with what it belongs to.</summary>
    record struct Worn(Node Effect, Fx[] Parts, Widget On, int Offset);

    static readonly Dictionary<int, int> _layers = new()
    {
        [(int)Layer.C1] = (int)Layer.C1_Effect, [(int)Layer.C2] = (int)Layer.C2_Effect, [(int)Layer.C4] = (int)Layer.C4_Effect,
    };

    static readonly PerWorld<FXManager?> _instance = new(() => null);

    readonly List<Lent> _lent = [];
    readonly List<Worn> _worn = [];
    readonly List<Fx> _parts = [];

    public static FXManager Instance
    {
        get
        {
            if (OrNull(_instance.Value) is { } there) return there;
            var root = new Node("@FXManager");
            root.KeepAcrossScenes();
            return _instance.Value = root.Add<FXManager>();
        }
    }

    /// <summary>Without <paramref name="manageTimeLife"/> the caller gives the effect back; a loop stays until somebody does.</summary>
    /// <param name="offset">Its size and, from there, its place; zero leaves both.</param>
    /// <param name="time">How long it stays; 0 takes the time of its animation and particles.</param>
    /// <param name="specificLayerID">A negative one stands for <see cref="LayerOf"/> its parent.</param>
    public Node? AcquireInstance(KIND_OBJ kind, Node? parent, Vector3 offset = default, Action<Node>? onReleaseCallback = null,
        Node? panelObject = null, int zOffset = 0, bool manageTimeLife = true, float time = 0, int specificLayerID = -1)
    {
        if (Take(kind, parent ?? Node, specificLayerID) is not { } effect) return null;
        if (effect.Name.Contains("FX_UI")) Wear(effect, panelObject ?? parent, zOffset);
        (effect.LocalScale, effect.LocalPos) = (offset == default ? Vector3.One : offset, offset);
        if (manageTimeLife && (time > 0 ? time : LengthOf(effect)) is { } seconds)
            _lent.Add(new(kind, effect, Clock.Now + seconds, onReleaseCallback));
        return effect;
    }

    /// <summary>Comes back after that time, or for 0 when its last particle has died.</summary>
    public Node? AcquireInstanceManaged(KIND_OBJ kind, Node? parent, float time, int specificLayerID = -1)
    {
        var effect = AcquireInstance(kind, parent, manageTimeLife: false, specificLayerID: specificLayerID);
        if (effect != null) _lent.Add(new(kind, effect, time > 0 ? Clock.Now + time : null, null));
        return effect;
    }

    public void ReleaseInstance(KIND_OBJ kind, Node? effect)
    {
        if (!Ok(effect)) return;
        for (var i = _worn.Count - 1; i >= 0; i--)
            if (_worn[i].Effect == effect) _worn.RemoveAt(i);
        // Whoever gives it back early must not have it taken from the next one who gets it.
        for (var i = _lent.Count - 1; i >= 0; i--)
            if (_lent[i].Effect == effect) _lent.RemoveAt(i);
        RecycleManager.Instance.ReleaseInstance(KindId.GetKindValue(kind), effect);
    }

    /// <summary>Where the effects of a thing are drawn, so that the player can switch them off.</summary>
    public static int LayerOf(Node thing) => _layers.GetValueOrDefault(thing.Layer, thing.Layer);

    Node? Take(KIND_OBJ kind, Node parent, int layer)
    {
        if (!Ok(parent) || RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(kind)) is not { } effect) return null;
        if (layer < 0) layer = LayerOf(parent);
        if (layer != effect.Layer) effect.SetLayerDeep(layer);
        effect.SetParent(parent, keepWorld: false);
        (effect.LocalRot, effect.On) = (Quaternion.Identity, true);
        if (effect.GetBelow<StateAnim>() is { } anim)
        {
            anim.Reset();
            if (anim.HasState(effect.Name)) anim.Play(effect.Name);
        }
        _parts.Clear();
        effect.AllBelow(_parts);
        foreach (var part in _parts) part.Play();
        return effect;
    }

    /// <summary>In a form it is drawn just before what it belongs to, and what opens later covers both.</summary>
    void Wear(Node effect, Node? form, int zOffset)
    {
        foreach (var part in _parts) part.Queue = InFront + zOffset;   // until it is known where its widget is drawn
        if (form?.GetBelow<Widget>() is not { } widget) return;
        _worn.Add(new(effect, [.. _parts], widget, 1 + zOffset));
        FollowWidgets();
    }

    void FollowWidgets()
    {
        for (var i = _worn.Count - 1; i >= 0; i--)
        {
            var (effect, parts, widget, offset) = _worn[i];
            if (!Ok(effect) || !Ok(widget)) _worn.RemoveAt(i);
            else if (widget.Queue >= 0)
                foreach (var part in parts) part.Queue = widget.Queue + offset;
        }
    }

    /// <summary>Null for a loop.</summary>
    static float? LengthOf(Node effect)
    {
        // Also where the scene is switched off: what begins there has its end, too.
        var state = effect.GetBelow<StateAnim>(includeOff: true)?.Now();
        var particles = effect.GetBelow<Fx>(includeOff: true)?.Duration;
        return state is { Loop: true } || state == null && particles == null ? null : Math.Max(state?.Length ?? 0, particles ?? 0);
    }

    protected override void LateFrame()
    {
        FollowWidgets();
        for (var i = _lent.Count - 1; i >= 0; i--)
        {
            if (i >= _lent.Count) continue;   // a listener has given more back
            var (kind, effect, until, told) = _lent[i];
            if (!Ok(effect)) _lent.RemoveAt(i);
            else if (until == null ? !IsAlive(effect) : Clock.Now >= until)
            {
                _lent.RemoveAt(i);
                told?.Invoke(effect);
                ReleaseInstance(kind, effect);
            }
        }
    }

    bool IsAlive(Node effect)
    {
        _parts.Clear();
        effect.AllBelow(_parts);
        foreach (var part in _parts)
            if (part.IsPlaying) return true;
        return false;
    }
}
