/*
 * Holds one torpedo's power, its cost in resources, items and time, and the building level tied to
 * its unlocking. SetData fills it from a row, and TableTorpedoInfo keeps it by Kind.
 */
namespace GaleHarbour;

/// <summary>A torpedo: its power and what making it takes.</summary>
public sealed class NrTorpedoDataInfo : ISetRow
{
    public int Kind, Tier;
    [TextKey] public string Name = "";
    public string NameKo = "";
    public int Torpedo_Type, Torpedo_GunpowerToShip, Torpedo_GunpowerToTroop, Torpedo_Cannon_Cnt;
    public long TorpedoBread, TorpedoWood, TorpedoIron, TorpedoSilver;
    [Refers<TableItemInfo>] public int TorpedoItemKind;
    public int TorpedoItemCount;
    public long TorpedoTime;
    public int Torpedo_Unlock_BuildingLevel;

    /// <summary>
    /// The order of the calls is the order of the columns, so a new column needs its call at the
    /// matching place.
    /// </summary>
    public void SetData(Row row) => row.Cells()
        .To(ref Kind).To(ref Tier).To(ref Name).To(ref NameKo).To(ref Torpedo_Type).To(ref Torpedo_GunpowerToShip)
        .To(ref Torpedo_GunpowerToTroop).To(ref Torpedo_Cannon_Cnt).To(ref TorpedoBread).To(ref TorpedoWood)
        .To(ref TorpedoIron).To(ref TorpedoSilver).To(ref TorpedoItemKind).To(ref TorpedoItemCount).To(ref TorpedoTime)
        .To(ref Torpedo_Unlock_BuildingLevel);
}
