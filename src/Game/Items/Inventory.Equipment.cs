namespace GaleHarbour;

// Equipment and its presets. Each piece knows its preset; the lists of a preset follow from that.
public sealed partial class Inventory
{
    public enum EQUIPMENT_STATE { UNEQUIP, EQUIP, CRAFTED, DISASSEMBLING }

    readonly List<EQUIPMENT_INFO> _equipments = [];
    readonly List<EQUIPMENT_DISTRIBUTE_INFO> _distributes = [];

    /// <summary>The piece that was just made and not yet taken.</summary>
    public EQUIPMENT_INFO? CraftedSomthing { get; set; }
    public EQUIPMENT_INFO? DisassemblingEquipment { get; set; }
    /// <summary>The piece that was taken last, until the player has been shown it.</summary>
    public EQUIPMENT_INFO? CraftedEquipInfo;
    public bool ShowEquipObtentionDlg;
    public int LastCraftEquipmentKind;

    /// <summary>Takes what was made out of the workshop; the server's answer shows it. False when nothing waits there.</summary>
    public bool TakeCrafted()
    {
        if (CraftedSomthing is not { _id: var piece }) return false;
        SendBytes(b => b.GS_EQUIPMENT_STATE_UPDATE_REQ(piece));
        return true;
    }

    /// <summary>Stores a piece by its state; false when it is new in the list.</summary>
    public bool SetEquipment(EQUIPMENT_INFO record)
    {
        PublicMethod.SetOf(record);
        Changed();
        switch ((EQUIPMENT_STATE)record._state)
        {
            case EQUIPMENT_STATE.DISASSEMBLING: DisassemblingEquipment = record; return true;
            case EQUIPMENT_STATE.CRAFTED:
                CraftedSomthing = record;
                if (TutorialManager.Instance.HasClearTutorial(73)) TutorialManager.Instance.OnNewTutorial(74);   // how to take it
                return true;
        }
        if (_equipments.Find(piece => piece._id == record._id) is { } held)
        {
            held.Set(record);
            return true;
        }
        _equipments.Add(record);
        return false;
    }

    public EQUIPMENT_INFO? GetEquipment(long id) =>
        id == 0 ? null : CraftedSomthing?._id == id ? CraftedSomthing : DisassemblingEquipment?._id == id ? DisassemblingEquipment
            : _equipments.Find(piece => piece._id == id);

    /// <summary>False when the list did not hold it.</summary>
    public bool DeleteEquipment(long id)
    {
        if (CraftedSomthing?._id == id) CraftedSomthing = null;
        if (DisassemblingEquipment?._id == id) DisassemblingEquipment = null;
        Changed();
        return _equipments.RemoveAll(piece => piece._id == id) > 0;
    }

    public void SetEquipmentState(EQUIPMENT_INFO record, EQUIPMENT_STATE state)
    {
        var taken = record._state == (byte)EQUIPMENT_STATE.CRAFTED;
        record._state = (byte)state;
        Changed();
        if (taken)
        {
            CraftedSomthing = null;
            SetEquipment(record);
        }
        else if (state == EQUIPMENT_STATE.DISASSEMBLING) DisassemblingEquipment = record;
    }

    public List<EQUIPMENT_INFO> GetEquipments() => _equipments;

    /// <summary>What can be worn and is not being taken apart.</summary>
    public List<EQUIPMENT_INFO> GetEquipmentsExceptDisassemble() => _equipments.FindAll(IsWearable);
    public bool HasEquipableEquipment(int slotType, byte presetNum) =>
        _equipments.Exists(piece => piece._type == slotType && IsWearable(piece)
            && (piece._presetNum == 0 || piece._presetNum == presetNum));
    public static bool IsGrowableEquipment(EQUIPMENT_INFO? record) =>
        record is { _id: > 0 } && TableEquipmentGrowInfo.Instance.Get(record._kind) != null;
    static bool IsWearable(EQUIPMENT_INFO piece) => piece._type != 0 && piece._state != (byte)EQUIPMENT_STATE.DISASSEMBLING;

    public void EquipmentClear()
    {
        _equipments.Clear();
        (CraftedSomthing, DisassemblingEquipment) = (null, null);
        foreach (var table in _equipmentTables) _buffs?.DeleteAllBuffsIn((int)table);
        Changed();
    }

    // Presets
    public void SetEquipPreset(EQUIPMENT_INFO record, byte presetNum)
    {
        record._presetNum = presetNum;
        Changed();
    }

    public List<long>? GetEquipPresetList(byte presetNum) => GetAllEquipPresetList().GetValueOrDefault(presetNum);
    public Dictionary<byte, List<long>> GetAllEquipPresetList() =>
        _equipments.Where(piece => piece._presetNum != 0).GroupBy(piece => piece._presetNum).ToDictionary(preset => preset.Key,
            preset => preset.Select(piece => piece._id).ToList());

    public void UnEquipAllEquipment(bool isPresetNumReset)
    {
        foreach (var piece in Worn)
        {
            piece._state = (byte)EQUIPMENT_STATE.UNEQUIP;
            if (isPresetNumReset) piece._presetNum = 0;
            DeleteEquipmentBuffData(piece);
        }
        Changed();
    }

    // What is worn
    IEnumerable<EQUIPMENT_INFO> Worn => _equipments.Where(piece => piece._state == (byte)EQUIPMENT_STATE.EQUIP);

    public int CntAllEquips() => Worn.Count();
    public int MinimumEquipTier() => Worn.Select(piece => (int)piece._grade).DefaultIfEmpty(1000).Min();
    public bool IsEquipSameLevel() => Worn.Select(piece => piece.GetLevel()).Distinct().Count() <= 1;
    public bool IsEquipSameSet() => Worn.Select(piece => piece._setKind).Distinct().Count() <= 1;

    /// <summary>The lowest tier and its set when a full set is worn, or when a preset makes one.</summary>
    public bool GetEquipSetInfo(out int tier, out int setKind) => IsFullSet(Worn, out tier, out setKind);
    public bool GetEquipSetInfo_Preset(byte presetNum, out int tier, out int setKind) =>
        IsFullSet(presetNum == 0 ? [] : _equipments.Where(piece => piece._presetNum == presetNum), out tier, out setKind);
    static bool IsFullSet(IEnumerable<EQUIPMENT_INFO> pieces, out int tier, out int setKind) =>
        EquipmentBuffs.IsFullSet(pieces.Select(piece => ((int)piece._setKind, (int)piece._grade)), out setKind, out tier);

    /// <summary>The best first, the pieces of a set together.</summary>
    public static void SortListByInventoryUIRule(List<EQUIPMENT_INFO> list)
    {
        EQUIPMENT_INFO[] sorted =
        [
            .. list.OrderByDescending(piece => piece.GetLevel()).ThenByDescending(piece => piece._setKind).ThenBy(piece => piece._type)
                .ThenByDescending(piece => piece._grade).ThenByDescending(piece => piece.GetTotalGrowPoint()).ThenBy(piece => piece._id),
        ];
        list.Clear();
        list.AddRange(sorted);
    }

    // Growth that the server has dealt out anew, until the player takes or refuses it
    public void SetEquipmentsDistribute(EQUIPMENT_DISTRIBUTE_INFO record)
    {
        DeleteEquipmentsDistribute(record.EquipID);
        _distributes.Add(record);
    }

    public EQUIPMENT_DISTRIBUTE_INFO? GetEquipmentsDistribute(long id) => _distributes.Find(record => record.EquipID == id);
    public bool DeleteEquipmentsDistribute(long id) => _distributes.RemoveAll(record => record.EquipID == id) > 0;
    public void ClearEquipmentDistribute() => _distributes.Clear();
}
