namespace GaleHarbour;

/// <summary>
/// An event that makes something faster: how much, what, and the way there. Others of its look sell something: what, and for how much.
/// </summary>
public sealed class TotalEvent4Dlg : TotalEventDlg
{
    public enum Components
    {
        Label_LastTime, Button_Question, Texture_WebBanner, Sprite_Banner, Label_DiscountPercentage, Label_TechEvent, Label_EventNum,
        Button_Shortcut, Label_Shortcut, Button_BuyMenow, Label_BuyMenow,
    }

    protected override Enum RemainTime => Components.Label_LastTime;
    protected override Enum Banner => Components.Texture_WebBanner;

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Question, OnClick_Button_Question);
        BindButton(Components.Button_Shortcut, OnClick_Button_Shortcut);
        BindButton(Components.Button_BuyMenow, () =>
        {
            if (Package is { } package) PublicUIMethod.CheckPurchasePackage(package.PackageKind, AskForPackages);
            else if (CrowOffer is { } offer) UIFormManager.Instance.OpenUIForm<RecommendPackItemDlg>()?.SetInfo(offer);
        });
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated, eGameEvent.ShopUpdated];

    int Target => (int)(EventData?.TargetValues.FirstOrDefault() ?? 0);
    PackageShopItem? Package => EventData?.EventType == eCOMBINE_EVENT_TYPE.EVENT_PURCHASE_SHIP_OF_THE_LINE
        ? User.Instance.PackageShop.GetbyKind(Target) : null;
    MonthRewardShopItem? CrowOffer => EventData?.EventType == eCOMBINE_EVENT_TYPE.EVENT_PURCHASE_FAST_GROW
        ? User.Instance.MonthRewardShop.GetbyKind(Target) : null;

    public override void SetCombineEventData(int eventID)
    {
        base.SetCombineEventData(eventID);
        if (EventData is not { } data) return;
        if (data.EventType == eCOMBINE_EVENT_TYPE.EVENT_PURCHASE_SHIP_OF_THE_LINE) AskForPackages();
        if (data.EventType == eCOMBINE_EVENT_TYPE.EVENT_PURCHASE_FAST_GROW)
            User.Instance.MonthRewardShop.SendGS_SHOP_MONTHREWARD_LIST_GET_REQ();
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (EventData is not { } data) return;
        var sells = data.EventType is eCOMBINE_EVENT_TYPE.EVENT_PURCHASE_SHIP_OF_THE_LINE or eCOMBINE_EVENT_TYPE.EVENT_PURCHASE_FAST_GROW;
        SetSprite(Components.Sprite_Banner, data.IconImageName);
        SetActive(Components.Label_DiscountPercentage, !sells);
        SetActive(Components.Button_Shortcut, Building != 0);
        SetActive(Components.Button_BuyMenow, Package != null || CrowOffer != null);
        SetActive(Components.Label_EventNum, sells && data.MaxRepeatCnt is > 0 and not 9999);
        if (sells) ShowOffer(data);
        else
        {
            var (off, what) = DiscountOf(data);
            SetText(Components.Label_DiscountPercentage, off);
            SetText(Components.Label_TechEvent, PublicUIMethod.WithOpening(what, data.OpenCastleLevel));
        }
        Node.Get<Cell>()?.Lay();
    }

    void ShowOffer(CombineEventData data)
    {
        var (times, isAll) = Bought();
        SetText(Components.Label_TechEvent, Package?.Title ?? Text(CrowOffer?.Row?.Product_Title));
        SetText(Components.Label_EventNum, string.Format(Text("UI_FESTIVAL_EVENT_PRESENTS_LEFT"), Math.Max(0, data.MaxRepeatCnt - times)));
        SetText(Components.Label_BuyMenow, isAll ? Text("UI_SPECIAL_SHOP_BUYDONE")
            : Package?.PriceText ?? PublicUIMethod.GetPriceInfo(CrowOffer?.Row?.Item_Price ?? 0));
        Grey(Components.Button_BuyMenow, isAll);
    }

    /// <summary>How much less time it takes, and what; of an effect only what it does.</summary>
    public static (string Off, string What) DiscountOf(CombineEventData data)
    {
        var off = data.EventValues.FirstOrDefault();
        if (data.EventType == eCOMBINE_EVENT_TYPE.EVENT_BUILD_UPGRADE_FEVER)   // an effect, as an item would give it
            return ("", PublicUIMethod.MakeBuffString(
                TableItemInfo.Instance.Get((int)data.TargetValues.FirstOrDefault())?.buffElems.LastOrDefault(), (int)off));
        var what = data.TargetValues.Contains(0) ? Text("UI_FESTIVAL_EVENT_TEXT_ALL")
            : EventAim.Names(data.EventType, data.TargetValues);
        return ($"-{Math.Round(off / 100.0)}%", _saved.TryGetValue(data.EventType, out var saved) ? string.Format(Text(saved), what) : what);
    }

    /// <summary>What takes less time.</summary>
    static readonly Dictionary<eCOMBINE_EVENT_TYPE, string> _saved = new()
    {
        [eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD] = "UI_FESTIVAL_EVENT_BUILD_SAVED",
        [eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH] = "UI_FESTIVAL_EVENT_RESEARCH_SAVED",
        [eCOMBINE_EVENT_TYPE.EVENT_DECREASE_PIRATE_WEAPON] = "UI_FESTIVAL_EVENT_ARMS_SAVED",
    };

    /// <summary>Where the player can make use of it.</summary>
    int Building => EventData?.EventType switch
    {
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD => EventData.TargetValues is [not 0 and var first, ..] ? (int)first : KIND_BUILD_CASTLE,
        eCOMBINE_EVENT_TYPE.EVENT_BUILD_UPGRADE_FEVER => KIND_BUILD_CASTLE,
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH => KIND_BUILD_ROYALSOCIETY,
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_PIRATE_WEAPON => KIND_BUILD_BARRACK,
        _ => 0,
    };

    void OnClick_Button_Shortcut()
    {
        var kind = Building;
        UIFormManager.Instance.FindUIForm<TotalEventListDlg>()?.Close();
        if (GameMain.IsTerritoryStage) Visit();
        else PublicUIMethod.MoveToTerritory(Visit);

        void Visit() => TerritoryController.Instance?.GetBuildingController_ByKind(kind)?.OnClick();
    }
}
