namespace GaleHarbour;

/// <summary>The buffs of one owner: a table for each content that gives some, and the group of all that count for the owner.</summary>
public sealed class BuffController
{
    readonly List<BuffTable> _tables = new(12);

    public BuffController(long ownerID = 0, int ownerType = 0) => SetOwner(ownerID, ownerType);

    public long ownerID { get; private set; }
    public int ownerType { get; private set; }

    /// <summary>Everything that buffs the owner.</summary>
    public BuffTableGroup afftectedTable { get; } = new((int)eBUFFTABLE_STYLE.BUFFTABLE_GROUP);

    public void SetOwner(long ownerID, int ownerType)
    {
        (this.ownerID, this.ownerType) = (ownerID, ownerType);
        afftectedTable.SetTag(ownerID, ownerType);
        foreach (var table in _tables) table.SetTag(ownerID, ownerType);
    }

    /// <summary>The table of a content, made on first use; it counts once it is attached.</summary>
    public BuffTable CreateTable(int tableID)
    {
        if (GetTable(tableID) is { } there) return there;
        var table = new BuffTable(tableID);
        table.SetTag(ownerID, ownerType);
        _tables.Add(table);
        return table;
    }

    public BuffTable? GetTable(int tableID)
    {
        foreach (var table in _tables)
            if (table.tag.contentStyle == tableID) return table;
        return null;
    }

    public void DeleteTable(int tableID)
    {
        if (GetTable(tableID) is not { } table) return;
        table.isGone = true;
        _tables.Remove(table);
        table.HasChanged();
    }

    public bool AttachToAffectedTable(int myTableID)
    {
        afftectedTable.AttachBuffTable(GetTable(myTableID));
        return GetTable(myTableID) != null;
    }

    public void AttachToAffectedTable(IStatBuff? table) => afftectedTable.AttachBuffTable(table);
    public void DetachFromAffectedTable(int myTableID) => afftectedTable.DetachBuffTable(GetTable(myTableID));
    public void DetachFromAffectedTable(IStatBuff? table) => afftectedTable.DetachBuffTable(table);

    /// <summary>Drops what another owner lent.</summary>
    public void DetachFromAffectedTable(long ownerID, int ownerType)
    {
        if (ownerID > 0 && ownerType > 0) afftectedTable.DetachBuffTables(ownerID, ownerType);
    }

    /// <summary>A buff of this owner that is in no table; none while the owner is unknown.</summary>
    public BuffUnit? CreateBuff(BuffProperty? property, long unitValue, int calcType)
    {
        if (ownerID == 0 || ownerType == 0 || property == null) return null;
        var buff = new BuffUnit(ownerID, ownerType, property);
        buff.SetUnitValue(unitValue, calcType);
        return buff;
    }

    /// <summary>Gives the table's buff of that kind this strength; files one when there is none.</summary>
    public BuffUnit? CreateBuff(int tableID, BuffProperty? property, long unitValue, int calcType)
    {
        if (property == null || GetTable(tableID) is not { } table) return null;
        if (table.GetBuff(property.buffUID) is { } there)
        {
            there.SetUnitValue(unitValue, calcType);
            table.HasChanged();
            return there;
        }
        var buff = CreateBuff(property, unitValue, calcType);
        table.AddBuff(buff);
        return buff;
    }

    public BuffUnit? GetBuff(int tableID, uint buffUID) => GetTable(tableID)?.GetBuff(buffUID);
    public bool ExistsBuff(int tableID, uint buffUID) => GetBuff(tableID, buffUID) != null;
    public bool AddBuffs(int tableID, IEnumerable<BuffUnit>? buffs) => GetTable(tableID)?.AddBuffs(buffs) ?? false;
    public bool DeleteBuff(int tableID, uint buffUID) => GetTable(tableID)?.RemoveBuff(buffUID) ?? false;
    public void DeleteAllBuffsIn(int tableID) => GetTable(tableID)?.Clear();

    /// <summary>
    /// Adds what one piece, item or work gives; give its id, and exactly these go again with <see cref="DeleteBuffsOf"/>.
    /// </summary>
    public void SetBuffsOf(int tableID, long source, IEnumerable<BuffUnit> buffs) => GetTable(tableID)?.SetBuffsOf(source, buffs);
    public bool DeleteBuffsOf(int tableID, long source) => GetTable(tableID)?.RemoveBuffsOf(source) ?? false;

    /// <summary>Empties every table; the group stays as it is.</summary>
    public void CleanUpBuff()
    {
        foreach (var table in _tables) table.Clear();
    }
}
