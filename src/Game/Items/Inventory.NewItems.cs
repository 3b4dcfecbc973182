namespace GaleHarbour;

// Marks on what the player has not looked at. An equipment's mark carries its id.
public sealed partial class Inventory
{
    public readonly record struct NewItem(int kind, bool bHad);

    readonly List<NewItem> _newItems = [], _newEquips = [], _newMaterials = [];

    /// <summary>Of items, equipment and materials.</summary>
    public int[] NewCounts => [_newItems.Count, _newEquips.Count, _newMaterials.Count];
    public int NewItemCount() => _newItems.Count + _newEquips.Count + _newMaterials.Count;
    public bool IsNewItem(int kind) => Has(_newItems, kind) && GetItemKindNum(kind) > 0;
    public bool IsNewMaterial(int kind) => Has(_newMaterials, kind) && GetItemKindNum(kind) > 0;
    public bool IsNewEquip(int kind) => Has(_newEquips, kind);

    // The server's whole lists
    public void SetNewItemKinds(IEnumerable<NewItem> marks) => Replace(_newItems, marks);
    public void SetNewEquipKinds(IEnumerable<NewItem> marks) => Replace(_newEquips, marks);
    public void SetNewMaterialKinds(IEnumerable<NewItem> marks) => Replace(_newMaterials, marks);

    // More of them; a mark takes the place of one of the same kind.
    public void AddNewItemKind(IEnumerable<NewItem> marks) => Merge(_newItems, marks);
    public void AddNewEquipKind(IEnumerable<NewItem> marks) => Merge(_newEquips, marks);
    public void AddNewMaterialKind(IEnumerable<NewItem> marks) => Merge(_newMaterials, marks);

    public void RemoveNewItemKind(int kind) => Unmark(_newItems, kind);
    public void RemoveNewEquipKind(int kind) => Unmark(_newEquips, kind);
    public void RemoveNewMaterialKind(int kind) => Unmark(_newMaterials, kind);

    /// <summary>Marks a kind, or a piece of equipment by its number.</summary>
    public void MarkNew(int kind)
    {
        if (MarksOf(kind) is { } marks) Merge(marks, [new(kind, true)]);
    }

    /// <summary>A piece that was sold meanwhile still has its mark.</summary>
    public void UnmarkNew(int kind) => Unmark(IsNewEquip(kind) ? _newEquips : MarksOf(kind), kind);

    /// <summary>Sets a count and marks the kind as new.</summary>
    public void set_item_update_newitem(int itemKind, long itemCount)
    {
        var mark = new NewItem(itemKind, GetItem(itemKind) != null);
        SetItemNum(ItemTrace.NewItem, itemKind, itemCount);
        if (MarksOf(itemKind) is { } marks) Merge(marks, [mark]);
    }

    // The server forgets the marks, and its answer removes them here.
    public void ReqRemoveNewItem(int kind) => SEND_SERVER_DELETE_NEWITEM_REQ([kind]);
    public void ReqRemoveNewItem() => RequestRemoval(_newItems);
    public void ReqRemoveNewEquip() => RequestRemoval(_newEquips);
    public void ReqRemoveNewMaterial() => RequestRemoval(_newMaterials);
    public void ReqRemoveAllNewItem() => RequestRemoval([.. _newItems, .. _newEquips, .. _newMaterials]);

    public void SEND_SERVER_DELETE_NEWITEM_REQ(int[] kinds)
    {
        if (kinds.Length == 0) return;
        SendBytes(b => b.GS_NEWITEM_DELETE_REQ(ItemKind: kinds));
    }

    /// <summary>Where the marks of a kind belong; treasures and unknown kinds get none.</summary>
    List<NewItem>? MarksOf(int kind)
    {
        if (GetEquipment(kind) != null) return _newEquips;
        return (eITEM_TYPE?)TableItemInfo.Instance.Get(kind)?.itemType switch
        {
            null or eITEM_TYPE.ITEM_TYPE_TREASUREITEM or eITEM_TYPE.ITEM_TYPE_TREASURE => null,
            eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL or eITEM_TYPE.ITEM_TYPE_SHIPMATE_GIFT => _newMaterials,
            _ => _newItems,
        };
    }

    void RequestRemoval(List<NewItem> marks) => SEND_SERVER_DELETE_NEWITEM_REQ([.. marks.Select(mark => mark.kind)]);

    static bool Has(List<NewItem> marks, int kind) => marks.Exists(mark => mark.kind == kind);

    static void Unmark(List<NewItem>? marks, int kind)
    {
        if (marks?.RemoveAll(mark => mark.kind == kind) > 0) Changed();
    }

    static void Replace(List<NewItem> marks, IEnumerable<NewItem> all)
    {
        marks.Clear();
        marks.AddRange(all);
        Changed();
    }

    static void Merge(List<NewItem> marks, IEnumerable<NewItem> more)
    {
        foreach (var mark in more)
            if (marks.FindIndex(old => old.kind == mark.kind) is var at and >= 0) marks[at] = mark;
            else marks.Add(mark);
        Changed();
    }
}
