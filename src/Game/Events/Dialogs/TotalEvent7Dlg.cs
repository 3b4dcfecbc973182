namespace GaleHarbour;

/// <summary>An event that puts a present to a package, a few times: what is in the package, and what comes with it.</summary>
public sealed class TotalEvent7Dlg : TotalEventDlg
{
    public enum Components
    {
        Label_LastTime, Button_Question, Texture_BaseBanner, Sprite_Packgae, Label_PackTitle, Label_PackDetail, Grid_Items,
        RewardButton, Label_RewardTitle, Label_EventNum, Sprite_Seal, Button_Reward1, Button_Reward2, Button_Reward3,
        Sprite_Set1_Reward_1, Sprite_Set1_Reward_2, Sprite_Set1_Reward_3, Label_Set1_TotalNum_1, Label_Set1_TotalNum_2,
        Label_Set1_TotalNum_3, Label_Terms, Button_Store, Label_Store,
    }

    ItemButtons _presents = null!;
    Rows<GridItem_PackageInfo> _items = null!;

    protected override Enum RemainTime => Components.Label_LastTime;
    protected override Enum Banner => Components.Texture_BaseBanner;

    int PackageKind => (int)(EventData?.TargetValues.FirstOrDefault() ?? 0);
    PackageShopItem? Package => User.Instance.PackageShop.GetbyKind(PackageKind);

    public override void BindUIControls()
    {
        _presents = new(this, Components.Button_Reward1, Components.Sprite_Set1_Reward_1, Components.Label_Set1_TotalNum_1, most: 3);
        _items = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_Items);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Question, OnClick_Button_Question);
        BindButton(Components.Button_Store, () => PublicUIMethod.CheckPurchasePackage(PackageKind, AskForPackages));
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated, eGameEvent.ShopUpdated];

    public override void SetCombineEventData(int eventID)
    {
        base.SetCombineEventData(eventID);
        if (EventData == null) return;
        AskForPackages();
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (EventData is not { } data) return;
        var (package, given) = (Package, User.Instance.Events.Get_RewardCountByPackageKind(data.EventID, PackageKind));
        var isLimited = data.MaxRepeatCnt is > 0 and not 9999;
        var present = User.Instance.Events.Get_CombineEventRewardList(data.EventID, eCOMBINE_REWARD_TYPE.TYPE_PURCHASE).FirstOrDefault();
        SetText(Components.Label_PackTitle, package?.Title ?? (AwaitsShop ? "" : Text("UI_FESTIVAL_EVENT_SHOP_CLOSED")));
        SetText(Components.Label_PackDetail, package?.Subtext ?? "");
        SetActive(Components.Label_PackDetail, package is { Subtext: not "" });
        SetText(Components.Label_RewardTitle, Text("UI_FESTIVAL_EVENT_BUY_PACKAGE_DESC_3"));
        SetActive(Components.Label_EventNum, isLimited);
        SetText(Components.Label_EventNum, string.Format(Text("UI_FESTIVAL_EVENT_PRESENTS_LEFT"), data.MaxRepeatCnt - given));
        SetActive(Components.Sprite_Seal, isLimited && given >= data.MaxRepeatCnt);
        SetActive(Components.Button_Store, package != null);
        SetText(Components.Label_Store, package?.PriceText ?? "");
        SetText(Components.Label_Terms, User.Instance.KestroShop.Terms);
        _presents.Show(present?.RewardItems ?? []);
        IEnumerable<Item> gold = package is { Gold: > 0 } ? [new((int)eRESOURCE_TYPE.eGOLDMINE, package.Gold)] : [];
        _items.SetData(gold.Concat(package?.Items ?? [])
            .Select(item => new GridItem_PackageInfo(null, item.kind, item.num, true, false, false)), toStart: false);
        Node.Get<Cell>()?.Lay();
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        CancelCall(UpdateRemainTime);
    }
}
