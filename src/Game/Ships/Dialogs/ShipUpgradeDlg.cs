using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Better fittings for a ship: each level takes some of her upgrade points, and can be taken out again.</summary>
public sealed class ShipUpgradeDlg : ShipDialog
{
    public enum Components
    {
        Button_ResourceBread, Button_ResourceWood, Button_ResourceSilver, Button_Gold, Label_Bread, Label_Wood, Label_Silver, Label_Cash,
            Grid_Upgrade, Button_Return, Slider_Progress, Label_LeftTime, Label_NoUpgrade, Label_UpgradePoint,
        Label_ShipName2, Button_Left, Button_Right, View_Ship, Label_NewExplanation2, Sheet_Requirement, Button_Imm, Button_Upgrade,
            Label_Upgrade, Button_Reset, Label_GoldNum, Label_UpgradeTime, Label_Reset_GoldNum, Progress,
    }

    Rows<GridItem_ShipUpgradeInfo> _fittings = null!;
    int _group;

    public OrderDesk Desk { get; private set; } = null!;

    GridItem_ShipUpgradeInfo? Chosen => _fittings.Chosen;
    WORK_INFO? Work => Docked?.GetWorkInfo(eCOMMAND_TYPE.SHIP_UPGRADE);

    public override void BindUIControls()
    {
        _fittings = BindList<GridItem_ShipUpgrade, GridItem_ShipUpgradeInfo>(Components.Grid_Upgrade, Choose);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Left, () => Turn(-1, IsFree));
        BindButton(Components.Button_Right, () => Turn(1, IsFree));
        BindButton(Components.Button_Reset, OnClick_UpgradeCancel);
        Desk = new(this)
        {
            Order = Components.Button_Upgrade, OrderText = Components.Label_Upgrade, Verb = "UI_BUILDING_MENU_COMMON_UPGRADE",
            Time = Components.Label_UpgradeTime,
            Now = Components.Button_Imm, Gold = Components.Label_GoldNum, Needs = Components.Sheet_Requirement,
            Running = Components.Progress, Bar = Components.Slider_Progress, Left = Components.Label_LeftTime,
            Makes = [eCOMMAND_TYPE.SHIP_UPGRADE],
            Target = () => Ship?.shipUID ?? 0,
            Price = () => Chosen?.Next is { } next ? OrderPrice.OfFitting(next, Buyer.Me) : null,
            Conditions = () => [.. NewLevel(), Requirement.Amount("star", Ship!.RemainedUpgradePoint, TableShipUpgradeInfo.PointsPerLevel)],
            Allows = _ => TellLesson(),
            Send = now => Territory.Instance.Send_GS_COMMAND_REQ_ShipUpgrade(Ship!.shipUID, Chosen!.Next!.kind, Chosen.Next.level, now),
            Sound = () => PublicSoundMethod.PlayShipMakeOrRepair(),
            Stays = () => true,
        };
    }

    /// <summary>Nothing is built into a ship before it has been fetched.</summary>
    IEnumerable<Requirement> NewLevel()
    {
        if (ShipMenu.NewLevel(Ship!.shipUID) is { } waiting)
            yield return new("icon_Complet_UniqueShipLevelUP", Text("UI_SHIP_LEVEL_WAITS"), false, () => ShipMenu.Collect(waiting));
    }

    static bool IsFree(Ship ship) => ship.CheckWorkForUpgradeShip();

    static bool TellLesson()
    {
        TutorialManager.Instance.OnClear(TutorialStep_Type.SHIP_UPGRADE, "", "");
        return true;
    }

    // ---- the fittings

    public override void Refresh()
    {
        if (!Visible || Ship is not { } ship) return;
        GetControl<ModelView>(Components.View_Ship).Show(ship);
        SetText(Components.Label_ShipName2, ship.GetShipName());
        SetText(Components.Label_UpgradePoint, ship.RemainedUpgradePoint, true);

        List<GridItem_ShipUpgradeInfo> rows =
            [.. (TableShipInfo.Instance.Get(ship.shipKind, ship.shipLevel)?.upgradeKindGroup ?? [])
                .Select(group => Fitting(ship, group)).OfType<GridItem_ShipUpgradeInfo>()];
        _fittings.SetData(rows, toStart: false);
        _fittings.Chosen = rows.Find(row => row.Group == _group) ?? rows.FirstOrDefault();
        ShowChosen();
    }

    /// <summary>The best kind of a group that research has opened.</summary>
    GridItem_ShipUpgradeInfo? Fitting(Ship ship, int group)
    {
        var level = ship.GetShipUpgradeInfo_FromKindGroup(group)?.UpgradeLevel ?? 0;
        return TableShipUpgradeInfo.Instance.GetGroup(group) is [.., var best]
            ? new(group, best, level, ship.buffedMaxUpgradeLevel, Work?.KIND == best.kind) : null;
    }

    void Choose(GridItem_ShipUpgradeInfo row)
    {
        TutorialManager.Instance.OnClear(TutorialStep_Type.SHIP_UPGRADE, "", "");
        _group = row.Group;
        Refresh();
        var (at, turn, closeness) = _places.GetValueOrDefault(row.Best.modelRotatePos, _places["Hull"]);
        GetControl<ModelView>(Components.View_Ship).Focus(at, turn, closeness, row.Best.modelPartsName);
    }

    /// <summary>Where a fitting is on the ship, from which side it is seen, and how close.</summary>
    static readonly Dictionary<string, (Vector3 At, float Turn, float Closeness)> _places = new()
    {
        ["Guns"] = (new(0, -0.72f, 0.1f), 75, 0.5f), ["Hull"] = (new(0, -0.75f, -0.2f), 35, 0.6f),
        ["Deck"] = (new(0, -0.55f, 0.2f), 110, 0.5f),
        ["Stern"] = (new(0, -0.6f, 0.7f), 165, 0.5f), ["Sails"] = (new(0, 0.05f, 0), 60, 0.8f),
    };

    // ---- the next level

    void ShowChosen()
    {
        var row = Chosen;
        SetText(Components.Label_NewExplanation2, row == null ? ""
            : $"{Level(row, row.Level)}\n{(row.Next == null ? Text("UI_SHIP_MAX_UPGRADE") : Level(row, row.Level + 1))}");
        SetText(Components.Label_Reset_GoldNum, GoldPrice.OfOlderFitting, true);
        Grey(Components.Button_Reset, Work != null || row is not { Level: > 0 });
        SetActive(Components.Label_NoUpgrade, Work == null);
        Desk.Refresh();
    }

    /// <summary>What a fitting does at a level.</summary>
    static string Level(GridItem_ShipUpgradeInfo row, int level) =>
        TableShipUpgradeInfo.Instance.Get(row.Best.kind, level) is { } there
            ? $"{PublicUIMethod.GetLevelString(level)}: {Text(there.desc)}" : Text("UI_SHIP_UPGRADE_NONE");

    void OnClick_UpgradeCancel()
    {
        if (Work != null || Ship is not { } ship || Chosen is not { Level: > 0 } row) return;
        PublicUIMethod.SetMessageBox(Text(row.Best.strName), string.Format(Text("UI_SHIP_UPGRADE_DESC_DOWNGRADE"), GoldPrice.OfOlderFitting),
            Caption.Translate("Take out"), () =>
        {
            if (!User.Instance.IsEnoughGold(GoldPrice.OfOlderFitting))
            {
                PublicUIMethod.WarningEnoughGold(GoldPrice.OfOlderFitting);
                return;
            }
            PublicSoundMethod.PlayBuyGold();
            Territory.Instance.Send_GS_COMMAND_REQ_ShipUpgradeCancel(ship.shipUID, row.Best.kind);
        }, Text("UI_COMMON_CONFIRM_CANCEL"));
    }
}
