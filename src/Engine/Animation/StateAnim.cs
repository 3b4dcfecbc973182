namespace GaleHarbour.Engine;

/// <summary>
/// Plays states by name. A state that has ended stays the current one until another is played.
/// When its node is switched off it goes back to its start, so that a pooled figure begins anew.
/// </summary>
public sealed class StateAnim : Component
{
    sealed class Layer
    {
        public StateGraph.State State;
        public ClipPlayer? Player;
        public float At;   // seconds since the state began, through all rounds
        public bool Ended;
    }

    [Template] public StateGraph Graph = new();
    [Template] public float Speed = 1;

    readonly Dictionary<KeyClip, ClipPlayer> _players = [];
    readonly Dictionary<string, float> _params = [];
    readonly HashSet<string> _fired = [];
    readonly List<Layer> _layers = [];
    StateGraph? _known;

    /// <summary>A state that does not loop has come to its end.</summary>
    public event Action<string>? Ended;

    /// <param name="at">Where in the state to begin: 0 its start, 1 its last pose.</param>
    public void Play(string state, int layer = 0, float at = 0)
    {
        if (Graph.Find(state, layer) is not { } found)
        {
            // Whoever waits for this state must see it end.
            Log.Warning($"{this} has no state '{state}'");
            found = new(state, 0, false, null, layer);
        }
        while (Layers.Count <= layer) _layers.Add(new() { State = new("", 0, false, null, _layers.Count) });
        Enter(_layers[layer], found, at * found.Length);
    }

    public StateInfo Now(int layer = 0)
    {
        if (layer >= Layers.Count) return new("", 0, 1, false, StateGraph.Hash(""));
        var l = _layers[layer];
        var s = l.State;
        var progress = s.Length <= 0 ? 1 : s.Loop ? l.At / s.Length : Math.Min(1, l.At / s.Length);
        return new(s.Name, s.Length, Math.Max(0, progress), s.Loop, s.Hash);
    }

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);
    public void SetFloat(string name, float value) => _params[name] = value;
    public bool GetBool(string name) => GetFloat(name) != 0;
    public float GetFloat(string name) => _params.TryGetValue(name, out var value) ? value : Graph.Params.GetValueOrDefault(name);

    /// <summary>Sets a parameter until a transition has used it.</summary>
    public void Fire(string trigger)
    {
        _params[trigger] = 1;
        _fired.Add(trigger);
    }

    public bool HasState(string name, int layer = 0) => Graph.Find(name, layer) != null;
    /// <summary>The length of a state by its name; an unknown one has none.</summary>
    public float Length(string state, int layer = 0) => Graph.Find(state, layer)?.Length ?? 0;

    /// <summary>Back to the first states and values.</summary>
    public void Reset()
    {
        _params.Clear();
        _fired.Clear();
        _layers.Clear();
        _known = null;
        if (Working) _ = Layers;
    }

    protected override void TurnedOn()
    {
        foreach (var layer in Layers) Show(layer);
    }

    protected override void TurnedOff()
    {
        if (!Node.OnInScene) Reset();
    }

    protected override void Animate()
    {
        for (var i = 0; i < Layers.Count; i++)
        {
            var layer = _layers[i];
            var state = layer.State;
            if (!layer.Ended)
            {
                var before = layer.At;
                layer.At += Clock.Delta * Speed;
                if (!state.Loop && layer.At >= state.Length) (layer.At, layer.Ended) = (state.Length, true);
                Show(layer);
                layer.Player?.Tell(before, layer.At, state.Loop ? state.Length : 0);
                if (layer.State != state || i >= _layers.Count) continue;   // an event has played another
                if (layer.Ended) Ended?.Invoke(state.Name);
                if (layer.State != state || i >= _layers.Count) continue;
            }
            Follow(layer);
        }
    }

    void Follow(Layer layer)
    {
        foreach (var way in Graph.Ways)
        {
            var state = layer.State;
            if (way.Layer != state.Layer || way.From != null && way.From != state.Name
                || way.From == null && way.To == state.Name) continue;
            if (way.Param == null ? !layer.Ended : GetFloat(way.Param) != way.Value) continue;
            if (way.Param != null && _fired.Remove(way.Param)) _params[way.Param] = 0;
            Play(way.To, way.Layer);
            return;
        }
    }

    /// <summary>The layers as the present graph has them: a clone gets its graph after it was made.</summary>
    List<Layer> Layers
    {
        get
        {
            if (_known == Graph) return _layers;
            _known = Graph;
            _layers.Clear();
            for (var i = 0; i < Graph.Layers; i++)
            {
                var first = Graph.States.Find(s => s.Layer == i);
                _layers.Add(new());
                Enter(_layers[i], first ?? new("", 0, false, null, i), 0);
            }
            return _layers;
        }
    }

    void Enter(Layer layer, StateGraph.State state, float at)
    {
        layer.State = state;
        layer.At = at > 0 ? at : -float.Epsilon;
        layer.Ended = false;
        layer.Player = null;
        if (state.Clip is { } clip && !_players.TryGetValue(clip, out layer.Player)) _players[clip] = layer.Player = new(Node, clip);
        if (Working) Show(layer);
    }

    static void Show(Layer layer)
    {
        if (layer.Player == null) return;
        var state = layer.State;
        layer.Player.Sample(state.Loop && state.Length > 0 ? Math.Max(0, layer.At) % state.Length : layer.At);
    }
}
