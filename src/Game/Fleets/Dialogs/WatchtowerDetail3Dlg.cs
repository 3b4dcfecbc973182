namespace GaleHarbour;

/// <summary>The ships of one fleet, with those aboard. An own fleet, or one that guards the player's port, can be sent home.</summary>
public sealed class WatchtowerDetail3Dlg : UIForm
{
    public enum Components { Back_Collider, Button_Close, Label_Title, Grid_ShipDetail, Button_Storage, Label_Storage }

    const int MostRows = 6;

    Rows<Ship> _ships = null!;
    long _rally, _user;

    public override void BindUIControls() => _ships = BindList<GridItem_WatchShip, Ship>(Components.Grid_ShipDetail);

    public override void BindUIEvents() => BindButton(Components.Button_Storage, SendHome);

    /// <param name="support">What the fleet helps with; 0 when nobody may send it home.</param>
    public static void OpenFor(RallyInfo.Member member, long support = 0)
    {
        if (UIFormManager.Instance.OpenUIForm<WatchtowerDetail3Dlg>() is not { } dialog) return;
        (dialog._rally, dialog._user) = (support, member.UserID);
        dialog.SetText(Components.Label_Title, member.Name);
        dialog.SetActive(Components.Button_Storage, support != 0);
        dialog._ships.SetFitting(member.Ships.OrderByDescending(ship => ship.shipKind), MostRows);
        dialog.Node.Get<Cell>()?.Lay();
    }

    void SendHome() => PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_FIELD_MESSAGE_CONFIRM_RETURN_FLEET"),
        Caption.Translate("Send home"), () =>
        {
            SendBytes(b => b.GS_FLEET_SUPPORT_WITHDRAW_REQ(_rally, _user));
            UIFormManager.Instance.CloseUIForm<FleetSupportDlg>();
            Close();
        }, Text("UI_COMMON_CONFIRM_CANCEL"));
}
