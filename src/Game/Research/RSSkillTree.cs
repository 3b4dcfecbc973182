namespace GaleHarbour;

/// <summary>What the player has researched, and the buffs that come of it.</summary>
public sealed class RSSkillTree
{
    /// <summary>A research that the player has begun or has been shown; the level counts only what is learnt.</summary>
    public sealed class RSNode(int kind) : INode(new() { _kind = kind })
    {
        public int Kind => kind;
        public int Level { get => STOCK._level; set => STOCK._level = value; }
        /// <summary>The work by which the next level is being researched; 0 for none.</summary>
        public long WorkID;

        /// <summary>What the next level takes, and what this one gives.</summary>
        public NrRoaySocietyDataInfo? Now => TableRoyalSocietyInfo.Instance.Get(Kind, Level);
        public NrRoyalSocietyUIDataInfo? Look => TableRoyalSocietyUIInfo.Instance.Get(Kind);
        public int MaxLevel => TableRoyalSocietyInfo.Instance.GetMaxLevel(Kind);
        public bool IsLast => Level >= MaxLevel;
        /// <summary>Takes away instead of giving.</summary>
        public bool IsDebuff => Array.BinarySearch(GameDefine.DEBUFF_ARRAY, Kind) >= 0;

        /// <summary>What the next level asks for. Other researches are asked for by the first one alone: they never fall back.</summary>
        public override IReadOnlyList<ICondition> GetConditions()
        {
            if (Now is not { } row) return [];
            var need = row.needRoyalSocietyLevel;
            List<ICondition> conditions = [];
            if (Level == 0)
                conditions.AddRange(row._reqReserches
                    .Select(parent =>
                        new IsLearningParentSkill_And(this, parent,
                            GetParents().ToList().FindIndex(node => node.STOCK._kind == parent._kind))));
            conditions.AddRange(row._reqBuildings.Select(building => new Building_More(building._buildingKind, building._buildingLevel)));
            conditions.AddRange(row._reqItems.Select(item => new Item_More(item._kind, item._count)));
            foreach (var (resource, amount) in (ReadOnlySpan<(ICondition.Condition, long)>)
                [(ICondition.Condition.Bread_More, row._reqBread), (ICondition.Condition.Wood_More, row._reqWood),
                    (ICondition.Condition.Iron_More, row._reqIron), (ICondition.Condition.Silver_More, row._reqSilver)])
                if (amount > 0) conditions.Add(new Resource_More(resource, need, amount));
            return conditions;
        }

        /// <summary>All that is asked for but resources: those can be bought.</summary>
        public bool IsOpen => GetConditions().All(condition => condition is Resource_More || condition.IsPossible());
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
    public int GetLearnedCount(NrRoaySocietyDataInfo.Group group) =>
        _nodes.Values.Where(node => node.Now?._category == (int)group).Sum(node => node.Level);

    /// <summary>
    /// Notes a level that has been learnt; a lower one than is known only when told to. Call <see cref="RefreshTable"/> after the last.
    /// </summary>
    public RSNode? AddSkill(int kind, int level, bool update = true)
    {
        if (TableRoyalSocietyInfo.Instance.GetAny(kind, level) == null) return null;
        if (!_nodes.TryGetValue(kind, out var node))
        {
            _nodes.Add(kind, node = new(kind));
            foreach (var need in TableRoyalSocietyInfo.Instance.Get(kind, 0)?._reqReserches ?? [])
                if ((GetNode(need._kind) ?? AddSkill(need._kind, 0, false)) is { } parent) node.AddParent(parent);
        }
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
            if (TableRoyalSocietyInfo.Instance.GetAny(node.Kind, node.Level) is { } row)   // learnt is learnt, whatever is open today
                Buffs.AddBuffs(TABLEID_USER_ROYALSOCIETY,
                    TableBuffElemInfo.Instance.MakeBuffUnits(Buffs.ownerID, Buffs.ownerType, node.Level, row.buffElems));
    }

    /// <summary>Nothing is known, until it is noted anew; whoever shows a research keeps it.</summary>
    public void Unlearn()
    {
        foreach (var node in _nodes.Values) (node.Level, node.WorkID) = (0, 0);
    }

    public void Clear()
    {
        _nodes.Clear();
        _buffs?.DeleteAllBuffsIn(TABLEID_USER_ROYALSOCIETY);
    }
}
