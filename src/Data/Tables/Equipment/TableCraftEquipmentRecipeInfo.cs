namespace GaleHarbour;

/// <summary>How equipment is made, with the base material of every material group.</summary>
public sealed class TableCraftEquipmentRecipeInfo : KeyTable<TableCraftEquipmentRecipeInfo, int, NrCraftEquipmentRecipeInfo>
{
    TableCraftEquipmentRecipeInfo() : base(row => row._ceKind, Duplicates.Replace) { }

    const int FirstMaterial = 51101, MaterialsOfType = 100;

    readonly Dictionary<int, List<NrCraftEquipmentRecipeInfo>> _sets = [];

    /// <summary>The item kind of each group's base material; groups count from 1.</summary>
    public List<int> rcpBaseKindList { get; } = [];

    public override void Clear()
    {
        base.Clear();
        _sets.Clear();
        rcpBaseKindList.Clear();
    }

    public override void Add(NrCraftEquipmentRecipeInfo row)
    {
        base.Add(row);
        if (!_sets.TryGetValue(row._setKind, out var set)) _sets[row._setKind] = set = [];
        set.Add(row);
    }

    public List<NrCraftEquipmentRecipeInfo>? GetSetList(int setId) => _sets.GetValueOrDefault(setId);

    /// <summary>Numbers the base materials of all six equipment types through, once the items are loaded.</summary>
    public void InitRecipeGroupTable(bool force)
    {
        if (!force && rcpBaseKindList.Count > 0) return;
        rcpBaseKindList.Clear();
        rcpBaseKindList.Add(0);
        for (var type = CRAFT_EQUIPMENTTYPE_HEAD; type <= CRAFT_EQUIPMENTTYPE_MAX; type++)
            for (var i = 0; i < MaterialsOfType - 1
                && TableItemInfo.Instance.Get(FirstMaterial + MaterialsOfType * (type - 1) + i) is { } item; i++)
            {
                if (item.itemvalue1 != rcpBaseKindList.Count)
                {
                    NDebug.LogError("Can not generate equipment recipe table. EquiType {0}, idx {1} need but {2}", type, i + 1,
                        item.itemvalue1);
                    return;
                }
                rcpBaseKindList.Add(item.itemKind);
            }
    }
}
