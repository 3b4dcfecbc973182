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

    const int Most = 3;

    /// <summary>The day on which the server was asked to begin anew.</summary>
    long _asked;

    List<RewardItem> Given => [.. Record.eventValue.SelectMany(list => list)];
    int Left => Record.eventTradeCount - User.Instance.Limits.GetUserLimitCount(Record.Counter);
    bool IsLimited => Record.eventTradeCount > 0;

    protected override void BindEvents()
    {
        for (var i = 0; i < Most; i++)
        {
            var slot = i;
            BindButton(Components.Button_Give1 + i, () => Tell(Given, slot, Most, "UI_EVENT_TRADE_WANTED"));
        }
        BindButton(Components.Button_Get, () => Tell(Record.eventRewards, 0, 1, "UI_SHOP_GET_ITEM_TITLE"));
        BindButton(Components.Button_Trade, () =>
        {
            var gains = Record.eventRewards;
            Ask(b => b.GS_PERIODEVENT_REWARD_REQ(Record.combinationKind), _ => PublicUIMethod.ShowGetItemPackageDlg([.. gains.Select(gain =>
                gain.itemKind)],
                [.. gains.Select(gain => gain.itemCnt)], 0, eOPEN_PACKAGE_EFFECT_TYPE.NORMAL));
            Node.GetAbove<UIForm>()?.MeanAnew();   // a double click trades once
        });
    }

    void ShowSize(NrItemDataInfo item, Components label, Components back) =>
        PublicUIMethod.UpdateItemGrade(item.itemKind, null, FindControl<Label>(label), FindControl<Sprite>(back));

    /// <summary>The last slot also stands for all that has no slot of its own.</summary>
    static bool StandsForMore(List<RewardItem> items, int slot, int slots) => slot == slots - 1 && items.Count > slots;

    static void Tell(List<RewardItem> items, int slot, int slots, string title)
    {
        if (!StandsForMore(items, slot, slots))
        {
            if (slot < items.Count && TableItemInfo.Instance.Get(items[slot].itemKind) is { } row)
                PublicUIMethod.ShowItemDetails(row, items[slot].itemCnt);
            return;
        }
        if (UIFormManager.Instance.GetUIForm<GetItemPackageDlg>() is not { } box) return;
        foreach (var item in items) box.AddItem(item.itemKind, item.itemCnt, force: true);
        box.SetTitle(Text(title));
        box.Open();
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
            var (more, enough) = (StandsForMore(given, i, Most), bag.IsItemEnough(given[i].itemKind, given[i].itemCnt));
            if (more) enough = given.Skip(i).All(each => bag.IsItemEnough(each.itemKind, each.itemCnt));
            SetText(Components.Label_Give1 + i, more ? $"+{given.Count - Most}"
                : $"{PublicUIMethod.GetUnitizedString(held)}/{given[i].itemCnt}");
            SetTextColor(Components.Label_Give1 + i, enough ? Theme.Good : Theme.Bad);
        }
        if (offer.eventRewards is [var gain, ..] && TableItemInfo.Instance.Get(gain.itemKind) is { } item)
        {
            SetSprite(Components.Sprite_Get, item.atlasName, item.itemIcon);
            ShowSize(item, Components.Label_Size, Components.Sprite_Dark);
            SetText(Components.Label_Get, offer.eventRewards.Count > 1 ? $"+{offer.eventRewards.Count - 1}" : $"x{gain.itemCnt}");
        }
        SetText(Components.Label_Trade, !IsLimited ? Text("UI_EVENT_TRADE_UNLIMIT") : Left <= 0 ? Text("UI_EVENT_TRADE_BUTTON_CLEAR")
            : string.Format(Text(offer.IsDaily ? "UI_EVENT_TRADE_DAILY" : "UI_EVENT_TRADE_BUTTON"), Left));
        Grey(Components.Button_Trade, IsLimited && Left <= 0 || !given.TrueForAll(each => bag.IsItemEnough(each.itemKind, each.itemCnt)));
        CancelCall(UpdateInitRemainTime);
        if (!offer.IsDaily || !IsLimited || Left > 0) return;
        Call(UpdateInitRemainTime, 0, 1);
        var (counter, today) = (offer.Counter, ServerClock.Utc / OneDay);
        if (_asked == today || User.Instance.Limits.GetUserLimitCountInfo(counter) is not { } since || since.InitTime / OneDay >= today)
            return;
        _asked = today;
        User.Instance.Limits.SendGS_USER_LIMIT_COUNT_INIT_REQ(counter);   // that was another day
    }

    /// <summary>At midnight the traders come back.</summary>
    void UpdateInitRemainTime() => SetText(Components.Label_Trade, string.Format(Text("UI_EVENT_TRADE_REMAIN_TIME"),
        PublicMethod.TimeToString(OneDay - ServerClock.Utc % OneDay)));
}
