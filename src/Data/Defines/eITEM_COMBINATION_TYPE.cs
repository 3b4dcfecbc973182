namespace GaleHarbour;

/// <summary>How an item is combined into another.</summary>
public enum eITEM_COMBINATION_TYPE
{
    NONE, ITEM_COMBINATION, ITEM_SWAP,
}
