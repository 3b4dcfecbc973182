/*
 * Joins a skill's stock with its parents and conditions, and answers whether the parents suffice
 * (Combine, IsLearningParentSkill) and whether the conditions are met (CheckCondition). Parents
 * and operators match by position: operator i of the stock joins parent i + 1 to the result so
 * far, so both must be added in the same order. Conditions are looked up and checked through the
 * virtual GetConditions, while ConditionCount and the sort work on the node's own list.
 */
namespace GaleHarbour;

/// <summary>A skill in its tree, with its parents and with what learning it asks for.</summary>
public class INode(IStock stock)
{
    public enum Operation { None, OR, AND }

    /// <summary>
    /// The sorting place of each condition, which differs from the enum's numbers: Point_More is 7
    /// there but second here. A kind missing from this array would get index -1 and sort before all
    /// others.
    /// </summary>
    static readonly ICondition.Condition[] Order =
    [
        ICondition.Condition.None, ICondition.Condition.Point_More,
        ICondition.Condition.IsLearningParentSkill, ICondition.Condition.IsLearningParentSkill_And,
        ICondition.Condition.Building_Level_More, ICondition.Condition.Item_More,
        ICondition.Condition.Bread_More, ICondition.Condition.Wood_More, ICondition.Condition.Iron_More, ICondition.Condition.Silver_More,
    ];

    readonly List<INode> _parents = [];
    readonly List<ICondition> _conditions = [];

    public IStock STOCK => stock;
    public int ParentCount => _parents.Count;
    public int ConditionCount => _conditions.Count;

    public IReadOnlyList<INode> GetParents() => _parents;

    public virtual IReadOnlyList<ICondition> GetConditions() => _conditions;

    public ICondition? GetCondition(ICondition.Condition condition) => GetConditions().FirstOrDefault(each => each.CONDITION == condition);

    public bool AddParent(INode parent)
    {
        if (_parents.Contains(parent)) return false;
        _parents.Add(parent);
        return true;
    }

    public bool AddCondition(ICondition condition) => AddCondition(_conditions.Count, condition);

    /// <summary>
    /// The index may run from 0 to ConditionCount, since Insert throws beyond that; a condition
    /// already in the list is refused.
    /// </summary>
    public bool AddCondition(int index, ICondition condition)
    {
        if (_conditions.Contains(condition)) return false;
        _conditions.Insert(index, condition);
        return true;
    }

    public void SortConditionList() =>
        _conditions.Sort((a, b) => Array.IndexOf(Order, a.CONDITION).CompareTo(Array.IndexOf(Order, b.CONDITION)));

    /// <summary>
    /// Any level above 0 counts as learned here; the level that a ReqParent names is not compared.
    /// </summary>
    public virtual bool IsLearningParentSkill() => Combine(parent => _parents[parent].STOCK._level > 0);

    /// <summary>
    /// Asks something of each parent and combines the answers strictly from left to right: "a or b and c" means "(a or b) and c".
    /// </summary>
    public bool Combine(Func<int, bool> holds)
    {
        if (_parents.Count == 0) return true;
        var all = holds(0);
        // Without operators the first parent alone decides, however many there are.
        if (STOCK._operations is not { } operations) return all;
        if (operations.Count != _parents.Count - 1)
        {
            NDebug.LogError("Please Check Operations!!!!");
            return false;
        }
        // With the answers true, false, false and the operators OR, AND this gives (true or false)
        // and false, so false; usual precedence would give true. A parent whose answer cannot
        // change the result is not asked, so holds should have no side effects.
        for (var i = 0; i < operations.Count; i++)
            all = operations[i] switch { Operation.AND => all && holds(i + 1), Operation.OR => all || holds(i + 1), _ => all };
        return all;
    }

    public virtual bool CheckCondition() => GetConditions().All(condition => condition.IsPossible());

    public virtual int CalcCost() => 0;
}
