namespace GaleHarbour;

/// <summary>A tree of learnable skills.</summary>
public class ISkillTree
{
    readonly Dictionary<int, INode> _nodes = [];

    public int NodeCount => _nodes.Count;

    public IReadOnlyDictionary<int, INode> GetNodes() => _nodes;

    public virtual INode? GetNode(int kind) => _nodes.GetValueOrDefault(kind);

    /// <summary>Null when there is a skill of that kind already.</summary>
    public virtual INode? AddNode(INode? node) => node != null && _nodes.TryAdd(node.STOCK._kind, node) ? node : null;

    public virtual INode? AddParent(INode? target, INode? parent) =>
        target != null && parent != null && GetNode(target.STOCK._kind) is { } node && node.AddParent(parent) ? node : null;

    /// <summary>The cost of a skill with all that lead to it; one that is reached on two ways counts twice.</summary>
    public virtual int CalcCost(INode? node) => node == null ? 0 : node.CalcCost() + node.GetParents().Sum(CalcCost);

    public virtual void Clear() => _nodes.Clear();

    /// <summary>Nothing is learned, until it is noted anew; whoever shows a skill keeps it.</summary>
    public void Unlearn()
    {
        foreach (var node in _nodes.Values) node.STOCK._level = 0;
    }
}
