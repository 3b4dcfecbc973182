namespace GaleHarbour;

/// <summary>Skills that last for ever, given outside the lord's tree; their buffs have a table of their own.</summary>
public sealed class EndlessSkillTree
{
    const int BUFFTABLE_ID = (int)eBUFF_CONTENTS_TYPE.BUFF_ENDLESS_SKILL;

    readonly Dictionary<int, int> _learned = new(10);
    BuffController? _buffs;
    bool _changed;

    public void Initialize(BuffController ownerController)
    {
        Clear();
        _buffs = ownerController;
        _buffs.CreateTable(BUFFTABLE_ID);
        _buffs.AttachToAffectedTable(BUFFTABLE_ID);
    }

    /// <summary>Several are added without an update; one <see cref="RefreshTable"/> then brings their buffs.</summary>
    public void AddSkill(int kind, int level, bool bUpdate = true)
    {
        if (TableEndlessSkillInfo.Instance.Get(kind, level) == null || _learned.TryGetValue(kind, out var known) && known == level) return;
        _learned[kind] = level;
        _changed = true;
        if (bUpdate) RefreshTable();
    }

    public void RefreshTable()
    {
        if (!_changed || _buffs == null) return;
        _changed = false;
        _buffs.DeleteAllBuffsIn(BUFFTABLE_ID);
        foreach (var (kind, level) in _learned)
            if (TableEndlessSkillInfo.Instance.Get(kind, level) is { } row)
                _buffs.AddBuffs(BUFFTABLE_ID,
                    TableBuffElemInfo.Instance.MakeBuffUnits(_buffs.ownerID, _buffs.ownerType, level, row.buffElems));
    }

    public void Clear()
    {
        _buffs?.DeleteAllBuffsIn(BUFFTABLE_ID);
        _learned.Clear();
        _changed = false;
    }
}
