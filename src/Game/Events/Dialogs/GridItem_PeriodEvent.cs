namespace GaleHarbour;

/// <summary>An exchange: what is given, what one gets, and how often that still goes.</summary>
public sealed class GridItem_PeriodEvent : Row<NrPeriodEventItemInfo>
{
    public enum Components
    {
        Button_Give1, Button_Give2, Button_Give3, Sprite_Give1, Sprite_Give2, Sprite_Give3, Label_Give1, Label_Give2, Label_Give3,
        Sprite_Dark1, Sprite_Dark2, Sprite_Dark3, Label_Size1, Label_Size2, Label_Size3, Sprite_Dark, Label_Size,
        Button_Get, Sprite_Get, Label_Get, Button_Trade, Label_Trade,
    }

    const int Most = 3, OnceADay = 2, Counters = 200;

    List<RewardItem> Given => [.. Record.eventValue.SelectMany(list => list)];
    int Left => Record.eventTradeCount - User.Instance.GetUserLimitCount(Record.combinationKind + Counters);
    bool IsLimited => Record.eventTradeCount > 0;

    public override void BindControls() => BindControl<Components>();

    protected override void BindEvents()
    {
        for (var i = 0; i < Most; i++)
        {
            var slot = i;
            BindButton(Components.Button_Give1 + i, () => Tell(Given.ElementAtOrDefault(slot)));
        }
        BindButton(Components.Button_Get, () => Tell(Record.eventRewards.FirstOrDefault()));
        BindButton(Components.Button_Trade, () =>
        {
            var gains = Record.eventRewards;
            Ask(b => b.GS_PERIODEVENT_REWARD_REQ(Record.combinationKind), _ => PublicUIMethod.ShowGetItemPackageDlg([.. gains.Select(gain =>
                gain.itemKind)],
                [.. gains.Select(gain => gain.itemCnt)], 0, eOPEN_PACKAGE_EFFECT_TYPE.NORMAL));
        });
    }

    void ShowSize(NrItemDataInfo item, Components label, Components back) =>
        PublicUIMethod.UpdateItemGrade(item.itemKind, null, FindControl<Label>(label), FindControl<Sprite>(back));

    static void Tell(RewardItem item)
    {
        if (TableItemInfo.Instance.Get(item.itemKind) is { } row) PublicUIMethod.ShowItemDetails(row, item.itemCnt);
    }

    protected override void Show(NrPeriodEventItemInfo offer)
    {
        var (given, bag) = (Given, Inventory.Instance);
        for (var i = 0; i < Most; i++)
        {
            SetActive(Components.Button_Give1 + i, i < given.Count);
            if (i >= given.Count || TableItemInfo.Instance.Get(given[i].itemKind) is not { } row) continue;
            var held = bag.GetItemKindNum(given[i].itemKind);
            SetSprite(Components.Sprite_Give1 + i, row.atlasName, row.itemIcon);
            ShowSize(row, Components.Label_Size1 + i, Components.Sprite_Dark1 + i);
            SetText(Components.Label_Give1 + i, $"{PublicUIMethod.GetUnitizedString(held)}/{given[i].itemCnt}");
            SetTextColor(Components.Label_Give1 + i, held >= given[i].itemCnt ? Theme.Good : Theme.Bad);
        }
        if (offer.eventRewards is [var gain, ..] && TableItemInfo.Instance.Get(gain.itemKind) is { } item)
        {
            SetSprite(Components.Sprite_Get, item.atlasName, item.itemIcon);
            ShowSize(item, Components.Label_Size, Components.Sprite_Dark);
            SetText(Components.Label_Get, $"x{gain.itemCnt}");
        }
        SetText(Components.Label_Trade, !IsLimited ? Text("UI_EVENT_TRADE_UNLIMIT") : Left <= 0 ? Text("UI_EVENT_TRADE_BUTTON_CLEAR")
            : string.Format(Text(offer.eventTradeType == OnceADay ? "UI_EVENT_TRADE_DAILY" : "UI_EVENT_TRADE_BUTTON"), Left));
        Grey(Components.Button_Trade, IsLimited && Left <= 0 || !given.TrueForAll(each => bag.IsItemEnough(each.itemKind, each.itemCnt)));
    }
}
