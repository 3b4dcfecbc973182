namespace GaleHarbour.Engine;

/// <summary>The states of an animator with their lengths, its parameters, and what leads from one state to another.</summary>
public sealed class StateGraph
{
    public sealed record State(string Name, float Length, bool Loop, KeyClip? Clip, int Layer);
    internal readonly record struct Way(string? From, string To, string? Param, float Value, bool AtEnd);

    internal readonly List<State> States = [];
    internal readonly List<Way> Ways = [];
    internal readonly Dictionary<string, float> Params = [];

    /// <summary>Adds a state; the first of each layer is where it starts.</summary>
    public StateGraph Add(string name, float length, bool loop = false, KeyClip? clip = null, int layer = 0)
    {
        States.Add(new(name, length, loop, clip, layer));
        return this;
    }

    /// <summary>A parameter and its first value; true counts as 1, a trigger as 0.</summary>
    public StateGraph Param(string name, float value = 0)
    {
        Params[name] = value;
        return this;
    }

    /// <summary>Leads on when the parameter has that value; from anywhere when <paramref name="from"/> is null.</summary>
    public StateGraph When(string? from, string to, string param, float value = 1)
    {
        Params.TryAdd(param, 0);
        Ways.Add(new(from, to, param, value, false));
        return this;
    }

    /// <summary>Leads on when the state has ended.</summary>
    public StateGraph Then(string from, string to)
    {
        Ways.Add(new(from, to, null, 0, true));
        return this;
    }

    public State? Find(string name, int layer = 0) => States.Find(s => s.Layer == layer && s.Name == name);

    /// <summary>The same number for a name on every machine and in every run.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261;
        foreach (var c in name) hash = (hash ^ c) * 16777619;
        return (int)hash;
    }
}
