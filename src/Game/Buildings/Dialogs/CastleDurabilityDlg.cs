using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The state of the castle: masons mend a part of it each half hour; gold mends all and puts out its fire.</summary>
public sealed class CastleDurabilityDlg : UIForm
{
    public enum Components { Button_X, Button_Extinguish, Button_Repair, Label_Extinguish, Label_GoldNumber, Label_Repair, Label_Time,
        Slider_Durability, Label_Num, Label_Detail }

    enum Mending : sbyte { Part = 2, All = 3 }

    const int Price = GoldPrice.WholeCastle;

    /// <summary>What the fire takes in a second.</summary>
    int _damage;

    static TerritoryBuilding? Castle => TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_CASTLE)?.BuildingData;
    static WORK_INFO? Fire => Territory.Instance.Works.GetWorkInfo(Territory.Instance.Works.GetWorkIDX_FireDurabilityType());
    /// <summary>How long the masons still rest.</summary>
    static long Rest =>
        Territory.Instance.GetBuildInfo(KIND_BUILD_CASTLE) is { accelerate_start: > 0 } castle
        ? ServerClock.Left(castle.accelerate_start + Houses.MasonsRest) : 0;

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated];

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Repair, () => Mend(Mending.Part));
        BindButton(Components.Button_Extinguish, () =>
        {
            if (User.Instance.IsEnoughGold(Price)) Mend(Mending.All);
            else PublicUIMethod.WarningEnoughGold(Price);
        });
    }

    public override void Open()
    {
        base.Open();
        Ask(b => b.GS_ISLE_STATUS_GET_REQ(UserID: User.Instance.UID), ack =>
        {
            var isle = (eFIELD_ISLE_STATUS)ack.IsleStatus;
            _damage = isle.HasFlag(eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_BIGFIRE_CASTLE) ? 100
                : isle.HasFlag(eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_FIRE_CASTLE) ? 1 : 0;
        });
        Refresh();
        Call(Refresh, 1, 1);
    }

    public override void Refresh()
    {
        if (!Visible || Castle is not { } castle || castle.GetCurrentBuildingInfo() is not { } row) return;
        var (most, fire, rest) = (row.Durability, Fire, Rest);
        if (castle.Durability >= most && fire == null)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_CASTLE_ENDURANCE_FULL_MESSAGE"));
            Close();
            return;
        }
        var left = Math.Max(0, castle.Durability - _damage * (fire == null ? 0 : fire.GetTotalTime() - fire.Left));
        SetText(Components.Label_Num, $"{left:N0}/{most:N0}");
        SetProgressBarValue(Components.Slider_Durability, left / (float)most);
        SetText(Components.Label_Detail, fire == null ? Text("UI_CASTLE_ENDURANCE_FIRE_REPAIR_MESSAGE")
            : string.Format(Text("UI_CASTLE_ENDURANCE_EXTINGUISH_REPAIR_MESSAGE"), (fire.Left + 59) / 60));
        SetText(Components.Label_GoldNumber, Price, true);
        var whole = left >= most;
        // While they may be called it tells how long they will rest then
        SetText(Components.Label_Time, PublicMethod.TimeToString(rest > 0 || whole ? rest : Houses.MasonsRest));
        Grey(Components.Button_Repair, rest > 0 || whole);
    }

    static void Mend(Mending how)
    {
        PublicSoundMethod.PlayCompleteBuild();
        Ask(b => b.GS_BUILDING_DURABILITY_REPAIR_REQ((sbyte)how));   // a second tap would pay again
    }
}
