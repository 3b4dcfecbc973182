namespace GaleHarbour;

/// <summary>What lies in a mail, or lay there; or what a fight has brought.</summary>
public sealed class MailGifts : UICom_Parent
{
    public enum Components
    {
        Label_Function_00,
        Gift_0, Gift_1, Gift_2, Gift_3, Gift_4, Gift_5, Gift_6, Gift_7, Gift_8, Gift_9,
        Sprite_Grade_0, Sprite_Grade_1, Sprite_Grade_2, Sprite_Grade_3, Sprite_Grade_4, Sprite_Grade_5, Sprite_Grade_6, Sprite_Grade_7,
            Sprite_Grade_8, Sprite_Grade_9,
        Sprite_Item_0, Sprite_Item_1, Sprite_Item_2, Sprite_Item_3, Sprite_Item_4, Sprite_Item_5, Sprite_Item_6, Sprite_Item_7,
            Sprite_Item_8, Sprite_Item_9,
        Volume_0, Volume_1, Volume_2, Volume_3, Volume_4, Volume_5, Volume_6, Volume_7, Volume_8, Volume_9,
        Label_Volume_0, Label_Volume_1, Label_Volume_2, Label_Volume_3, Label_Volume_4, Label_Volume_5, Label_Volume_6, Label_Volume_7,
            Label_Volume_8, Label_Volume_9,
        Sprite_Taken_0, Sprite_Taken_1, Sprite_Taken_2, Sprite_Taken_3, Sprite_Taken_4, Sprite_Taken_5, Sprite_Taken_6, Sprite_Taken_7,
            Sprite_Taken_8, Sprite_Taken_9,
        Label_Item_Number_0, Label_Item_Number_1, Label_Item_Number_2, Label_Item_Number_3, Label_Item_Number_4, Label_Item_Number_5,
            Label_Item_Number_6, Label_Item_Number_7, Label_Item_Number_8, Label_Item_Number_9,
        Label_Item_Name_0, Label_Item_Name_1, Label_Item_Name_2, Label_Item_Name_3, Label_Item_Name_4, Label_Item_Name_5,
            Label_Item_Name_6, Label_Item_Name_7, Label_Item_Name_8, Label_Item_Name_9,
    }

    const int Slots = 10;

    public void Show(IReadOnlyList<ITEM_INFO> items, bool isTaken = false, string caption = "")
    {
        SetActive(Components.Label_Function_00, caption != "");
        SetText(Components.Label_Function_00, caption);
        (NrItemDataInfo Item, int Count)[] known = [.. from thing in items where TableItemInfo.Instance.Get(thing.ItemKind) != null
                                                      select (TableItemInfo.Instance.Get(thing.ItemKind)!, thing.ItemNum)];
        for (var i = 0; i < Slots; i++)
        {
            SetActive(Components.Gift_0 + i, i < known.Length);
            if (i >= known.Length) continue;
            var (item, count) = known[i];
            SetSprite(Components.Sprite_Item_0 + i, item.atlasName, item.itemIcon);
            SetText(Components.Label_Item_Name_0 + i, PublicUIMethod.AddGradeToCraftMaterialName(item.itemKind));
            SetText(Components.Label_Item_Number_0 + i, count, true);
            PublicUIMethod.UpdateItemGrade(item.itemKind, null, FindControl<Label>(Components.Label_Volume_0 + i),
                FindControl<Sprite>(Components.Volume_0 + i));
            SetSpriteColor(Components.Sprite_Grade_0 + i, item.grade > 1 ? PublicUIMethod.GetEquipmentGradeColor(item.grade) : Color.White);
            SetActive(Components.Sprite_Taken_0 + i, isTaken);
        }
    }
}
