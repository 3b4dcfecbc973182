namespace GaleHarbour;

/// <summary>The ships of a monster and the troops aboard.</summary>
public sealed class NrMonsterFleetInfo : ISetRow
{
    public sealed record ShipData([property: Refers<TableShipInfo>] int ShipKind, List<TroopData> TroopDatas);

    public record struct TroopData([property: Refers<TableBarrackInfo>] int TroopKind, int TroopCount);

    [Refers<TableMonsterInfo>] public int MonsterKind;
    public int MonsterLv;
    /// <summary>Ten at most.</summary>
    public readonly List<ShipData> ShipDatas = [];

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref MonsterKind).To(ref MonsterLv);
        for (var i = 0; i < MONSTER_SHIP_OWN_MAX; i++)
        {
            var kind = 0;
            List<TroopData> troops = [];
            cells = cells.To(ref kind).Pairs(ref troops, (troop, count) => new(troop, count));
            if (kind < 1) return;
            ShipDatas.Add(new(kind, troops));
        }
    }
}
