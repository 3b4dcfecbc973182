/*
 * Reads one set of equipment from a row: the plain columns first, then a list of buff ids for each
 * tier.
 */
namespace GaleHarbour;

/// <summary>A set of equipment and the buffs that it gives by tier.</summary>
public sealed class NrCraftEquipmentSetInfo : ISetRow
{
    public int _setKind;
    public short setType;
    public string atlasName = "", setIconName = "";
    public int level;
    [TextKey] public string setName = "", setInstruction = "";
    /// <summary>Buff ids by tier.</summary>
    [Refers<TableBuffElemInfo>] public List<uint>[] buffsPerTier = [];

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref _setKind).To(ref setType).To(ref atlasName).To(ref setIconName).To(ref level).To(ref setName)
            .To(ref setInstruction);

        // Tiers below the first have no column and get an empty list, so that the index is the
        // tier itself. With 3 as first and 5 as last tier, entries 0 to 2 are empty and three
        // columns fill 3 to 5. The constants must be loaded before.
        var first = TableConstData.Instance.CONST_CRAFT_EQUIPMENT_BUFF_TIER_MIN;
        buffsPerTier = new List<uint>[TableConstData.Instance.CONST_CRAFT_EQUIPMENT_BUFF_TIER_MAX + 1];
        for (var tier = 0; tier < buffsPerTier.Length; tier++)
            if (tier < first) buffsPerTier[tier] = [];
            else cells = cells.To(ref buffsPerTier[tier], Bad.Skips);
    }
}
