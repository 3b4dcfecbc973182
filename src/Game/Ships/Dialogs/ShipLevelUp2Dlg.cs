using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The next level of a ship: what it adds, what it takes, and the order for it.</summary>
public sealed class ShipLevelUp2Dlg : ShipDialog
{
    public enum Components
    {
        Button_ResourceBread, Button_ResourceWood, Button_ResourceSilver, Button_Gold, Label_Bread, Label_Wood, Label_Silver, Label_Cash, Button_Return, Button_ImmUpgrade, Button_Upgrade, Label_LevelNo, Label_Detail, Label_ImmUpgrade,
        Label_GoldNum, Label_UpgradeTime, Sheet_Requirement, Label_Upgrade, Sprite_Gold, Sprite_Clock, ScrollView, Sprite_Ship,
    }

    InfinityGrid _needs = null!, _gains = null!;
    GameLogic.Resources.ASSET _cost;
    long _seconds;
    List<Item> _items = [];

    public override void BindUIControls()
    {
        BindControl<Components>();
        _needs = GetControl<InfinityGrid>(Components.Sheet_Requirement);
        _needs.Init<RequirementRow>();
        _gains = GetControl<InfinityGrid>(Components.ScrollView);
        _gains.Init<BuildingDetailRow>();
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Upgrade, Click_LevelUp);
        BindButton(Components.Button_ImmUpgrade, Click_ImmLevelUp);
        PurchaseResourceDlg.BindStocks(this, Components.Button_ResourceBread, Components.Button_ResourceWood, Components.Button_ResourceSilver, () => _cost);
    }

    public override void Refresh()
    {
        if (!Visible || Docked is not { } docked || Ship is not { } ship) return;
        if (!docked.CanShipLevelUp || !docked.CalcLevelUpCost(out _cost, out _seconds, out var cannons, out var others))
        {
            Close();
            return;
        }
        var (user, next) = (User.Instance, ship.shipLevel + 1);
        _items = [.. cannons, .. others];
        foreach (var (label, value) in ((Components, long)[])[(Components.Label_Bread, user.Bread), (Components.Label_Wood, user.Wood), (Components.Label_Silver, user.Silver), (Components.Label_Cash, user.Gold)]) SetText(label, value, true);
        SetSprite(Components.Sprite_Ship, ship.GetIconName);
        SetText(Components.Label_Detail, ship.GetShipName_n_Kind());
        SetText(Components.Label_LevelNo, PublicUIMethod.GetLevelString(next));
        SetText(Components.Label_UpgradeTime, PublicMethod.TimeToString(_seconds));
        SetText(Components.Label_GoldNum, Gold, true);
        _gains.SetData(Stats(ship, next).Where(stat => stat.Plus != "").ToList(), toStart: false);

        List<Requirement> needs = [];
        if (!Ship.IsEnableLevelUp_Building(ship.shipKind, next) && TableShipLevelUpRequirementInfo.Instance.Get(ship.shipKind, next) is { } row)
            needs.Add(new($"icon_Building_{KIND_BUILD_SHIPYARD:D2}", PublicUIMethod.GetSLevelAndName(row.buildShipyardLevel, Text(TableBuildingInfo.Instance.Get(KIND_BUILD_SHIPYARD)?.buildingName ?? "")), false, () => GoTo(KIND_BUILD_SHIPYARD)));
        needs.AddRange(Requirement.Stocks(_cost));
        needs.AddRange(_items.Select(item => Requirement.Amount(TableItemInfo.Instance.Get(item.kind)?.itemIcon ?? "", Inventory.Instance.GetItemKindNum(item.kind), item.num, () => MainForge2Dlg.GoTo(this, item.kind))));
        _needs.SetData(needs, toStart: false);
        Grey(Components.Button_ImmUpgrade, !CanRise);
        Grey(Components.Button_Upgrade, !CanRise || !ResourceItems.Has(_cost) && !ResourceItems.Cover(_cost));
    }

    bool CanRise => Ship is { } ship && Ship.IsEnableLevelUp_Building(ship.shipKind, ship.shipLevel + 1) && Ship.IsEnableLevelUp_ExsitItem(ship.shipKind, ship.shipLevel + 1);
    long Gold => ResourceItems.Cover(_cost) ? User.Instance.CalcNeedGoldFromMyAssets(0, 0, 0, 0, _seconds) : User.Instance.CalcNeedGoldFromMyAssets(_cost, _seconds);

    void Click_LevelUp()
    {
        if (!CanRise) return;
        if (!ResourceItems.Has(_cost))
        {
            if (!ResourceItems.Offer(_cost, false, Click_LevelUp)) PublicSoundMethod.PlayClickFail();
            return;
        }
        PublicSoundMethod.PlayShipMakeOrRepair();
        this.CloseWith(() => Order(false));
    }

    void Click_ImmLevelUp()
    {
        if (!CanRise) return;
        if (!User.Instance.IsEnoughGold(Gold))
        {
            PublicUIMethod.WarningEnoughGold(true, Gold);
            return;
        }
        PublicSoundMethod.PlayBuyGold();
        this.CloseWith(() => Order(true));
    }

    bool Order(bool immediate) => Ship is { } ship && Territory.Instance.Send_GS_COMMAND_REQ_ShipLevelUp(ship.shipUID, ship.shipKind, ship.shipLevel + 1, immediate);
}
