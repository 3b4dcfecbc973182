namespace GaleHarbour;

/// <summary>The lord's skills of one preset. Only those of the preset in force give buffs.</summary>
public sealed class LordSkillTree(int presetNum) : ISkillTree
{
    const int TABLEID_USER_LORDSKILL = (int)eBUFF_CONTENTS_TYPE.BUFF_LORD_SKILL_PASSIVE;

    static TableLordSkillInfo Rows => TableLordSkillInfo.Instance;

    public override LordSkillNode? GetNode(int kind) => (LordSkillNode?)base.GetNode(kind);

    /// <summary>
    /// Notes a learned level, or with level 0 a skill that is only shown. A lower level than is known counts only when told to.
    /// </summary>
    public LordSkillNode? AddSkill(int kind, int level, bool bUpdate = true)
    {
        if (Rows.Get(kind, level) is not { } row) return null;
        if (GetNode(kind) is { } known)
        {
            if (bUpdate || level > known.STOCK._level) known.STOCK._level = level;
            return known;
        }
        var node = new LordSkillNode(new() { _kind = kind, _category = row.lsCategory, _level = level });
        AddNode(node);
        Link(node);
        return node;
    }

    /// <summary>The first row of a skill says what must be learned before it.</summary>
    void Link(LordSkillNode node)
    {
        if (Rows.Get(node.STOCK._kind, 0) is not { } first) return;
        foreach (var operation in first.operations)
            if (operation != INode.Operation.None) node.STOCK.AddOperation(operation);
        var needs = first.reqParents.FindAll(need => need._kind != 0
            && (GetNode(need._kind) ?? AddSkill(need._kind, 0, false)) is { } parent && node.AddParent(parent));
        if (needs.Count > 0) node.AddCondition(new IsLearningParentSkill(node, needs));
    }

    /// <summary>Brings the buffs of what is learned, in place of another preset's.</summary>
    public void RefreshTable()
    {
        if (presetNum != User.Instance.Presets.m_CurSkillPresetNum) return;
        var buffs = User.Instance.buffController;
        buffs.DeleteAllBuffsIn(TABLEID_USER_LORDSKILL);
        foreach (var (kind, node) in GetNodes())
            if (node.STOCK._level > 0 && Rows.Get(kind, node.STOCK._level) is { } row)
                buffs.AddBuffs(TABLEID_USER_LORDSKILL,
                    TableBuffElemInfo.Instance.MakeBuffUnits(buffs.ownerID, buffs.ownerType, row.lsLevel, row.buffElems));
    }

    public override void Clear()
    {
        base.Clear();
        User.Instance.buffController.DeleteAllBuffsIn(TABLEID_USER_LORDSKILL);
    }
}
