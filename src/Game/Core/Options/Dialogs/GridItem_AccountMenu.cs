using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

/// <summary>A line of the account's menu.</summary>
public sealed class GridItem_AccountMenu : Row<AccountMenuInfo>, ILocalized
{
    public enum Components { Label_Menu, Sprite_Item_Background, END }

    AccountMenuInfo? _info;

    protected override void BindEvents() => BindButton(Components.Sprite_Item_Background, Click_Menu);

    protected override void Show(AccountMenuInfo info)
    {
        _info = info;
        OnLocalize();
    }

    public void OnLocalize() => SetText(Components.Label_Menu, _info?._MenuName ?? "");

    void Click_Menu()
    {
        if (_info == null) return;
        switch (_info._eMenuType)
        {
            case AccountMenuInfo.Type.AccountInterlock: UIFormManager.Instance.OpenUIForm<PopupAccountDlg>(); break;
            case AccountMenuInfo.Type.CouponInput: UIFormManager.Instance.OpenUIForm<CouponInputDlg>(); break;
            case AccountMenuInfo.Type.ChangeLord: SendBytes<Fb.GS_TERRITORY_LIST_REQ>(); break;
            case AccountMenuInfo.Type.Logout:
                ImportantMessageBoxDlg.Show(new Builder().SetText(Text("UI_OPTION_ACCOUNT_LOGOUT"),
                    Text("UI_OPTION_ACCOUNT_LOGOUT_WARNING")).SetPositiveButtonText(Text("UI_OPTION_ACCOUNT_LOGOUT")).SetButtonCB(answer =>
                {
                    if (answer == IMessageCB.ePositiveButton) PublicMethod.LogoutAndRestartGame();
                }).Build());
                break;
            case AccountMenuInfo.Type.AgainViewIntroMovie:
                UIFormManager.Instance.AllClear();
                Territory.Instance.PlaySound_GroundCliff(false);
                GameMain.Instance.ChangeStage(typeof(IntroStage));
                break;
        }
    }
}
