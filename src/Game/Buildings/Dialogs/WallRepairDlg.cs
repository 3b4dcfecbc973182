using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Mends the rampart: a part of what its level cost, by what is missing of the walls.</summary>
public sealed class WallRepairDlg : UIForm
{
    public enum Components { Button_X, Slider_Durability, Label_Num, Sheet_Requirement, Button_Repair, Label_Repair, Label_Time, Button_Imm, Label_Imm, Label_GoldNumber, Sprite_Gold, Sprite_Clock }

    InfinityGrid _needs = null!;
    GameLogic.Resources.ASSET _cost;
    long _seconds;
    /// <summary>The cannons that the repair takes.</summary>
    (int Kind, long Count) _cannons;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.ChangeEquipPreset];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    static TerritoryBuilding? Rampart => OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(KIND_BUILD_RAMPART)?.BuildingData;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _needs = GetControl<InfinityGrid>(Components.Sheet_Requirement);
        _needs.Init<RequirementRow>();
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_X);
        BindButton(Components.Button_Repair, OnClick_Repair);
        BindButton(Components.Button_Imm, OnClick_ImmRepair);
    }

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh()
    {
        if (!Visible || Rampart is not { } rampart || rampart.GetCurrentBuildingInfo() is not { } row) return;
        var most = (int)row.value[0];
        var part = (1 - rampart.Durability / (double)most) * PublicMethod.BP_RATE(row.value[5]);
        var cost = new RequireToProduce { bread = part * row.buildCostBread, wood = part * row.buildCostWood, silver = part * row.buildCostSilver, timeSec = part * row.buildTime };
        BuffAssistant.CalcToRepairRampart(ref cost);
        (_cost, _seconds) = (new() { bread = cost.Bread, wood = cost.Wood, silver = cost.Silver }, cost.TimeSec);
        _cannons = row.costItems.FirstOrDefault() is { kind: > 0 } need ? (need.kind, (long)Math.Ceiling(part * need.num)) : default;

        SetText(Components.Label_Num, $"{BuffAssistant.CalcRampartDurability(rampart.Durability):N0}/{BuffAssistant.CalcRampartDurability(most):N0}");
        SetProgressBarValue(Components.Slider_Durability, rampart.Durability / (float)most);
        SetText(Components.Label_Time, PublicMethod.TimeToString(_seconds));
        SetText(Components.Label_GoldNumber, Gold, true);
        List<Requirement> needs = [.. Requirement.Stocks(_cost)];
        if (_cannons.Count > 0) needs.Add(Requirement.Amount(TableItemInfo.Instance.Get(_cannons.Kind)?.itemIcon ?? "", Inventory.Instance.GetItemKindNum(_cannons.Kind), _cannons.Count, () => MainForge2Dlg.GoTo(this, _cannons.Kind)));
        _needs.SetData(needs, toStart: false);
        Grey(Components.Button_Imm, !HasCannons);
        Grey(Components.Button_Repair, !HasCannons || !ResourceItems.Has(_cost) && !ResourceItems.Cover(_cost));
    }

    bool HasCannons => Inventory.Instance.GetItemKindNum(_cannons.Kind) >= _cannons.Count;
    long Gold => ResourceItems.Cover(_cost) ? User.Instance.CalcNeedGoldFromMyAssets(0, 0, 0, 0, _seconds) : User.Instance.CalcNeedGoldFromMyAssets(_cost, _seconds);

    void OnClick_Repair()
    {
        TellLesson(Components.Button_Repair);
        if (!ResourceItems.Has(_cost))
        {
            if (!ResourceItems.Offer(_cost, false, OnClick_Repair)) PublicSoundMethod.PlayClickFail();
            return;
        }
        PublicSoundMethod.PlayClickCommon();
        Order(false);
    }

    void OnClick_ImmRepair()
    {
        if (User.Instance.IsEnoughGold(Gold)) Order(true);
        else PublicUIMethod.WarningEnoughGold(true, Gold);
    }

    void Order(bool immediate)
    {
        if (Rampart is { } rampart && Territory.Instance.CheckAreadyRegistWorkAndErrorMessage(rampart.idx))
            this.CloseWith(() => Territory.Instance.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.BUILDING_REPAIR_TYPE, rampart.kind, rampart.posIndex, _cannons.Kind, immediate));
    }
}
