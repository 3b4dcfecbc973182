namespace GaleHarbour;

// Open water: the player's own isle can be carried there.
public static partial class FieldMenu
{
    const int WholeIsle = 2;

    public static List<MenuButton> OfWater(int x, int y) => User.Instance.IsAssaulting
        ? [new("UI_FIELD_MENU_TELEPORT", "icon_Teleport", () => PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_TELEPORT_CANT_DURING_ASSULT")))]
        : [new("UI_FIELD_MENU_TELEPORT", "icon_Teleport", () => MoveIsle(x, y))];

    /// <summary>A ticket carries the isle; without one gold does.</summary>
    static void MoveIsle(int x, int y)
    {
        if (FieldMapManager.Get(FieldType.PVP) is not { } map || !map.fMap.IsMovableZone(x, y, WholeIsle))
        {
            PublicSoundMethod.PlayClickFail();
            PopUpAlarmDlg.Tell(Text("ERROR_LOCATION_CANT_MOVE"));
            return;
        }
        var ticket = TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_TERRITORY_SPECIFIC_MOVE);
        if (ticket == null) return;
        var held = Inventory.Instance.GetItemKindNum(ticket.itemKind);
        void Send() => SendBytes(b => b.GS_FIELD_MOVE_ISLE_REQ(x, y, ticket.itemKind, CurGold: User.Instance.Gold,
            CurItemCount: (int)held));
        if (held > 0)
        {
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_FIELD_MESSAGE_CONFIRM_TELEPORT"), Text("UI_COMMON_CONFIRM_CHECK"), Send, Text("UI_COMMON_CONFIRM_CANCEL"));
            return;
        }
        var price = ticket.itemvalue6;
        Open<MessageBoxDlg>()?.SetPurchase(Text("UI_COMMON_NOTICE"), string.Format(Text("UI_FIELD_MESSAGE_CONFIRM_BUY_ITEM"), Text(ticket.itemName)), price, eRESOURCE_TYPE.eGOLDMINE, Text("UI_COMMON_BUY"), () =>
        {
            if (User.Instance.Gold < price) PublicUIMethod.WarningEnoughGold(true);
            else Send();
        });
    }
}
