namespace GaleHarbour;

/// <summary>What the player can do with the words of a letter, and with whoever wrote them.</summary>
public sealed class MailOptionDlg : UIForm
{
    public enum Components { Button_Copy, Button_Lord_Info, Back_Collider }

    string _text = "";
    long _writer;

    public static void Open(string text, long writer)
    {
        if (UIFormManager.Instance.OpenUIForm<MailOptionDlg>() is not { } form) return;
        (form._text, form._writer) = (text, writer);
        form.SetActive(Components.Button_Lord_Info, writer != 0);
        form.Node.Get<Cell>()?.Lay();
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Back_Collider, Close);
        BindButton(Components.Button_Copy, () =>
        {
            App.Clipboard = _text;
            Close();
        });
        BindButton(Components.Button_Lord_Info, () =>
        {
            GuildLordInfoDlg.OpenOf(_writer);
            Close();
        });
    }
}
