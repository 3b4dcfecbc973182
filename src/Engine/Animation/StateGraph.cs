namespace GaleHarbour.Engine;

/// <summary>The states of an animator with their lengths, its parameters, and what leads from one state to another.</summary>
public sealed class StateGraph
{
    public sealed record State(string Name, float Length, bool Loop, KeyClip? Clip, int Layer)
    {
        public readonly int Hash = StateGraph.Hash(Name);
    }

    /// <summary>A way without a parameter is taken at the state's end.</summary>
    internal sealed record Way(string? From, string To, string? Param, float Value, int Layer);

    internal readonly List<State> States = [];
    internal readonly List<Way> Ways = [];
    internal readonly Dictionary<string, float> Params = [];
    internal int Layers => States.Count == 0 ? 0 : States.Max(s => s.Layer) + 1;

    /// <summary>Adds a state; the first of each layer is where it starts.</summary>
    public StateGraph Add(string name, float length, bool loop = false, KeyClip? clip = null, int layer = 0)
    {
        States.Add(new(name, length, loop, clip, layer));
        return this;
    }

    /// <summary>A parameter and its first value; true counts as 1, a trigger starts at 0.</summary>
    public StateGraph Param(string name, float value = 0)
    {
        Params[name] = value;
        return this;
    }

    /// <summary>Leads on when the parameter has that value; from anywhere when <paramref name="from"/> is null.</summary>
    public StateGraph When(string? from, string to, string param, float value = 1, int layer = 0)
    {
        Params.TryAdd(param, 0);
        Ways.Add(new(from, to, param, value, layer));
        return this;
    }

    /// <summary>Leads on when the state has ended.</summary>
    public StateGraph Then(string from, string to, int layer = 0)
    {
        Ways.Add(new(from, to, null, 0, layer));
        return this;
    }

    public State? Find(string name, int layer = 0)
    {
        foreach (var state in States)
            if (state.Layer == layer && state.Name == name) return state;
        return null;
    }

    /// <summary>The same number for a name on every machine and in every run.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261;
        foreach (var c in name) hash = (hash ^ c) * 16777619;
        return (int)hash;
    }
}
