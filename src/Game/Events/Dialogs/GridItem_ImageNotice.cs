namespace GaleHarbour;

/// <summary>A page of what is on today. An event tells what it is about, what it brings and how long it lasts.</summary>
public sealed class GridItem_ImageNotice : Row<SwipeBanner>
{
    public enum Components
    {
        ImageTexture, TotalEvent, Label_TechEvent, Label_ConnectDetails, BuffReward, Sprite_RewardItem, Label_RewardTitle,
        Label_ItemNumber, Label_LastTime, Button_Go, Label_Go,
    }

    protected override void BindEvents()
    {
        BindButton(Components.ImageTexture, Choose);
        BindButton(Components.Button_Go, Choose);
    }

    protected override void Show(SwipeBanner banner)
    {
        EventPicture.Show(GetControl<Picture>(Components.ImageTexture), banner.Picture, 0, banner.Address);
        SetText(Components.Label_Go, Text("UI_FESTIVAL_EVENT_SWIPE_BANNER_04"));
        CancelCall(Update_RemainTime);
        var data = banner.Event;
        SetActive(Components.TotalEvent, data != null);
        if (data == null) return;
        SetText(Components.Label_TechEvent, Text(data.TitleKey));
        SetText(Components.Label_ConnectDetails, TotalEventDlg.HelpOf(data));
        var reward = banner.Sub.Split(';') is [var kind, var count] && TableItemInfo.Instance.Get(PackageShopItem.Number(kind)) is { } item
            ? (Row: item, Count: PackageShopItem.Number(count)) : default;
        var saves = TotalEventDlg.GetUIType_CombineEvent(data.EventType) == eUITYPE_COMBINE_EVENT.TYPE_BANNER && data.EventValues.Count > 0;
        SetActive(Components.BuffReward, saves || reward.Row != null);
        if (saves)
        {
            var (off, what) = TotalEvent4Dlg.DiscountOf(data);
            SetSprite(Components.Sprite_RewardItem, data.IconImageName);
            SetText(Components.Label_RewardTitle, what);
            SetText(Components.Label_ItemNumber, off);
        }
        else if (reward.Row != null)
        {
            SetSprite(Components.Sprite_RewardItem, reward.Row.atlasName, reward.Row.itemIcon);
            SetText(Components.Label_RewardTitle, Text(TotalEventDlg.GetUIType_CombineEvent(data.EventType) switch
            {
                eUITYPE_COMBINE_EVENT.TYPE_RANKING => "UI_FESTIVAL_EVENT_SWIPE_BANNER_01",
                eUITYPE_COMBINE_EVENT.TYPE_PAYBACK => "UI_FESTIVAL_EVENT_SWIPE_BANNER_02",
                _ => "UI_FESTIVAL_EVENT_REWARD_02",
            }));
            SetText(Components.Label_ItemNumber, $"{Text(reward.Row.itemName)} × {reward.Count:N0}");
        }
        Node.Get<Cell>()?.Lay();
        Call(Update_RemainTime, 0, 1);
    }

    void Update_RemainTime()
    {
        if (Record.Event is { } data)
            SetText(Components.Label_LastTime, string.Format(Text("UI_EVENT_TIME_PROGRESSING"),
                PublicMethod.TimeToString(ServerClock.UtcLeft(data.EndTime))));
    }
}
