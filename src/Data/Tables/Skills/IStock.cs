namespace GaleHarbour;

/// <summary>What is known of a skill in its tree: its kind, its learned level, and how its parents combine.</summary>
public class IStock
{
    public int _category;
    public int _kind;
    public int _level;

    /// <summary>The operators between the parents, one fewer than there are parents.</summary>
    public List<INode.Operation>? _operations { get; private set; }

    public void AddOperation(INode.Operation operation) => (_operations ??= []).Add(operation);
}
