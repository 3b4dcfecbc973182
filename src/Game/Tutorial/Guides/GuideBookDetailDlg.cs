namespace GaleHarbour;

/// <summary>A page of the guide book.</summary>
public sealed class GuideBookDetailDlg : UIForm
{
    public enum Components { Label_Title, Button_Return, Sprite_Icon, Label_SubTitle, Label_Content }

    int _Order;

    public static void OpenAt(int order)
    {
        if (UIFormManager.Instance.GetUIForm<GuideBookDetailDlg>() is not { } form) return;
        form._Order = order;
        form.Open();
    }

    public override void Open()
    {
        if (TableGuideBookInfo.Instance.Get(_Order) is not { } page) return;
        base.Open();
        SetSprite(Components.Sprite_Icon, page.atlas, page.icon);
        SetText(Components.Label_SubTitle, Text(page.title));
        SetText(Components.Label_Content, Text(page.content));
    }
}
