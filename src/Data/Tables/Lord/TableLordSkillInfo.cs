namespace GaleHarbour;

/// <summary>The skills of the lord.</summary>
public sealed class TableLordSkillInfo : SkillTable<TableLordSkillInfo, NrLordSkillDataInfo>
{
    /// <summary>Each has points of its own.</summary>
    public const int Categories = 6;

    TableLordSkillInfo() : base(row => row.lsKind, row => row.lsLevel) { }

    readonly Dictionary<int, short> _required = [];

    public override void Clear()
    {
        base.Clear();
        _required.Clear();
    }

    public override void Add(NrLordSkillDataInfo row)
    {
        if (GetByKind(row.lsKind) == null)
            foreach (var parent in row.reqParents) _required.TryAdd(parent._kind, parent._level);
        base.Add(row);
    }

    /// <summary>The level of a skill that opens the next one; 0 when none waits for it.</summary>
    public int GetRequireLevel(int kind) => _required.GetValueOrDefault(kind);
}
