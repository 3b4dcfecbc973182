namespace GaleHarbour;

/// <summary>The menu of the options, below the lord whose they are.</summary>
public sealed class OptionMainDlg : UIForm, ILocalized
{
    public enum Components
    {
        Button_Return, Grid_List, Label_Title, Sprite_UserPortrait, Sprite_VipLv_Portrait, Label_UserName, Label_CastleLevel,
        Label_AccountState, Button_PGS,
        TopWindow, Tween, AchievementButton, Pgs_back, LoginOutButton, RecButton,
    }

    Rows<OptionMainInfo> _list = null!;

    /// <summary>Opens the menu filled.</summary>
    public static void OpenMenu()
    {
        if (UIFormManager.Instance.OpenUIForm<OptionMainDlg>() is not { } menu) return;
        menu.SetLordInfo();
        menu.SetOptionButtonList();
    }

    public override void BindUIControls()
    {
        _list = BindList<GridItem_OptionMain, OptionMainInfo>(Components.Grid_List);
    }

    public override void Init()
    {
        SetAccountInfo();
    }

    public void OnLocalize() => SetLordInfo();

    public void SetLordInfo() =>
        ShowLord(this, Components.Label_UserName, Components.Sprite_UserPortrait, Components.Sprite_VipLv_Portrait,
            Components.Label_CastleLevel);

    /// <summary>The head of this menu and of the account's page.</summary>
    internal static void ShowLord(UIForm form, Enum name, Enum portrait, Enum vip, Enum level)
    {
        var (lord, castle) = (User.Instance.LORD, Territory.Instance.GetCastleLevel());
        form.SetText(name, lord.GetName());
        form.SetPortrait_Lord(portrait, lord.GetImage());
        PublicUIMethod.SetVipFrameAndEffect(form.GetGameObject(vip), User.Instance.vipInfo.Level);
        form.SetText(level, PublicUIMethod.GetCastleLevelString(castle));
    }

    /// <summary>The hint that the player could lose an account that is linked to nothing.</summary>
    public void SetAccountInfo()
    {
        if (Kestro.User.LocalUser is { } user)
            SetActive(Components.Label_AccountState, !user.IsLinked("facebook", "facebook_arcade", "google", "kestro"));
    }

    public void SetOptionButtonList()
    {
        var all = Enum.GetValues<OptionButtonType>().Where(type => type switch
        {
            OptionButtonType.None or OptionButtonType.END => false,
            OptionButtonType.Push => false,   // a desktop is told nothing while the game is closed
            OptionButtonType.Subscription => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SUBSCRIPTION),
            OptionButtonType.Language => !User.IsChina()
                && TableLanguageInfo.Instance.GetAll().Values.Count(row => row._languageUse != 0) > 1,
            _ => true,
        });
        _list.SetData(all.Chunk(GridItem_OptionMain.Slots).Select(types => new OptionMainInfo(types)));
    }
}
