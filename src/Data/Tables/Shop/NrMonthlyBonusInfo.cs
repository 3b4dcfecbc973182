namespace GaleHarbour;

/// <summary>A product that pays out day by day.</summary>
public sealed class NrMonthlyBonusInfo : ISetRow
{
    public int Monthly_Kind, Monthly_Group, Price_Type, Item_Price, Monthly_ViewFlag;
    public List<Item> DirectGiveItems = [], DirectUseItems = [];
    /// <summary>The rewards of the days, in order.</summary>
    public readonly List<MonthlyRewardItem> MonthlyRewardItems = [];
    [TextKey] public string Product_Title = "";
    public string Item_Icon = "", Item_Icon_Atlas = "";
    public int Product_ITem_Vol, Product_Discount;
    [TextKey] public string Product_desc = "", Product_desc_more = "", UI_Title = "";
    [TextKey] public string Product_desc_Info_AOS = "", Product_desc_Info_IOS = "";
    [TextKey] public string Product_desc_Info_GAMEROOM = "";
    public int Monthly_Type;

    public int TotalDay => MonthlyRewardItems.Count;

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref Monthly_Kind).To(ref Monthly_Group).To(ref Price_Type).To(ref Item_Price).Skip(5)
            .To(ref Monthly_ViewFlag)
            .To(ref DirectGiveItems);
        for (var day = 0; day < 30; day++)
        {
            List<Item> items = [];
            cells = cells.To(ref items);
            if (items.Count > 0) MonthlyRewardItems.Add(new(items));
        }
        cells.To(ref Product_Title).To(ref Item_Icon).To(ref Item_Icon_Atlas).To(ref Product_ITem_Vol).To(ref Product_Discount)
            .To(ref Product_desc).To(ref Product_desc_more).Skip(3).To(ref UI_Title).Skip(4).To(ref DirectUseItems).Skip()
            .To(ref Product_desc_Info_AOS).To(ref Product_desc_Info_IOS).To(ref Product_desc_Info_GAMEROOM).To(ref Monthly_Type);
    }
}
