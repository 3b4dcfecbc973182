namespace GaleHarbour;

/// <summary>Every kind of item.</summary>
public sealed class TableItemInfo : KeyTable<TableItemInfo, int, NrItemDataInfo>, ITableRtPatch
{
    TableItemInfo() : base(row => row.itemKind, Duplicates.KeepFirst, "Item Same Key!!!!!!!!!!!!!! {0}") { }

    /// <summary>A patched row takes the place of the old one.</summary>
    public void Update(ISetRow data)
    {
        if (data is NrItemDataInfo row) Rows[row.itemKind] = row;
        else NDebug.LogError("NrItemDataInfo cast error!");
    }

    /// <summary>Items that come in tiers stand one after another, one kind for each tier.</summary>
    public NrItemDataInfo? Get(int Basekind, int tier)
    {
        for (var kind = Basekind; kind < Basekind + TableConstData.Instance.CONST_ITEMINFO_MAX_SEARCH_COUNT && Get(kind) is { } row; kind++)
            if (row.itemvalue7 == tier) return row;
        return null;
    }

    public NrItemDataInfo? GetFromBuffStatKind(int statkind) => First(row => row.itemvalue1 == statkind);

    public NrItemDataInfo? GetFromCraftMaterialKind(int materialKind) =>
        First(row => row.itemType == (int)eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL && row.itemvalue1 == materialKind);

    public NrItemDataInfo? GetFromItemType(eITEM_TYPE type) => First(row => row.itemType == (int)type);

    public NrItemDataInfo? GetFromTypeAndUseType(eITEM_TYPE type, int itemUseType) =>
        First(row => row.itemType == (int)type && row.itemUseType == itemUseType);

    public NrItemDataInfo? GetFromItemTicketType(eTICKET_TYPE type) =>
        First(row => row.itemType == (int)eITEM_TYPE.ITEM_TYPE_TICKET && row.GetTicketType() == type);

    NrItemDataInfo? First(Func<NrItemDataInfo, bool> fits) => Rows.Values.FirstOrDefault(fits);

    public bool GetBuffElems(int kind, List<NrBuffElemInfo> buffElems) =>
        Get(kind) is { itemType: (int)eITEM_TYPE.ITEM_TYPE_BUFF } row && row.CopyTo(buffElems);

    /// <summary>The item that stands for a sum: the last one of its group whose amount the sum reaches.</summary>
    public int GetItemByAddingTypeAndLimitValue(int AddingType, long value) =>
        Rows.Values.LastOrDefault(row => row.itemAddingType == AddingType && row.itemvalue2 <= value)?.itemKind ?? 0;

    public string GetTypicalName(int AddingType) => First(row => row.itemAddingType == AddingType)?.typical_name ?? "";

    public string InserLineFeed(string naiveString) => naiveString.Replace(':', '\n') + "\n";
}
