using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Mends the rampart: a part of what its level cost, by what is missing of the walls.</summary>
public sealed class WallRepairDlg : UIForm
{
    public enum Components
    {
        Button_X, Slider_Durability, Label_Num, Sheet_Requirement, Button_Repair, Label_Repair, Label_Time, Button_Imm, Label_Imm,
            Label_GoldNumber, Sprite_Gold,
        Sprite_Clock,
    }

    public OrderDesk Desk { get; private set; } = null!;

    public override eGameEvent[] updateEventIDs => OrderDesk.Events;

    static TerritoryBuilding? Rampart => TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_RAMPART)?.BuildingData;

    public override void BindUIEvents() => Desk = new(this)
    {
        Order = Components.Button_Repair, Time = Components.Label_Time, Now = Components.Button_Imm,
        Gold = Components.Label_GoldNumber, Needs = Components.Sheet_Requirement,
        Makes = [eCOMMAND_TYPE.BUILDING_REPAIR_TYPE],
        Target = () => Rampart?.idx ?? 0,
        Price = () => Rampart is { } rampart && rampart.GetCurrentBuildingInfo() is { } row
            ? OrderPrice.OfRepair(row, rampart.Durability, Buyer.Me) : null,
        Send = now => Territory.Instance.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.BUILDING_REPAIR_TYPE, KIND_BUILD_RAMPART,
            Rampart!.posIndex, 0, now),
    };

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh()
    {
        if (!Visible || Rampart is not { } rampart || rampart.GetCurrentBuildingInfo() is not { } row) return;
        var most = row.Durability;
        SetText(Components.Label_Num,
            $"{BuffAssistant.CalcRampartDurability(rampart.Durability):N0}/{BuffAssistant.CalcRampartDurability(most):N0}");
        SetProgressBarValue(Components.Slider_Durability, rampart.Durability / (float)most);
        Desk.Refresh();
    }
}
