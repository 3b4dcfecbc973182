namespace GaleHarbour;

// Equipment, its presets and its buffs.
public sealed partial class Inventory
{
    public enum EQUIPMENT_STATE { UNEQUIP, EQUIP, CRAFTED, DISASSEMBLING }

    /// <summary>The piece that was just made and not yet taken.</summary>
    public EQUIPMENT_INFO? CraftedSomthing { get; set; }
    public EQUIPMENT_INFO? DisassemblingEquipment { get; set; }
    public EQUIPMENT_INFO? CraftedEquipInfo;
    public bool ShowEquipObtentionDlg;
    public int LastCraftEquipmentKind;

    public bool SetEquipment(EQUIPMENT_INFO record) => Pending.Value<bool>();
    public EQUIPMENT_INFO? GetEquipment(long id) => Pending.Value<EQUIPMENT_INFO>();
    public bool DeleteEquipment(long id) => Pending.Value<bool>();
    public bool SetEquipmentState(EQUIPMENT_INFO record, EQUIPMENT_STATE state) => Pending.Value<bool>();
    public List<EQUIPMENT_INFO> GetEquipments() => Pending.Value<List<EQUIPMENT_INFO>>([]);
    public List<EQUIPMENT_INFO> GetEquipmentsExceptDisassemble() => Pending.Value<List<EQUIPMENT_INFO>>([]);
    public void EquipmentClear() => Pending.Do();

    public void SetEquipPreset(EQUIPMENT_INFO record, byte presetNum) => Pending.Do();
    public List<long>? GetEquipPresetList(byte presetNum) => Pending.Value<List<long>>();
    public Dictionary<byte, List<long>> GetAllEquipPresetList() => Pending.Value<Dictionary<byte, List<long>>>([]);
    public void UnEquipAllEquipment(bool isPresetNumReset) => Pending.Do();

    /// <summary>The lowest tier and the set when a full set is worn, or when a preset makes one.</summary>
    public bool GetEquipSetInfo(out int tier, out int setKind)
    {
        (tier, setKind) = (0, 0);
        return Pending.Value<bool>();
    }

    public bool GetEquipSetInfo_Preset(byte presetNum, out int tier, out int setKind)
    {
        (tier, setKind) = (0, 0);
        return Pending.Value<bool>();
    }

    public int CntAllEquips() => Pending.Value<int>();
    public int MinimumEquipTier() => Pending.Value(1000);

    public bool SetEquipmentsDistribute(EQUIPMENT_DISTRIBUTE_INFO record) => Pending.Value<bool>();
    public EQUIPMENT_DISTRIBUTE_INFO? GetEquipmentsDistribute(long id) => Pending.Value<EQUIPMENT_DISTRIBUTE_INFO>();
    public bool DeleteEquipmentsDistribute(long id) => Pending.Value<bool>();
    public void ClearEquipmentDistribute() => Pending.Do();

    /// <summary>The player's buffs, to which items and equipment add theirs.</summary>
    public void Init(BuffController buffs) => Pending.Do();
    public void SetItemActiveBuffData(int itemKind, int buffLevel) => Pending.Do();
    public void DeleteItemActiveBuffData(int itemKind) => Pending.Do();
    public void SetEquipmentBuffData(EQUIPMENT_INFO record) => Pending.Do();
    public void UpdateEquipmentGrowBuffData(EQUIPMENT_INFO record) => Pending.Do();
    public void DeleteEquipmentBuffData(EQUIPMENT_INFO record) => Pending.Do();
    public int CalcSetTierBonusBuff() => Pending.Value(-1);
}
