namespace GaleHarbour;

// Boxes for one purpose.
public partial class MessageBoxDlg
{
    /// <summary>The lord is too tired: offers what refreshes him.</summary>
    public static void Open_LackStamina() => Pending.Do();
    /// <summary>What a guild demands of those who want to join.</summary>
    public void SetGuildJoinErrorPopup(string title, string contents, string requirement, string button) => Pending.Do();
}
