using System.Globalization;

namespace GaleHarbour;

// Which of the two login dialogs the player sees: it depends on how far their port has grown.
public sealed partial class GameFramework
{
    const string LevelKey = "LoadingLv", OwnerKey = "LoadingSN";

    bool NewLoadingDlg;

    /// <summary>The dialog that is open decides; without one, the last known level of the castle does.</summary>
    public bool IsNewLoadingDlg
    {
        get => FindLoginDlg() is { } open ? open is Login2Dlg : NewLoadingDlg;
        set => NewLoadingDlg = value;
    }

    public void UpdateNewLoadingDlg() => NewLoadingDlg = Prefs.GetInt(LevelKey, 1) > 0;

    /// <summary>Remembers the castle's level for the next start; for the same player it never goes down.</summary>
    public void SetLoadingLevel(int level)
    {
        var owner = User.Instance.UserSN.ToString(CultureInfo.InvariantCulture);
        if (Prefs.GetText(OwnerKey) != owner)
        {
            Prefs.Set(LevelKey, level);
            Prefs.Set(OwnerKey, owner);
        }
        else if (level > Prefs.GetInt(LevelKey, 1)) Prefs.Set(LevelKey, level);
        UpdateNewLoadingDlg();
    }

    public ILoginDlg? FindLoginDlg() =>
        (ILoginDlg?)UIFormManager.Instance.FindUIForm<LoginDlg>() ?? UIFormManager.Instance.FindUIForm<Login2Dlg>();

    public ILoginDlg? GetLoginDlg() =>
        IsNewLoadingDlg ? UIFormManager.Instance.GetUIForm<Login2Dlg>() : UIFormManager.Instance.GetUIForm<LoginDlg>();

    public ILoginDlg? OpenLoginDlg()
    {
        if (User.IsQA()) UIFormManager.Instance.OpenUIForm<DebugDlg>();
        return IsNewLoadingDlg ? UIFormManager.Instance.OpenUIForm<Login2Dlg>() : UIFormManager.Instance.OpenUIForm<LoginDlg>();
    }
}
