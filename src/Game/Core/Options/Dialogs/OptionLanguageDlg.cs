namespace GaleHarbour;

/// <summary>The language of the game. A pick shows at once; the server hears of it when the choice is closed.</summary>
public sealed class OptionLanguageDlg : UIForm
{
    public enum Components { Button_Return, Label_Title, Label_Language_Explanation, Infinity_Grid_Script_Country }

    bool _saved;

    public short eCurLanguage { get; private set; }

    Rows<BaseLanguageInfo> _list = null!;

    public override void BindUIControls()
    {
        _list = BindList<GridItem_BaseLanguage, BaseLanguageInfo>(Components.Infinity_Grid_Script_Country);
    }

    public override void Init()
    {
        eCurLanguage = Language.Instance.GetLanguageCode();
    }

    /// <summary>The player's language first, the others in their order.</summary>
    public void SetBaseLanguageItem()
    {
        var current = Language.Instance.GetLanguageCode();
        var offered = TableLanguageInfo.Instance.GetAll().Values.Where(row => row._languageUse != 0)
            .OrderBy(row => row._languageKind != current).ThenBy(row => row._languageSequence);
        _list.SetData(offered.Chunk(GridItem_BaseLanguage.Slots).Select(languages => new BaseLanguageInfo(languages)));
    }

    public void SetLanguage(short code)
    {
        eCurLanguage = code;
        Language.Instance.SetLanguage(code, bSendServer: false, bUpdateOption: false);
        foreach (var row in _list.Grid.Rows) row.Refresh();
    }

    public void SaveLanguageOption(bool refresh) => Language.Instance.SetLanguage(eCurLanguage, bSendServer: true, refresh);

    public override void Close()
    {
        _saved = true;
        SaveLanguageOption(true);
        base.Close();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (!_saved && IsOpenInitialize) Language.Instance.SetLanguageByServer();
    }
}
