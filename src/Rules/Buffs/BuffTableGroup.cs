/*
 * Joins tables and other groups into one source of figures by asking each attached one and adding
 * up the answers. It listens to their Changed event and raises its own, so a change deep inside
 * reaches the listeners of the outermost group. Tables marked isGone stay attached but are passed
 * over in every reckoning until they are detached.
 */
namespace GaleHarbour;

/// <summary>All buffs that count for one owner: own tables and those of others, whole groups too. It only refers to them.</summary>
public sealed class BuffTableGroup(int contentStyle = 0) : IStatBuff(contentStyle)
{
    readonly List<IStatBuff> _tables = new(8);

    public void AttachBuffTable(IStatBuff? table)
    {
        // A table is held once only; a second entry would double its figures and its notices.
        if (table == null || table == this || _tables.Contains(table)) return;
        _tables.Add(table);
        table.Changed += HasChanged;
        HasChanged();
    }

    public void DetachBuffTable(IStatBuff? table)
    {
        // The handler is taken off only if the table was really attached, which keeps one handler
        // for each entry.
        if (table == null || !_tables.Remove(table)) return;
        table.Changed -= HasChanged;
        HasChanged();
    }

    public void DetachBuffTables(long holderID, int holderType)
    {
        // FindAll makes a new list, so detaching can shorten _tables during the loop.
        foreach (var table in _tables.FindAll(table => table.tag.isSameHolder(holderID, holderType))) DetachBuffTable(table);
    }

    public bool IsExist(IStatBuff table) => _tables.Contains(table);

    public override bool Contains(int kind, bool checkCompatible = true)
    {
        foreach (var table in _tables)
            if (!table.isGone && table.Contains(kind, checkCompatible)) return true;
        return false;
    }

    public override bool GetFigure(int kind, out UNITVALUE figure, BuffPredicator? pred = null, bool checkCompatible = true)
    {
        figure = default;
        if (kind < 1) return false;
        foreach (var table in _tables)
            if (!table.isGone && table.GetFigure(kind, out var part, pred, checkCompatible)) figure += part;
        return !figure.zero;
    }

    /// <summary>The buffs behind a stat, those on its tier first. The tables of attached groups are left out.</summary>
    public List<BuffUnit> GetAppliedBuffs(int kind, BuffPredicator? pred = null)
    {
        List<BuffUnit> found = [];
        if (kind < 1) return found;
        AddTablesOf(kind);
        if (new STATKIND(kind) is { kindTier: > 0 } split) AddTablesOf(split.kindBase);
        return found;

        void AddTablesOf(int filedKind)
        {
            // The predicate judges by the asked kind even while the base's list is read.
            foreach (var table in _tables)
                if (!table.isGone) table.AddBuffsTo(found, filedKind, kind, pred ?? DEFAULT_PRED);
        }
    }

    public void Clear()
    {
        // Walks a copy, because each detach removes from _tables; listeners are told once for each
        // table.
        foreach (var table in _tables.ToArray()) DetachBuffTable(table);
    }
}
