using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The next level of a ship: what it adds, what it takes, and the order for it.</summary>
[Form(HidesSigns = true)]
public sealed class ShipLevelUp2Dlg : ShipDialog
{
    public enum Components
    {
        Button_ResourceBread, Button_ResourceWood, Button_ResourceSilver, Button_Gold, Label_Bread, Label_Wood, Label_Silver, Label_Cash,
        Button_Return, Button_ImmUpgrade, Button_Upgrade, Label_LevelNo, Label_Detail, Label_ImmUpgrade,
        Label_GoldNum, Label_UpgradeTime, Sheet_Requirement, Label_Upgrade, Sprite_Gold, Sprite_Clock, ScrollView, View_Ship,
    }

    Rows<BuildingDetail> _gains = null!;

    public OrderDesk Desk { get; private set; } = null!;

    public override void BindUIControls() => _gains = BindList<BuildingDetailRow, BuildingDetail>(Components.ScrollView);

    public override void BindUIEvents() => Desk = new(this)
    {
        Order = Components.Button_Upgrade, Time = Components.Label_UpgradeTime, Now = Components.Button_ImmUpgrade,
        Gold = Components.Label_GoldNum,
        Needs = Components.Sheet_Requirement,
        Makes = [eCOMMAND_TYPE.SHIP_LEVELUP_TYPE],
        Target = () => Ship?.shipUID ?? 0,
        Price = () => Ship == null ? null : OrderPrice.OfShipLevel(Ship.shipKind, Ship.shipLevel + 1, Buyer.Me),
        Conditions = Conditions,
        Send = now => Territory.Instance.Send_GS_COMMAND_REQ_ShipLevelUp(Ship!.shipUID, Ship.shipKind, Ship.shipLevel + 1, now),
        Sound = () => PublicSoundMethod.PlayShipMakeOrRepair(),
        Stays = () => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_MAINTAIN_UPGRADE_UI),
    };

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (changes.ContainsKey(eGameEvent.ShipDataUpdated)) Desk.Go();
        else Refresh();
    }

    IEnumerable<Requirement> Conditions()
    {
        if (TableShipLevelUpRequirementInfo.Instance.Get(Ship!.shipKind, Ship.shipLevel + 1) is { } row
            && !Ship.IsEnableLevelUp_Building(Ship.shipKind, Ship.shipLevel + 1))
            yield return Requirement.Building(KIND_BUILD_SHIPYARD, row.buildShipyardLevel);
    }

    /// <summary>What is done at once passes as a work of no length.</summary>
    static bool IsAtWork(Ship ship) => !ship.CheckWorkForUpgradeShip()
        && Territory.Instance.Works.GetWorkInfosByTargetIDX(ship.shipUID).Any(work => work.COMPLETETIME > work.STARTTIME);

    public override void Refresh()
    {
        if (!Visible || Ship is not { } ship) return;
        if (IsAtWork(ship) || TableShipLevelUpRequirementInfo.Instance.Get(ship.shipKind, ship.shipLevel + 1) == null)
        {
            Close();
            return;
        }
        var next = ship.shipLevel + 1;
        GetControl<ModelView>(Components.View_Ship).Show(ship);
        SetText(Components.Label_Detail, ship.GetShipName());
        SetText(Components.Label_LevelNo, PublicUIMethod.GetLevelString(next));
        _gains.SetData(Stats(ship, next).Where(stat => stat.Plus != "").ToList(), toStart: false);
        Desk.Refresh();
    }
}
