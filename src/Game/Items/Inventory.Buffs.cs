using static GaleHarbour.eBUFF_CONTENTS_TYPE;

namespace GaleHarbour;

// What items and equipment add to the player's buffs. Each keeps its own, so that exactly these go again.
public sealed partial class Inventory
{
    static readonly eBUFF_CONTENTS_TYPE[] _equipmentTables = [BUFF_ITEM_EQUIPMENT, BUFF_ITEM_EQUIPMENT_SET, BUFF_EQUIPMENT_GROWING];

    BuffController? _buffs;

    public void Init(BuffController buffs)
    {
        _buffs = buffs;
        foreach (var table in (ReadOnlySpan<eBUFF_CONTENTS_TYPE>)[.. _equipmentTables, BUFF_ITEM_PERIOD_CONSUMABLE, BUFF_SUBSCRIBER])
        {
            buffs.CreateTable((int)table);
            buffs.AttachToAffectedTable((int)table);
        }
    }

    /// <summary>Where the buffs of an item that works for a while belong.</summary>
    static eBUFF_CONTENTS_TYPE TableOf(NrItemDataInfo item) =>
        item.itemUseType == (int)eITEM_USE_TYPE.SUBSTRIPTION_BUFF ? BUFF_SUBSCRIBER : BUFF_ITEM_PERIOD_CONSUMABLE;

    /// <param name="buffLevel">Below 1: the item's own.</param>
    public void SetItemActiveBuffData(int itemKind, int buffLevel)
    {
        if (_buffs == null || TableItemInfo.Instance.Get(itemKind) is not { } item) return;
        _buffs.SetBuffsOf((int)TableOf(item), itemKind,
            TableBuffElemInfo.Instance.MakeBuffUnits(_buffs.ownerID, _buffs.ownerType, buffLevel < 1 ? item.EffectLevel : buffLevel,
                item.buffElems));
    }

    public void DeleteItemActiveBuffData(int itemKind)
    {
        if (TableItemInfo.Instance.Get(itemKind) is { } item) _buffs?.DeleteBuffsOf((int)TableOf(item), itemKind);
    }

    public void SetEquipmentBuffData(EQUIPMENT_INFO record)
    {
        _buffs?.SetBuffsOf((int)BUFF_ITEM_EQUIPMENT, record._id,
            EquipmentBuffs.OfOptions(_buffs.ownerID, _buffs.ownerType, record._optBuffKind, record._optValue, record._optPercentage));
        UpdateEquipmentGrowBuffData(record);
    }

    /// <summary>A piece can grow that nobody wears.</summary>
    public void UpdateEquipmentGrowBuffData(EQUIPMENT_INFO record) =>
        _buffs?.SetBuffsOf((int)BUFF_EQUIPMENT_GROWING, record._id, record._state != (byte)EQUIPMENT_STATE.EQUIP
            || record._optBuffKind[0] < 1 ? []
            : EquipmentBuffs.OfGrowth(_buffs.ownerID, _buffs.ownerType, record._kind, record._growingLv));

    public void DeleteEquipmentBuffData(EQUIPMENT_INFO record)
    {
        _buffs?.DeleteBuffsOf((int)BUFF_ITEM_EQUIPMENT, record._id);
        _buffs?.DeleteBuffsOf((int)BUFF_EQUIPMENT_GROWING, record._id);
    }

    /// <summary>Gives the bonus of the set that is worn now, and nothing of one worn before.</summary>
    public void CalcSetTierBonusBuff()
    {
        _buffs?.DeleteAllBuffsIn((int)BUFF_ITEM_EQUIPMENT_SET);
        if (GetEquipSetInfo(out var tier, out var set))
            _buffs?.AddBuffs((int)BUFF_ITEM_EQUIPMENT_SET, EquipmentBuffs.OfSet(_buffs.ownerID, _buffs.ownerType, set, tier));
    }
}
