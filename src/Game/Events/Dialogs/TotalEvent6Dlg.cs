namespace GaleHarbour;

/// <summary>
/// An event that goes round again and again: what counts, the rewards on the way, and how often they can still be earned.
/// </summary>
public sealed class TotalEvent6Dlg : TotalEventDlg
{
    public enum Components
    {
        Label_LastTime, Button_Store, Button_Question, Texture_WebBanner001, ItemGauge, Grid_Steps, Label_My_Point, Event_ItemUse,
        Sprite_SpecialItem, Label_EventTitle,
        Label_EventContent2, Label_EventNum, Grid_RankRewar,
    }

    PointGauge _gauge = null!;
    Rows<CombineEventRewardData> _rewards = null!;

    protected override Enum RemainTime => Components.Label_LastTime;
    protected override Enum Banner => Components.Texture_WebBanner001;

    public override void BindUIControls()
    {
        _gauge = new(this, Components.Grid_Steps, Components.Label_My_Point);
        _rewards = BindList<GridItem_RankReward, CombineEventRewardData>(Components.Grid_RankRewar);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Question, OnClick_Button_Question);
        BindButton(Components.Button_Store, () =>
        {
            if (EventData?.EventType == eCOMBINE_EVENT_TYPE.EVENT_REPEAT_PURCHASE_POINT)
            {
                if (!IsSpent && Package is { } package) PublicUIMethod.CheckPurchasePackage(package.PackageKind, AskForPackages);
            }
            else GoToShop();
        });
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated, eGameEvent.ShopUpdated];

    PackageShopItem? Package => EventData is { EventType: eCOMBINE_EVENT_TYPE.EVENT_REPEAT_PURCHASE_POINT, TargetValues: [var kind, ..] }
        ? User.Instance.PackageShop.GetbyKind((int)kind) : null;

    public override void SetCombineEventData(int eventID)
    {
        if (EventData?.EventID != eventID) _gauge.Clear();
        base.SetCombineEventData(eventID);
        if (EventData == null) return;
        ShowWayToShop(Components.Button_Store);
        if (EventData.EventType == eCOMBINE_EVENT_TYPE.EVENT_REPEAT_PURCHASE_POINT) AskForPackages();
        Refresh();
        if (_rewards.FirstOrDefault(reward => reward.RewardState == 0) is { } next) _rewards.JumpOnTarget(next);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (EventData is not { } data) return;
        ShowSteps(_gauge);
        var item = data.EventType == eCOMBINE_EVENT_TYPE.EVENT_USE_ITEM
            ? TableItemInfo.Instance.Get((int)data.TargetValues.FirstOrDefault()) : null;
        SetActive(Components.Event_ItemUse, item != null || Package != null);
        if (Package is { } package)
        {
            SetSprite(Components.Sprite_SpecialItem, "gift");
            SetText(Components.Label_EventTitle, package.Title);
            SetText(Components.Label_EventContent2, string.Format(Text("UI_FESTIVAL_EVENT_BUY_PACKAGE_DESC_1"), package.Title));
        }
        if (item != null)
        {
            SetSprite(Components.Sprite_SpecialItem, item.atlasName, item.itemIcon);
            SetText(Components.Label_EventTitle, Text(item.itemName));
            SetText(Components.Label_EventContent2, Text("UI_FESTIVAL_EVENT_USE_ITEM_INFO"));
        }
        Grey(Components.Button_Store, IsSpent);
        var isLimited = data.MaxRepeatCnt is > 0 and not 9999;
        SetActive(Components.Label_EventNum, isLimited);
        SetText(Components.Label_EventNum,
            string.Format(Text("UI_FESTIVAL_EVENT_ROUND"), Math.Min(data.CurRepeatCnt + 1, data.MaxRepeatCnt), data.MaxRepeatCnt));
        _rewards.SetData(User.Instance.Events.Get_CombineEventRewardList(data.EventID, eCOMBINE_REWARD_TYPE.TYPE_NORMAL), toStart: false);
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        CancelCall(UpdateRemainTime);
        _gauge.Clear();
    }
}
