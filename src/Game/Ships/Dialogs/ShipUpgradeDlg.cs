using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Better fittings for a ship: each level takes some of her upgrade points, and can be taken out again.</summary>
public sealed class ShipUpgradeDlg : ShipDialog, IWorkDlg
{
    public enum Components
    {
        Button_ResourceBread, Button_ResourceWood, Button_ResourceSilver, Button_Gold, Label_Bread, Label_Wood, Label_Silver, Label_Cash, Grid_Upgrade, Button_Return, Slider_Progress, Label_LeftTime, Label_NoUpgrade, Label_UpgradePoint,
        Label_ShipName2, Button_Left, Button_Right, Sprite_Ship, Label_NewExplanation2, Sheet_Requirement, Button_Imm, Button_Upgrade, Button_Reset, Label_GoldNum, Label_UpgradeTime, Label_Reset_GoldNum, Progress,
    }

    const int PointsPerLevel = 200, LeastGoldForDowngrade = 500;

    InfinityGrid _fittings = null!, _needs = null!;
    int _group;

    static long GoldForDowngrade => Math.Max(LeastGoldForDowngrade, TableConstData.Instance.CONST_SHIP_DOWNGRADE_GOLD);

    GridItem_ShipUpgradeInfo? Chosen => _fittings.DataList.Cast<GridItem_ShipUpgradeInfo>().FirstOrDefault(row => row.IsChosen);
    WORK_INFO? Work => Docked?.GetWorkInfo(eCOMMAND_TYPE.SHIP_UPGRADE);

    public override void BindUIControls()
    {
        BindControl<Components>();
        _fittings = GetControl<InfinityGrid>(Components.Grid_Upgrade);
        _fittings.Init<GridItem_ShipUpgrade>();
        _needs = GetControl<InfinityGrid>(Components.Sheet_Requirement);
        _needs.Init<RequirementRow>();
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Left, () => Turn(-1));
        BindButton(Components.Button_Right, () => Turn(1));
        BindButton(Components.Button_Upgrade, OnClick_Upgrade);
        BindButton(Components.Button_Imm, OnClick_ImmUpgrade);
        BindButton(Components.Button_Reset, OnClick_UpgradeCancel);
        PurchaseResourceDlg.BindStocks(this, Components.Button_ResourceBread, Components.Button_ResourceWood, Components.Button_ResourceSilver, () => Cost);
    }

    public override void Open()
    {
        base.Open();
        if (!Visible) return;
        Call(UpdateTime, 0.5f, 0.5f);
    }

    public void OnWork(WORK_INFO work, WorkChange change) => Refresh();

    /// <summary>The next ship in port that no one works on.</summary>
    void Turn(int step)
    {
        PublicSoundMethod.PlayClickCommon();
        var ships = User.Instance._dicShipInfo.Values.Where(ship => ship == Ship || !ship.isShipSailing && ship.CheckWorkForUpgradeShip()).Select(ship => OrNull(TerritoryController.Instance)?.GetShipController(ship.shipUID)).OfType<TerritoryObjectController>().ToList();
        var at = ships.FindIndex(ship => ship.ShipID == Ship?.shipUID);
        if (at < 0 || ships.Count < 2) return;
        Show(ships[(at + step + ships.Count) % ships.Count]);
    }

    // ---- the fittings

    public override void Refresh()
    {
        if (!Visible || Ship is not { } ship) return;
        var user = User.Instance;
        foreach (var (label, value) in ((Components, long)[])[(Components.Label_Bread, user.Bread), (Components.Label_Wood, user.Wood), (Components.Label_Silver, user.Silver), (Components.Label_Cash, user.Gold)]) SetText(label, value, true);
        SetSprite(Components.Sprite_Ship, ship.GetIconName);
        SetText(Components.Label_ShipName2, ship.GetShipName_n_Kind("\n"));
        SetText(Components.Label_UpgradePoint, ship.RemainedUpgradePoint, true);

        List<GridItem_ShipUpgradeInfo> rows = [.. (TableShipInfo.Instance.Get(ship.shipKind, ship.shipLevel)?.upgradeKindGroup ?? []).Select(group => Fitting(ship, group)).OfType<GridItem_ShipUpgradeInfo>()];
        if ((rows.Find(row => row.Group == _group) ?? rows.FirstOrDefault()) is { } chosen) chosen.IsChosen = true;
        _fittings.SetData(rows, toStart: false);
        ShowChosen();
        UpdateTime();
    }

    /// <summary>The best kind of a group that research has opened.</summary>
    GridItem_ShipUpgradeInfo? Fitting(Ship ship, int group)
    {
        var level = ship.GetShipUpgradeInfo_FromKindGroup(group)?.UpgradeLevel ?? 0;
        return TableShipUpgradeInfo.Instance.GetGroup(group) is [.., var best] ? new(group, best, level, ship.buffedMaxUpgradeLevel, Work?.KIND == best.kind) : null;
    }

    public void Choose(GridItem_ShipUpgradeInfo row)
    {
        PublicSoundMethod.PlayClickCommon();
        TutorialManager.Instance.OnClear(TutorialStep_Type.SHIP_UPGRADE, "", "");
        _group = row.Group;
        Refresh();
    }

    // ---- the next level

    GameLogic.Resources.ASSET Cost
    {
        get
        {
            static long Less(long cost) => BuffAssistant.GetTotalOnUser_U(cost, eBUFF_STAT_KIND.RESOURCE_SHIP_UPGRADE);
            return Chosen?.Next is { } next ? new() { bread = Less(next.needBread), wood = Less(next.needWood), silver = Less(next.needSilver) } : default;
        }
    }

    long Seconds => Chosen?.Next is { } next ? BuffAssistant.GetTotalOnUser_U(next.needUpgradeTime, eBUFF_STAT_KIND.TIME_SHIP_UPGRADE) : 0;
    long Gold => ResourceItems.Cover(Cost) ? User.Instance.CalcNeedGoldFromMyAssets(0, 0, 0, 0, Seconds) : User.Instance.CalcNeedGoldFromMyAssets(Cost, Seconds);
    bool CanUpgrade => Work == null && Chosen?.Next != null && Ship?.RemainedUpgradePoint >= PointsPerLevel;

    void ShowChosen()
    {
        var (row, cost) = (Chosen, Cost);
        SetText(Components.Label_NewExplanation2, row == null ? "" : row.Next is { } next ? $"{Text("UI_COMMON_NEXT_LEVEL")}: {Text(next.desc)}" : Text("UI_SHIP_MAX_UPGRADE"));
        List<Requirement> needs = [];
        if (row?.Next != null) needs = [Requirement.Amount("star", Ship!.RemainedUpgradePoint, PointsPerLevel), .. Requirement.Stocks(cost)];
        _needs.SetData(needs, toStart: false);
        SetText(Components.Label_GoldNum, row?.Next == null ? 0 : Gold, true);
        SetText(Components.Label_UpgradeTime, PublicMethod.TimeToString(Seconds));
        SetText(Components.Label_Reset_GoldNum, GoldForDowngrade, true);
        Grey(Components.Button_Imm, !CanUpgrade);
        Grey(Components.Button_Upgrade, !CanUpgrade || !ResourceItems.Has(cost) && !ResourceItems.Cover(cost));
        Grey(Components.Button_Reset, Work != null || row is not { Level: > 0 });
    }

    void UpdateTime()
    {
        var work = Work;
        SetActive(Components.Progress, work != null);
        SetActive(Components.Label_NoUpgrade, work == null);
        if (work == null) return;
        var left = work.Left;
        SetText(Components.Label_LeftTime, PublicMethod.TimeToString(left));
        SetProgressBarValue(Components.Slider_Progress, work.Done);
    }

    // ---- orders

    void OnClick_Upgrade()
    {
        TutorialManager.Instance.OnClear(TutorialStep_Type.SHIP_UPGRADE, "", "");
        if (!CanUpgrade) return;
        if (!ResourceItems.Has(Cost))
        {
            if (!ResourceItems.Offer(Cost, false, OnClick_Upgrade)) PublicSoundMethod.PlayClickFail();
            return;
        }
        PublicSoundMethod.PlayShipMakeOrRepair();
        this.CloseWith(() => Order(false));
    }

    void OnClick_ImmUpgrade()
    {
        if (!CanUpgrade) return;
        if (!User.Instance.IsEnoughGold(Gold))
        {
            PublicUIMethod.WarningEnoughGold(true, Gold);
            return;
        }
        PublicSoundMethod.PlayBuyGold();
        Order(true);
    }

    bool Order(bool immediate) => Ship is { } ship && Chosen?.Next is { } next && Territory.Instance.Send_GS_COMMAND_REQ_ShipUpgrade(ship.shipUID, next.kind, next.level, immediate);

    void OnClick_UpgradeCancel()
    {
        if (Work != null || Ship is not { } ship || Chosen is not { Level: > 0 } row) return;
        PublicSoundMethod.PlayClickCommon();
        PublicUIMethod.SetMessageBox(Text(row.Best.strName), string.Format(Text("UI_SHIP_UPGRADE_DESC_DOWNGRADE"), GoldForDowngrade), Text("UI_COMMON_CONFIRM_CHECK"), () =>
        {
            if (!User.Instance.IsEnoughGold(GoldForDowngrade))
            {
                PublicUIMethod.WarningEnoughGold(true, GoldForDowngrade);
                return;
            }
            PublicSoundMethod.PlayBuyGold();
            Territory.Instance.Send_GS_COMMAND_REQ_ShipUpgradeCancel(ship.shipUID, row.Best.kind);
        }, Text("UI_COMMON_CONFIRM_CANCEL"));
    }
}
