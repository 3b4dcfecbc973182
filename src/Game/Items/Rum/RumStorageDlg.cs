namespace GaleHarbour;

/// <summary>The barrel in the depot fills a glass; the player empties it for bread, wood and silver.</summary>
public sealed class RumStorageDlg : UIForm
{
    public enum Components
    {
        Button_Return, Button_Question, Label_Total, Label_Percent, Slider_Rum, Label_QuantityNum, Label_SpeedNum, Label_LastTime,
        Progress_Time, Label_Overflowed, Label_ItemDescription1, Label_ItemDescription2, Label_ItemDescription3,
        Button_Upgrade, Label_Upgrade, Label_Desc, Label_Enlargement, Button_QuickLime, Label_LimeStore, FX_UI_RumFlow01,
    }

    const int RumType = 0;

    GlassSlider _glass = null!;
    FlowSlider _stream = null!;
    /// <summary>The player has read what rum is good for, and may hear of larger cups.</summary>
    bool _isShowShop;

    static RumData Rum => User.Instance.RumManage.GetRumData(RumType);

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => UpdateData();

    public override void BindUIControls()
    {
        _glass = GetGameObject(Components.Slider_Rum)!.GetOrAdd<GlassSlider>();
        _glass.Node.Get<ProgressBar>()!.IsVertical = true;
        _stream = GetGameObject(Components.FX_UI_RumFlow01)!.GetOrAdd<FlowSlider>();
    }

    /// <summary>By how many per cent his glass is larger than an ordinary one.</summary>
    static long Enlargement => Math.Max(0, BuffAssistant.GetTotalOnUser_U(100, eBUFF_STAT_KIND.RUM_GLASS_SIZE) - 100);
    static int Largest => TableConstUIData.Instance.CONST_RUM_MAX_BUFF_PERCENT;
    /// <summary>One at a time: a second cup would only take the first one's place.</summary>
    static NrItemDataInfo? LargerCup => GameFramework.Instance.ShopStatus && Enlargement == 0
        ? TableItemInfo.Instance.Get(TableConstData.Instance.CONST_RUM_BUFF_ITEM_KIND_FOR_SHOP) : null;

    public override void BindUIEvents()
    {
        BindButton(Components.Button_QuickLime, () =>
        {
            if (LargerCup is { } cup) User.Instance.PackageShop.Go(new(Group: cup.OfferGroup, Focus: cup.OfferFocus));
        });
        BindButton(Components.Button_Question, () =>
        {
            PublicUIMethod.OpenHelpDlg(Text("UI_BARRELSTORAGE_TITLE"), Text("UI_BARRELSTORAGE_HELP"), "icon_RumStorage");
        });
        BindButton(Components.Button_Upgrade, () =>
        {
            if (Rum.Shown(Rum.GlassCurrent) < 1)
            {
                Close();
                return;
            }
            PublicSoundMethod.PlayUseItemSound();
            User.Instance.RumManage.RequestExchange(RumType);
        });
    }

    public override void Open()
    {
        base.Open();
        Call(Ask, 0, Math.Max(1, TableConstUIData.Instance.CONST_RUM_CHECK_TERM));
        Call(UpdateData, 1, 1);
        _isShowShop = false;
        CancelCall(ShowShop);
        Call(ShowShop, TableConstUIData.Instance.CONST_RUM_SHOW_SHOP);
        UpdateData();
    }

    void ShowShop()
    {
        _isShowShop = true;
        UpdateData();
    }

    static void Ask() => User.Instance.RumManage.RequestRumData(RumType);

    void UpdateData()
    {
        var rum = Rum;
        rum.UpdateConsume();
        var (glass, over, left, whole) =
            (rum.Shown(rum.GlassCurrent), rum.Shown(rum.GlassOver), rum.ChargeGlassSecRemain(), rum.ChargeGlassSecTotal());
        SetText(Components.Label_Total, PublicUIMethod.GetUnitizedString(rum.Shown(rum.BarrelCurrent)));
        SetText(Components.Label_Percent, $"{rum.GetGlassPercent():0}%");
        _glass.SetPercent(rum.GetGlassPercent());
        SetText(Components.Label_QuantityNum,
            $"{PublicUIMethod.GetUnitizedString(glass)} / {PublicUIMethod.GetUnitizedString(rum.GlassMAXShowCurrent)}");
        SetText(Components.Label_SpeedNum, string.Format(Text("MEASURE_MINUTE_COUNT_FORMAT_PER"), rum.GetBarrelSpoutPerMinute()));
        SetText(Components.Label_LastTime, PublicMethod.TimeToString(left));
        SetProgressBarValue(Components.Progress_Time, whole < 1 || rum.GlassCurrent < 1 && left < 1 ? 0 : left < 1 ? 1 : 1 - left / (float)whole);
        var (isEmpty, offersCup) = (rum.Shown(rum.BarrelCurrent) < 1, _isShowShop && LargerCup != null);
        SetText(Components.Label_Desc, Text(isEmpty ? "UI_BARRELSTORAGE_EMPTY" : over > 0 ? "UI_BARRELSTORAGE_OVER_RUM"
            : offersCup ? "UI_BARRELSTORAGE_DESC_SHOP" : "UI_BARRELSTORAGE_DESC"));
        SetText(Components.Label_Enlargement, string.Format(Text("UI_BARRELSTORAGE_CUP_SIZE"), Enlargement, Largest));
        var lays = false;
        (Components, bool)[] parts = [(Components.Label_Overflowed, over > 0), (Components.Button_QuickLime, offersCup)];
        foreach (var (part, shown) in parts)
        {
            if (IsActive(part) == shown) continue;
            SetActive(part, shown);
            lays = true;
        }
        if (lays) Node.Get<Cell>()?.Lay();
        SetActive(Components.FX_UI_RumFlow01, rum.BarrelCurrent > 0);
        _stream.Show(rum.GetGlassPercent() / 100, rum.RumPerSecCurrent);
        SetText(Components.Label_Overflowed, over > 0
            ? string.Format(Text("UI_BARRELSTORAGE_DROP_AMOUNT"), PublicUIMethod.GetUnitizedString(over)) : "");
        var (bread, wood, silver) = rum.GetExchangeAmountAll();
        SetText(Components.Label_ItemDescription1, bread, true);
        SetText(Components.Label_ItemDescription2, wood, true);
        SetText(Components.Label_ItemDescription3, silver, true);
        SetText(Components.Label_Upgrade, Text(glass < 1 ? "UI_COMMON_CONFIRM_CHECK" : "UI_COMMON_GET_RESOURCE"));
    }
}
