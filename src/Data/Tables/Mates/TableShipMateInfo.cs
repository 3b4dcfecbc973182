namespace GaleHarbour;

/// <summary>The navigators.</summary>
public sealed class TableShipMateInfo : KeyTable<TableShipMateInfo, int, NrShipMateInfo>
{
    TableShipMateInfo() : base(row => row.mateKind, Duplicates.Replace) { }

    public long GetMateSkillKind(int MateKind, int iIndex) =>
        iIndex is >= 0 and < SHIP_MATE_SKILL_MAX_COUNT ? Get(MateKind)?.mateSkillUID.ElementAtOrDefault(iIndex) ?? 0 : 0;
}
