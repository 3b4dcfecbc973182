namespace GaleHarbour;

/// <summary>What is settled once a battle is over, and stands in its report: who of the fallen lives after all, and what was found.</summary>
public sealed class Aftermath
{
    /// <summary>By their ship and kind; those of the port have no ship.</summary>
    readonly Dictionary<(long Ship, int Kind), int> _captured = [], _hidden = [];
    readonly List<(long Lord, int Kind, int Count)> _found = [];

    public void Capture(long ship, int kind, int count) =>
        _captured[(ship, kind)] = _captured.GetValueOrDefault((ship, kind)) + count;
    /// <summary>They have got away from the port to the cave.</summary>
    public void Hide(int kind, int count) => _hidden[(0, kind)] = count;
    public void Find(long lord, int kind, int count) => _found.Add((lord, kind, count));

    public (int Captured, int Hidden) Living(long ship, int kind) =>
        (_captured.GetValueOrDefault((ship, kind)), _hidden.GetValueOrDefault((ship, kind)));
    public IEnumerable<(int Kind, int Count)> FoundBy(long lord) =>
        _found.Where(thing => thing.Lord == lord).Select(thing => (thing.Kind, thing.Count));
}
