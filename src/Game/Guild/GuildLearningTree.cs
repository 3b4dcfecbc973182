namespace GaleHarbour;

/// <summary>What a guild learns together: a node for each kind, with its parents.</summary>
public abstract class GuildLearningTree(eBUFF_CONTENTS_TYPE table) : ISkillTree
{
    protected int BuffTableID => (int)table;
    /// <summary>Only the player's own guild has one.</summary>
    protected BuffController? Buffs { get; private set; }

    protected abstract GuildSkillRow? RowOf(int kind, int level);

    public void Initialize(BuffController ownerController)
    {
        Buffs = ownerController;
        Buffs.CreateTable(BuffTableID);
        Buffs.AttachToAffectedTable(BuffTableID);
    }

    /// <summary>Notes a learned level; a lower one than is known only when told to. Null for what does not exist.</summary>
    public INode? AddSkill(int kind, int level, bool bUpdate = true)
    {
        if (RowOf(kind, level) is not { } row) return null;
        if (GetNode(kind) is { } known)
        {
            if (bUpdate || level > known.STOCK._level) known.STOCK._level = level;
            return known;
        }
        var node = new INode(new() { _kind = kind, _category = row._category, _level = level });
        foreach (var operation in row.operations)
            if (operation != INode.Operation.None) node.STOCK.AddOperation(operation);
        AddNode(node);

        var needs = row.reqParents.FindAll(need => need._kind != 0);
        foreach (var need in needs)
            if ((GetNode(need._kind) ?? AddSkill(need._kind, 0, false)) is not { } parent || !node.AddParent(parent)) return null;
        if (needs.Count > 0) node.AddCondition(new IsLearningParentSkill(node, needs));
        return node;
    }

    protected void AddBuffs(BuffController buffs, int kind, int level, long owner, int ownerType)
    {
        if (RowOf(kind, level) is { } row)
            buffs.AddBuffs(BuffTableID, TableBuffElemInfo.Instance.MakeBuffUnits(owner, ownerType, level, row.buffElems));
    }

    public override void Clear()
    {
        base.Clear();
        Buffs?.DeleteAllBuffsIn(BuffTableID);
    }
}
