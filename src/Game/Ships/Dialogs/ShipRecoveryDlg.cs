using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The ships that have sunk, those first that will be lost soonest. Until then each can be raised.</summary>
public sealed class ShipRecoveryDlg : ShipDialog
{
    public enum Components
    {
        Label_Title, Button_Return, View_Ship, Button_Left, Button_Right, Button_Ship_Recovery, Label_SelectNum, Label_ShipName,
        Label_TimeNum, Label_Recovery, Label_Description, Info,
    }

    Rows<BuildingDetail> _stats = null!;

    static List<Ship> Sunk =>
        [.. User.Instance.Ships.GetRecoveryShipIDs().Select(User.Instance.Ships.GetShipFromShipID).OfType<Ship>()
            .OrderBy(ship => ship.RecoveryRemainSec())];

    public override void BindUIControls() => _stats = BindList<BuildingDetailRow, BuildingDetail>(Components.Info);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Left, () => Turn(-1));
        BindButton(Components.Button_Right, () => Turn(1));
        BindButton(Components.Button_Ship_Recovery, OnClick_Recovery);
    }

    public override void Open()
    {
        if (Sunk is not [var first, ..]) return;
        Show(first.shipUID);
        base.Open();
        Call(Refresh_Time, 0, 1);
    }

    void Turn(int step)
    {
        var ships = Sunk;
        if (ships.Count == 0) return;
        Show(ships[(Math.Max(0, ships.IndexOf(Ship!)) + step + ships.Count) % ships.Count].shipUID);
        Refresh();
    }

    public override void Refresh()
    {
        if (!Visible || Closing) return;
        var ships = Sunk;
        if (ships.Count == 0)
        {
            Close();
            return;
        }
        if (Ship is not { } ship || !ships.Contains(ship)) Show((ship = ships[0]).shipUID);
        GetControl<ModelView>(Components.View_Ship).Show(ship);
        SetText(Components.Label_ShipName, ship.GetShipName());
        SetText(Components.Label_SelectNum, $"{ships.IndexOf(ship) + 1}/{ships.Count}");
        SetText(Components.Label_Description, Text("UI_SHIP_RECOVERY_NOTICE_TIME_OVER"));
        foreach (var control in (Components[])[Components.Button_Left, Components.Button_Right, Components.Label_SelectNum])
            SetActive(control, ships.Count > 1);
        _stats.SetData([.. AllStats.Select(stat => Detail(stat.Text, stat.Icon, stat.Value(ship)))]);
        Refresh_Time();
    }

    void Refresh_Time()
    {
        if (Visible && Ship is { } ship)
            SetText(Components.Label_TimeNum, PublicMethod.TimeToString(Math.Max(0, ship.RecoveryRemainSec())));
    }

    /// <summary>She needs a berth to come back to.</summary>
    void OnClick_Recovery()
    {
        if (Ship is not { } ship) return;
        if (User.Instance.Ships.GetLaunchedNormalShip() < User.Instance.Ships.MaxOwnerbleShipCount())
        {
            ShipRecoveryPopUpDlg.OpenFor(ship);
            return;
        }
        PublicSoundMethod.PlayClickFail();
        PublicUIMethod.SetPopUpAlarmMsg(PublicMethod.WhyNoBerth);
    }
}
