namespace GaleHarbour;

/// <summary>An isle of the sea map that no player holds, with its ships and troops.</summary>
public sealed class NrFieldIsleInfo : ISetRow
{
    public record struct Island_Buildings(int Kind, int Level, int durability);

    public int Kind;
    [TextKey] public string name = "";
    public int level, type;
    /// <summary>Ten places; a place without a ship has the kind 0 and no troops.</summary>
    [Refers<TableShipInfo>] public readonly int[] ShipKinds = new int[10];
    public readonly int[] ShipLevels = new int[10];
    public readonly List<Troop>[] ShipTroops = new List<Troop>[10];
    public List<Troop> TerritoryTroop = [];
    public List<Island_Buildings> Buildings = [];

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref Kind).To(ref name).To(ref level).To(ref type);
        for (var i = 0; i < ShipKinds.Length; i++)
        {
            cells = cells.Pair(ref ShipKinds[i], ref ShipLevels[i]);
            ShipTroops[i] = [];
            // a place without a ship has no column for troops
            if (ShipKinds[i] != 0) cells = cells.Pairs(ref ShipTroops[i], (tier, count) => new(tier, count));
        }
        cells.Pairs(ref TerritoryTroop, (tier, count) => new(tier, count))
            .Groups<int>(nameof(Buildings), 3, building => Buildings.Add(new(building[0], building[1], building[2])));
    }
}
