using System.Numerics;

namespace GaleHarbour;

/// <summary>A stage of the tower and the fleet that holds it.</summary>
public sealed class NrTowerOfChallengeInfo : ISetRow
{
    public int Season, Kind, Difficulty, Stamina, Level, Portrait;
    [TextKey] public string Name = "";
    public readonly List<TowerShipInfo> ListShipInfo = [];
    public List<TowerBuffInfo> buffElems = [];
    public Vector2 Pos;

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref Season).To(ref Kind).To(ref Difficulty).To(ref Stamina).To(ref Level).To(ref Portrait).To(ref Name);
        for (var i = 0; i < 5; i++)
        {
            var ship = new TowerShipInfo();
            cells = cells.Pair(ref ship.ShipKind, ref ship.ShipLevel, Bad.IsZero)
                .Pairs(ref ship.ListShipUpgradeInfo, (kind, level) => new(kind, level), Bad.IsZero)
                .Pairs(ref ship.ListUnitInfo, (kind, count) => new(kind, count), Bad.IsZero)
                .Pair(ref ship.ShipMateKind, ref ship.ShipMateLevel, Bad.IsZero)
                .Pairs(ref ship.ListShipMateSkillInfo, (kind, level) => new(kind, level), Bad.IsZero);
            if (ship.ShipKind != 0) ListShipInfo.Add(ship);
        }
        List<RewardBuff> buffs = [];
        cells.Pairs(ref buffs, (uid, level) => new(uid, level), Bad.IsZero, nameof(buffElems)).To(ref Pos.X).To(ref Pos.Y);
        foreach (var (uid, level) in buffs)
            if (level > 0 && TableBuffElemInfo.Instance.Get(uid) is { } elem) buffElems.Add(new(elem, level));
    }
}
