namespace GaleHarbour;

/// <summary>Invites the player to tell the makers what would make the game better, and shows the way to the help desk.</summary>
public sealed class SendOpinionInfoDlg : UIForm
{
    public enum Components { Button_Confirm, Button_Go, Back_Collider, Button_Exit }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Confirm, () => UIFormManager.Instance.OpenUIForm<SendOpinionDlg>());
        BindButton(Components.Button_Go, () => PublicUIMethod.OpenWebPage(SocialManager.Instance.GetCustomerServiceCenterLinkUrl()));
    }
}
