namespace GaleHarbour;

/// <summary>While the bars are out of the way, tells how they come back, until the player has read it often enough.</summary>
[Form(Kept = true)]
public sealed class UITouchDlg : UIForm
{
    public enum Components { Sprite_back, Label_Guide }

    const int Enough = 10;

    static string Key => $"UI_GUIDE_CNT_{User.Instance.UID}";

    public override void Init() => (IsStatic, ignoreOpenCheck) = (true, true);

    public static void Offer()
    {
        if (Prefs.GetInt(Key) < Enough) UIFormManager.Instance.OpenUIForm<UITouchDlg>();
    }

    public static void HideUI()
    {
        if (UIFormManager.Instance.FindUIForm<UITouchDlg>() is not { Visible: true, Closing: false } guide) return;
        Prefs.Set(Key, Prefs.GetInt(Key) + 1);
        guide.Close();
    }
}
