namespace GaleHarbour;

/// <summary>What the player has researched, and the buffs that come of it.</summary>
public sealed class RSSkillTree
{
    /// <summary>A research that the player has begun or has been shown; the level counts only what is learnt.</summary>
    public sealed class RSNode(int kind)
    {
        public readonly int Kind = kind;
        public int Level;
        /// <summary>The work by which the next level is being researched; 0 for none.</summary>
        public long WorkID;

        /// <summary>What the next level takes; none at the last.</summary>
        public NrRoaySocietyDataInfo? Now => TableRoyalSocietyInfo.Instance.Get(Kind, Level);
        public bool IsLast => TableRoyalSocietyInfo.Instance.Get(Kind, Level + 1) == null;
    }

    const int TABLEID_USER_ROYALSOCIETY = (int)eBUFF_CONTENTS_TYPE.BUFF_RESEARCH;

    readonly Dictionary<int, RSNode> _nodes = [];
    BuffController? _buffs;

    BuffController Buffs
    {
        get
        {
            if (_buffs != null) return _buffs;
            _buffs = User.Instance.buffController;
            _buffs.CreateTable(TABLEID_USER_ROYALSOCIETY);
            _buffs.AttachToAffectedTable(TABLEID_USER_ROYALSOCIETY);
            return _buffs;
        }
    }

    public RSNode? GetNode(int kind) => _nodes.GetValueOrDefault(kind);
    public int GetLevel(int kind) => GetNode(kind)?.Level ?? 0;
    /// <summary>The research that is under way.</summary>
    public RSNode? GetWorkSkill() => _nodes.Values.FirstOrDefault(node => node.WorkID > 0);
    public int GetLearnedCount(NrRoaySocietyDataInfo.Group group) => _nodes.Values.Where(node => node.Now?._category == (int)group).Sum(node => node.Level);

    /// <summary>Notes a level that has been learnt; a lower one than is known only when told to. Call <see cref="RefreshTable"/> after the last.</summary>
    public RSNode? AddSkill(int kind, int level, bool update = true)
    {
        if (TableRoyalSocietyInfo.Instance.Get(kind, level) == null) return null;
        if (!_nodes.TryGetValue(kind, out var node)) _nodes.Add(kind, node = new(kind));
        if (update || level > node.Level) node.Level = level;
        return node;
    }

    /// <summary>The work that the skill is being researched by; 0 ends it.</summary>
    public void SetWork(int skillKind, long workID)
    {
        if ((GetNode(skillKind) ?? AddSkill(skillKind, 0, false)) is { } node) node.WorkID = workID;
    }

    public void RefreshTable()
    {
        Buffs.DeleteAllBuffsIn(TABLEID_USER_ROYALSOCIETY);
        foreach (var node in _nodes.Values)
            if (node.Now is { } row) Buffs.AddBuffs(TABLEID_USER_ROYALSOCIETY, TableBuffElemInfo.Instance.MakeBuffUnits(Buffs.ownerID, Buffs.ownerType, node.Level, row.buffElems));
    }

    public void Clear()
    {
        _nodes.Clear();
        _buffs?.DeleteAllBuffsIn(TABLEID_USER_ROYALSOCIETY);
    }
}
