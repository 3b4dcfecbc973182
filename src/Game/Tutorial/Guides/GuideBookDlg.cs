namespace GaleHarbour;

/// <summary>The help of the game: a page for each subject, and the way to more of it on the web.</summary>
public sealed class GuideBookDlg : UIForm
{
    public enum Components { Label_Title, Button_Return, Button_More1, Grid_GuideBook, Button_RemoveIcon, Sprite_CheckRemoveIcon }

    /// <summary>Where the help centre has the game, by language; all others read English.</summary>
    static readonly Dictionary<eLANGUAGE_CODE, string> _pages = new()
    {
        [eLANGUAGE_CODE.KOR] = "ko/categories/115001190748-%EA%B2%8C%EC%9E%84%EB%82%B4%EC%9A%A9",
        [eLANGUAGE_CODE.ENG] = "en-us/categories/115001190748-Game",
        [eLANGUAGE_CODE.ZHO] = "zh-cn/categories/115001190748-%E6%B8%B8%E6%88%8F%E5%86%85%E5%AE%B9",
        [eLANGUAGE_CODE.JPN] = "ja/categories/115001190748-%E3%82%B2%E3%83%BC%E3%83%A0",
        [eLANGUAGE_CODE.NAN] = "zh-tw/categories/115001190748-%E9%81%8A%E6%88%B2%E5%85%A7%E5%AE%B9",
        [eLANGUAGE_CODE.GER] = "de/categories/115001190748-Spiel",
        [eLANGUAGE_CODE.FRA] = "fr/categories/115001190748-Jeu",
        [eLANGUAGE_CODE.RUS] = "ru/categories/115001190748-%D0%A1%D0%BE%D0%B4%D0%B5%D1%80%D0%B6%D0%B0%D0%BD%D0%B8%D0%B5-%D0%B8%D0%B3%D1%80%D1%8B",
    };

    Rows<NrGuideBookInfo> _subjects = null!;

    public override void BindUIControls() => _subjects = BindList<GridItem_GuideBook, NrGuideBookInfo>(Components.Grid_GuideBook);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_More1, () =>
            PublicUIMethod.OpenWebPage(HelpCentre((eLANGUAGE_CODE)Language.Instance.GetLanguageCode())));
        BindButton(Components.Button_RemoveIcon, ToggleIcon);
    }

    public static string HelpCentre(eLANGUAGE_CODE language) =>
        $"{KestroURL.KestroServerURL}/hc/{_pages.GetValueOrDefault(language, _pages[eLANGUAGE_CODE.ENG])}";

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh()
    {
        _subjects.SetData(TableGuideBookInfo.Instance.GetAll().Values.OrderBy(page => page.order));
        SetActive(Components.Sprite_CheckRemoveIcon, OptionManager.Instance.OptionGuideBook == OptionToggle.On);
    }

    /// <summary>Shows the book beside the port's bars, or takes it away.</summary>
    void ToggleIcon()
    {
        var options = OptionManager.Instance;
        options.OptionGuideBook = options.OptionGuideBook == OptionToggle.On ? OptionToggle.Off : OptionToggle.On;
        options.SaveSystemSettingToPrefs();
        Refresh();
        if (options.OptionGuideBook == OptionToggle.Off)
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_GUIDBOOK_MORE_OPTION_SETING_TIP"),
                Text("UI_COMMON_CONFIRM_CHECK"));
    }
}
