namespace GaleHarbour;

/// <summary>A row of buttons in the options' menu.</summary>
public sealed class GridItem_OptionMain : Row<OptionMainInfo>, ILocalized
{
    public enum Components { Button_0, Button_1, Button_2, Button_3, Label_0, Label_1, Label_2, Label_3, Sprite_0, Sprite_1,
        Sprite_2, Sprite_3 }

    public const int Slots = 4;
    const string Menu = "Atlas_Icon_Menu";

    static readonly Dictionary<OptionButtonType, (string Text, string Icon, string Atlas, Action Press)> _buttons = new()
    {
        [OptionButtonType.Account] = ("UI_OPTION_ACCOUNT_MANAGE", "icon_Account", "", () =>
        {
            if (Open<OptionAccountDlg>() is not { } account) return;
            account.SetLordInfo();
            account.SetAccountMenuList();
        }),
        [OptionButtonType.Language] = ("UI_OPTION_LANGUAGE_MANAGE", "icon_Guild_Language", "", () =>
        {
            if (Open<OptionLanguageDlg>() is not { } languages) return;
            languages.SetBaseLanguageItem();
            languages.SetLanguage(languages.eCurLanguage);
        }),
        [OptionButtonType.System] = ("UI_OPTION_SYSTEM", "Icon_Setup", "", () => Open<OptionSystemDlg>()),
        [OptionButtonType.Push] = ("UI_OPTION_SYSTEM_PUSH", "icon_Push", "", () => Open<OptionPushDlg>()?.SetPushItemList()),
        [OptionButtonType.Coupon] = ("UI_OPTION_ACCOUNT_COUPON_ENTER", "icon_Coupon", "", () => Open<CouponInputDlg>()),
        [OptionButtonType.BlockUser] = ("UI_OPTION_BLOCK", "icon_Block_User", "", () => Open<UserBlockDlg>()),
        [OptionButtonType.CS] = ("UI_OPTION_CUSTOMERSERVICECENTER", "icon_Customer_center", "", () =>
            Browse(SocialManager.Instance.GetCustomerServiceCenterLinkUrl())),
        [OptionButtonType.Cafe] = ("UI_COMMON_COMMUNITY", "icon_Community", "", () => Browse(SocialManager.Instance.GetCommunityLinkUrl())),
        [OptionButtonType.TermsShow] =
            ("UI_OPTION_TERMS_SHOW", "icon_Access_Terms", "", () => PublicUIMethod.OpenWebPage(SocialManager.Instance.GetPolicyUrl())),
        [OptionButtonType.WarProtectionLog] = ("UI_PROTECT_LOG_TITLE", "item_peace_00", "Atlas_Icon_Item", WarProtectionDlg.Visit),
        [OptionButtonType.GuideBook] = ("UI_GUIDBOOK_TITLE", "icon_GuideBook", Menu, () => Open<GuideBookDlg>()),
        [OptionButtonType.Subscription] = ("UI_OPTION_SYSTEM_HANDRESTORE", "icon_Recovery", Menu, () =>
        {
            PublicUIMethod.SetMessageBox(Text("UI_OPTION_SYSTEM_HANDRESTORE_TITLE"), Text("UI_OPTION_SYSTEM_HANDRESTORE_DESC_INFO"),
                Text("UI_OPTION_SYSTEM_HANDRESTORE"), () => User.Instance.KestroShop.KestroShopSubScriptionRestore());
        }),
    };

    OptionMainInfo? _info;

    static T? Open<T>() where T : UIForm
    {
        return UIFormManager.Instance.OpenUIForm<T>();
    }

    static void Browse(string url)
    {
        PublicUIMethod.OpenWebPage(url);
    }

    protected override void BindEvents()
    {
        for (var slot = 0; slot < Slots; slot++)
        {
            var at = slot;
            BindButton(Components.Button_0 + slot, () => _buttons[_info!._eOptionType[at]].Press());
        }
    }

    protected override void Show(OptionMainInfo info)
    {
        _info = info;
        for (var slot = 0; slot < Slots; slot++)
        {
            var used = slot < _info?._eOptionType.Length;
            SetActive(Components.Button_0 + slot, used);
            if (!used) continue;
            var (_, icon, atlas, _) = _buttons[_info!._eOptionType[slot]];
            if (atlas != "") SetSprite(Components.Sprite_0 + slot, atlas, icon);
            else SetSprite(Components.Sprite_0 + slot, icon);
        }
        OnLocalize();
    }

    public void OnLocalize()
    {
        for (var slot = 0; slot < _info?._eOptionType.Length; slot++)
            SetText(Components.Label_0 + slot, Text(_buttons[_info._eOptionType[slot]].Text));
    }
}
