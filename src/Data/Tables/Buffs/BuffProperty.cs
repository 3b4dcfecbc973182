namespace GaleHarbour;

/// <summary>
/// What a buff is, whatever its strength: its target, its situation and the stats it touches. All units of a buff share one.
/// </summary>
public sealed class BuffProperty(uint buffUID = 0, int buffTarget = 0, int state = 0, IEnumerable<int>? kinds = null)
{
    readonly List<int> _kinds = [.. kinds ?? []];

    public uint buffUID { get; } = buffUID;
    public int buffTarget { get; } = buffTarget;
    public int state { get; } = state;
    public int kindCount => _kinds.Count;
    public bool isMultipleKinds => _kinds.Count > 1;

    public int GetKind(int index) => index >= 0 && index < _kinds.Count ? _kinds[index] : 0;

    public bool Contains(int kind) => _kinds.Contains(kind);

    public bool isSame(BuffProperty? other) => buffUID == other?.buffUID;
}
