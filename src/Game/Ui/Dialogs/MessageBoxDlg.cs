namespace GaleHarbour;

/// <summary>A question or a message that the player has to answer.</summary>
public partial class MessageBoxDlg : UIForm
{
    /// <summary>What the box shows besides its text.</summary>
    [Flags]
    public enum DlgTypeFlag
    {
        None = 0, OneButton = 1, TwoButton = 2, OnlyText = 4, TextAndIcon = 8, BasicIcon = 16, RoundIcon = 32,
        ButtonItemIcon = 64, ButtonGoldIcon = 128, UseButtonIcon = 256,
    }

    public void Set(string title, string contents, string buttonYes = "", Action? onOK = null, string buttonNo = "", Action? onNo = null, DlgTypeFlag addFlag = DlgTypeFlag.None, Action? onExit = null, Action? onQuestion = null, bool isOkClickSound = true) => Pending.Do();
}
