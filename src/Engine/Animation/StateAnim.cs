namespace GaleHarbour.Engine;

/// <summary>Plays states by name. A state that has ended stays the current one until another is played.</summary>
public sealed class StateAnim : Component
{
    [Template] public StateGraph Graph = new();
    [Template] public float Speed = 1;

    /// <summary>A state that does not loop has come to its end.</summary>
    public event Action<string>? Ended;

    /// <param name="at">Where in the state to begin: 0 its start, 1 its last pose.</param>
    public void Play(string state, int layer = 0, float at = 0) => Pending.Do();
    public StateInfo Now(int layer = 0) => Pending.Value(new StateInfo("", 0, 1, false));
    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);
    public void SetInt(string name, int value) => SetFloat(name, value);
    public void SetFloat(string name, float value) => Pending.Do();
    public bool GetBool(string name) => GetFloat(name) != 0;
    public int GetInt(string name) => (int)GetFloat(name);
    public float GetFloat(string name) => Pending.Value(0f);
    /// <summary>Sets a parameter until a transition has used it.</summary>
    public void Fire(string trigger) => Pending.Do();
    public bool HasParam(string name) => Graph.Params.ContainsKey(name);
    public bool HasState(string name, int layer = 0) => Graph.Find(name, layer) != null;
    /// <summary>The length of a state by its name; an unknown one has none.</summary>
    public float Length(string state, int layer = 0) => Graph.Find(state, layer)?.Length ?? 0;
    /// <summary>Back to the first states and values.</summary>
    public void Reset() => Pending.Do();
}
