namespace GaleHarbour;

/// <summary>
/// An event that gives part of what one pays back: the packages that count, a tab each, and what comes back at which sum.
/// </summary>
public sealed class TotalEvent2Dlg : TotalEventDlg
{
    public enum Components
    {
        Label_LastTime, Button_Question, Texture_WebBanner, Grid_Steps, Label_My_Point, Button_01, Button_02, Button_03, Button_04,
        Button_05, Button_06,
        Sprite_On_01, Sprite_On_02, Sprite_On_03, Sprite_On_04, Sprite_On_05, Sprite_On_06, Label_01, Label_02, Label_03, Label_04,
        Label_05, Label_06,
        Grid_Items, Button_Purchase, Label_Purchase, Label_Empty, Label_Terms, Sprite_Seal, Label_ItemNum,
    }

    const int MaxTabCount = 6;

    PointGauge _gauge = null!;
    Rows<GridItem_PackageInfo> _items = null!;
    int _tab;

    protected override Enum RemainTime => Components.Label_LastTime;
    protected override Enum Banner => Components.Texture_WebBanner;

    /// <summary>Those of the event's packages that the shop has.</summary>
    List<PackageShopItem> Packages =>
        [.. (EventData?.TargetValues ?? []).Take(MaxTabCount).Select(kind => User.Instance.PackageShop.GetbyKind((int)kind))
            .OfType<PackageShopItem>()];

    /// <summary>All that can come back of what the last step brings.</summary>
    string Total()
    {
        var rewards = User.Instance.Events.Get_CombineEventRewardList(EventData!.EventID, eCOMBINE_REWARD_TYPE.TYPE_NORMAL);
        if (TableItemInfo.Instance.Get(rewards.LastOrDefault()?.MainItemKind ?? 0) is not { } row) return "";
        var count = rewards.Where(reward => reward.MainItemKind == row.itemKind).Sum(reward => reward.MainItemCnt);
        return string.Format(Text("UI_FESTIVAL_EVENT_PAYBACK_TOTAL"),
            row.GetItemVolumnText() == "" ? $"{count:N0} {Text(row.itemName)}" : PublicUIMethod.CountText(row.itemKind, count));
    }

    public override void BindUIControls()
    {
        _gauge = new(this, Components.Grid_Steps, Components.Label_My_Point);
        _items = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_Items);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Question, OnClick_Button_Question);
        BindButton(Components.Button_Purchase, () =>
        {
            if (!IsSpent && Packages.ElementAtOrDefault(_tab) is { } package)
                PublicUIMethod.CheckPurchasePackage(package.PackageKind, AskForPackages);
        });
        for (var i = 0; i < MaxTabCount; i++)
        {
            var tab = i;
            BindButton(Components.Button_01 + i, () =>
            {
                _tab = tab;
                Refresh();
            });
        }
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated, eGameEvent.ShopUpdated];

    public override void SetCombineEventData(int eventID)
    {
        if (EventData?.EventID != eventID) _gauge.Clear();
        base.SetCombineEventData(eventID);
        if (EventData == null) return;
        _tab = 0;
        AskForPackages();
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (EventData == null) return;
        var packages = Packages;
        var shown = packages.ElementAtOrDefault(_tab);
        ShowSteps(_gauge, shown == null || IsSpent ? 0 : User.Instance.Events.Get_CombineEventPointData(EventData.EventID,
            eCOMBINE_POINT_TYPE.ITEM_PURCHASE, shown.PackageKind)?.Point ?? 0);
        SetText(Components.Label_ItemNum, Total());
        for (var i = 0; i < MaxTabCount; i++)
        {
            SetActive(Components.Button_01 + i, i < packages.Count);
            SetActive(Components.Sprite_On_01 + i, i == _tab);
            if (i < packages.Count) SetText(Components.Label_01 + i, packages[i].PriceText);
        }
        SetActive(Components.Button_Purchase, shown != null);
        SetActive(Components.Sprite_Seal, IsSpent);
        Grey(Components.Button_Purchase, IsSpent);
        SetActive(Components.Label_Empty, shown == null && !AwaitsShop);
        SetText(Components.Label_Terms, User.Instance.KestroShop.Terms);
        SetText(Components.Label_Purchase, IsSpent ? Text("UI_SPECIAL_SHOP_BUYDONE") : shown?.PriceText ?? "");
        IEnumerable<Item> gold = shown is { Gold: > 0 } ? [new((int)eRESOURCE_TYPE.eGOLDMINE, shown.Gold)] : [];
        _items.SetData(gold.Concat(shown?.Items ?? [])
            .Select(item => new GridItem_PackageInfo(null, item.kind, item.num, true, false, false)), toStart: false);
        Node.Get<Cell>()?.Lay();
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        CancelCall(UpdateRemainTime);
        _gauge.Clear();
    }
}
