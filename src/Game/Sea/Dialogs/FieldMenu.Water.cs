namespace GaleHarbour;

// Open water: the player's own isle can be carried there.
public static partial class FieldMenu
{
    public static List<MenuButton> OfWater(int x, int y) => User.Instance.IsAssaulting
        ? [new("UI_FIELD_MENU_TELEPORT", "icon_Teleport", () => PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_TELEPORT_CANT_DURING_ASSULT")))]
        : [new("UI_FIELD_MENU_TELEPORT", "icon_Teleport", () => N3DWorkInfoDlg.OpenForIsle(N3DWorkInfoDlg.WorkInfoFlag.IsleMove, x, y))];
}
