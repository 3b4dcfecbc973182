using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>A spot of the weapon place that shows one of the player's munitions. The spots of a kind fill up one after the other.</summary>
public sealed class TerritoryWarItemEmptyDummy : Component
{
    static readonly PerWorld<List<TerritoryWarItemEmptyDummy>> _warItemList = new(() => []);

    /// <summary>Pikes, swords, muskets or cannons.</summary>
    public eITEM_USE_TYPE itemUseType { get; private set; }
    public long ItemCount { get; private set; }

    Node? _warItemObject;
    int RecycleKind => KindId.GetKindValue(KIND_OBJ.T_WeaponCradle_01 + (int)(itemUseType - eITEM_USE_TYPE.FORGE_PIKE));

    /// <summary>Makes the spots of the port's scene such places.</summary>
    public static void Mark(Node port)
    {
        for (var kind = 0; kind < 4; kind++)
            for (var i = 1; port.Find($"Soldier_{kind + 1}_{i}") is { } spot; i++)
            {
                if (spot.Get<TerritoryWarItemEmptyDummy>() != null) continue;
                var place = spot.Add<TerritoryWarItemEmptyDummy>();
                place.itemUseType = eITEM_USE_TYPE.FORGE_PIKE + kind;
                _warItemList.Value.Add(place);
            }
    }

    public static bool IsWarItem(int itemKind) =>
        TableItemInfo.Instance.Get(itemKind) is { itemType: (int)eITEM_TYPE.ITEM_TYPE_MUNITION,
            itemUseType: >= (int)eITEM_USE_TYPE.FORGE_PIKE and <= (int)eITEM_USE_TYPE.FORGE_CANNON };

    /// <summary>Shows what lies in the player's bag.</summary>
    public static void UpdateWarItem()
    {
        foreach (var place in _warItemList.Value) place.ItemCount = 0;
        foreach (var item in Inventory.Instance.GetAllItem()) AppendItem(item.kind, item.num);
        foreach (var place in _warItemList.Value) place.UpdateWarItemObject();
    }

    /// <summary>What finds no room is not shown.</summary>
    public static void AppendItem(int itemKind, long count)
    {
        if (count <= 0 || !IsWarItem(itemKind)) return;
        var (use, room) =
            ((eITEM_USE_TYPE)TableItemInfo.Instance.Get(itemKind)!.itemUseType, TableConstData.Instance.CONST_TROOPS_MAX_UNIT_COUNT);
        foreach (var place in _warItemList.Value)
        {
            if (place.itemUseType != use || !Ok(place)) continue;
            var more = Math.Min(count, room - place.ItemCount);
            place.ItemCount += more;
            count -= more;
            place.UpdateWarItemObject();
        }
    }

    void UpdateWarItemObject()
    {
        if (ItemCount > 0 == Ok(_warItemObject)) return;
        if (ItemCount > 0)
        {
            if ((_warItemObject = RecycleManager.Instance.AcquireInstance(RecycleKind)) is not { } arms) return;
            arms.SetParent(Node, keepWorld: false);
            (arms.LocalPos, arms.On) = (default, true);
            arms.SetLayerDeep(Node.Layer);
        }
        else
        {
            RecycleManager.Instance.ReleaseInstance(RecycleKind, _warItemObject);
            _warItemObject = null;
        }
    }

    protected override void Destroyed() => _warItemList.Value.Remove(this);
}
