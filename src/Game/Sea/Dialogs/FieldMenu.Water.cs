namespace GaleHarbour;

// Open water: the player's own isle can go there, for good or for a while.
public static partial class FieldMenu
{
    public static List<MenuButton> OfWater(int x, int y) => User.Instance.IsAssaulting
        ? [new("UI_FIELD_MENU_TELEPORT", "icon_Teleport", () => PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_TELEPORT_CANT_DURING_ASSULT")))]
        : [new("UI_FIELD_MENU_ASSULT", "ship", () => SailOut(x, y)) { ReadyAt = AssaultUtil.FreeAgainAt },
            new("UI_FIELD_MENU_TELEPORT", "icon_Teleport", () => N3DWorkInfoDlg.OpenForIsle(N3DWorkInfoDlg.WorkInfoFlag.IsleMove, x, y))];

    static void SailOut(int x, int y)
    {
        if (PublicMethod.IsBattleRoyalServer() && !AssaultUtil.IsAvailableFreeAssault() && AssaultUtil.GetAssaultTicketCount() > 0)
            ErrorNetworkHandler.OnError(R_FAIL_BATTLEROYAL_USE_ITEM);   // orders do not count there
        else if (AssaultUtil.IsAvailableFreeAssault() || AssaultUtil.GetAssaultTicketCount() > 0)
            N3DWorkInfoDlg.OpenForIsle(N3DWorkInfoDlg.WorkInfoFlag.AssaultIsleMove, x, y);
        else PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NO_ASSULT_ITEM"));
    }
}
