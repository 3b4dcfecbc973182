namespace GaleHarbour;

/// <summary>A kind of buff in the buff bar of the port, with the items that give it.</summary>
public sealed class NrCityBuffInfo : ISetRow
{
    public int City_Buff_Kind;
    public string City_Buff_Icon = "", City_Buff_Atlas = "";
    [TextKey] public string City_Buff_Name = "", City_Buff_Comment = "", City_Buff_Tip = "";
    /// <summary>The items that give this buff, and at the same places how each is bought.</summary>
    [Refers<TableItemInfo>] public List<int> City_Buff_Position = [];
    public List<int> City_Buff_BuyType = [];
    public int City_Buff_Tab;

    public void SetData(Row row)
    {
        List<KeyValuePair<int, int>> items = [];
        row.Cells().To(ref City_Buff_Kind).To(ref City_Buff_Icon).To(ref City_Buff_Atlas).To(ref City_Buff_Name).To(ref City_Buff_Comment)
            .To(ref City_Buff_Tip).Pairs(ref items, KeyValuePair.Create).To(ref City_Buff_Tab);
        City_Buff_Position = [.. items.Select(item => item.Key)];
        City_Buff_BuyType = [.. items.Select(item => item.Value)];
    }
}
