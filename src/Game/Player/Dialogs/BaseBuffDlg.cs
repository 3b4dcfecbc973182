namespace GaleHarbour;

/// <summary>The buffs of the port, and what can be started from here.</summary>
public sealed class BaseBuffDlg : PendingForm
{
    /// <summary>Presses the button of one entry.</summary>
    public void ButtonExec(int index) => Pending.Do();
}
