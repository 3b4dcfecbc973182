using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>A ship's name, state and stats, and what her next level would add.</summary>
public sealed class MainDetailShipDlg2 : ShipDialog
{
    public enum Components { Button_Exit, Label_ShipName, Label_Level, Label_Endurance, Label_Explain, View_Ship, Slider_Endurance, Grid_Stat, Button_NameChange, Button_Color, Button_Sell }

    Rows<BuildingDetail> _stats = null!;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _stats = BindList<BuildingDetailRow, BuildingDetail>(Components.Grid_Stat);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Exit);
        BindButton(Components.Button_NameChange, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            if (Ship is { } ship) LordReNameDlg.OpenFor(ship);
        });
        BindButton(Components.Button_Sell, Sell);
        BindButton(Components.Button_Color, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            Close();
            UIFormManager.Instance.OpenUIForm<ShipColorDlg>();
        });
    }

    /// <summary>Who has no great castle yet still needs each ship.</summary>
    static bool MaySell => Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_CASTLE) >= TableConstData.Instance.CONST_SHIP_SALE_OPEN_CASTLE_LEVEL
        || QuestManager.Instance.NormalQuestList.HasCompletedOrRewarded(TableConstData.Instance.CONST_SHIP_SALE_OPEN_QUEST_KIND);

    void Sell()
    {
        const int Great = 13;
        PublicSoundMethod.PlayClickCommon();
        if (Ship is not { } ship || Territory.Instance.GetBuildInfo(KIND_BUILD_DOCK) is not { } dock) return;
        if (!MaySell)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_DOCK_SELLING_SHIP"));
            return;
        }
        var question = ship.GetTier() >= Great ? string.Format(Text("UI_DOCK_MESSAGE_COMPLETE_SELLING_SHIP_WARNING"), ship.GetShipName_n_Kind()) : Text("UI_DOCK_MESSAGE_COMPLETE_SELLING_SHIP_ADVICE");
        PublicUIMethod.SetMessageBox(ship.GetShipName_n_Kind(), question, Text("UI_COMMON_SELL"), () =>
        {
            SendBytes(b => b.GS_DOCK_SHIPSELL_REQ(ship.shipUID, ship.shipKind, dock.i16PosIndex));
            Close();
        }, Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    public override void Refresh()
    {
        if (!Visible || Ship is not { } ship) return;
        SetActive(Components.Button_Sell, !ship.IsUniqueShip);
        GetControl<ModelView>(Components.View_Ship).Show(ship);
        SetText(Components.Label_ShipName, ship.GetShipName_n_Kind());
        SetText(Components.Label_Level, PublicUIMethod.GetLevelString(ship.shipLevel));
        SetText(Components.Label_Explain, Text(ship.GetShipInfo?.explain ?? ""));
        SetText(Components.Label_Endurance, $"{ship.buffedCurDurability:N0}/{ship.buffedMaxDurability:N0}");
        SetProgressBarValue(Components.Slider_Endurance, (float)ship.durabilityRatio);
        var next = ship.shipLevel < TableShipLevelUpRequirementInfo.Instance.GetAllowableMaxLevel(ship.shipKind) ? ship.shipLevel + 1 : ship.shipLevel;
        _stats.SetData(Stats(ship, next).ToList(), toStart: false);
    }
}
