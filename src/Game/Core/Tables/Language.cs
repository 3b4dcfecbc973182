namespace GaleHarbour;

/// <summary>The language of the game's texts, and its names in other systems.</summary>
public sealed class Language : NrTSingleton<Language>, IDataClient
{
    const string PREFS_KEY_NAME = "ZEPH_LANGUAGE";

    /// <summary>The publisher's codes. But for Chinese they are those of the desktop and of the translator, too.</summary>
    static readonly Dictionary<eLANGUAGE_CODE, string> _platformCodes = new()
    {
        [eLANGUAGE_CODE.KOR] = "ko", [eLANGUAGE_CODE.ENG] = "en", [eLANGUAGE_CODE.ZHO] = "zh", [eLANGUAGE_CODE.JPN] = "ja",
        [eLANGUAGE_CODE.NAN] = "zt", [eLANGUAGE_CODE.GER] = "de", [eLANGUAGE_CODE.FRA] = "fr", [eLANGUAGE_CODE.IND] = "id",
        [eLANGUAGE_CODE.SPA] = "es", [eLANGUAGE_CODE.POR] = "pt", [eLANGUAGE_CODE.THA] = "th", [eLANGUAGE_CODE.ITA] = "it",
        [eLANGUAGE_CODE.TUR] = "tr", [eLANGUAGE_CODE.VIE] = "vi", [eLANGUAGE_CODE.RUS] = "ru",
    };

    /// <summary>As systems write them in English.</summary>
    static readonly Dictionary<eLANGUAGE_CODE, string> _systemNames = new()
    {
        [eLANGUAGE_CODE.KOR] = "korean", [eLANGUAGE_CODE.ENG] = "english", [eLANGUAGE_CODE.ZHO] = "chinesesimplified",
        [eLANGUAGE_CODE.JPN] = "japanese", [eLANGUAGE_CODE.NAN] = "chinesetraditional", [eLANGUAGE_CODE.GER] = "german",
        [eLANGUAGE_CODE.FRA] = "french", [eLANGUAGE_CODE.IND] = "indonesian", [eLANGUAGE_CODE.SPA] = "spanish",
        [eLANGUAGE_CODE.POR] = "portuguese", [eLANGUAGE_CODE.THA] = "thai", [eLANGUAGE_CODE.ITA] = "italian",
        [eLANGUAGE_CODE.TUR] = "turkish", [eLANGUAGE_CODE.VIE] = "vietnamese", [eLANGUAGE_CODE.RUS] = "russian",
    };

    string m_language = "";
    short m_serverLanguageCode;

    Language() => LoadLanguage();

    /// <summary>Languages whose chat lines are translated, by number.</summary>
    public bool[] AutoTranslationList { get; } = new bool[30];

    /// <summary>Three capital letters, as ENG.</summary>
    public string GetLanguage() => m_language;

    public short GetLanguageCode() =>
        TableLanguageInfo.Instance.GetLanguageCode(m_language) is not 0 and var kind ? kind : (short)BuiltIn(m_language);

    public string GetSystemName() => _systemNames.GetValueOrDefault(BuiltIn(m_language), "english");

    public string GetKestroLanguageCode()
    {
        var code = GetLanguageCode();
        var name = TableLanguageInfo.Instance.Get(code)?._translationCode ?? _platformCodes.GetValueOrDefault((eLANGUAGE_CODE)code);
        return string.IsNullOrEmpty(name) ? "en" : name;
    }

    public eLANGUAGE_CODE GetKestroLanguageCodeToLanguageType() => ISOLanguageCodeToeLanguageCode(GetKestroLanguageCode());

    public static eLANGUAGE_CODE ISOLanguageCodeToeLanguageCode(string code) =>
        _platformCodes.FirstOrDefault(pair => pair.Value == code, new(eLANGUAGE_CODE.ENG, "")).Key;

    /// <summary>The translator's code of the language.</summary>
    public string GetTranslationCode_BaseLanguage() => (eLANGUAGE_CODE)GetLanguageCode() switch
    {
        eLANGUAGE_CODE.NAN => "zh-TW",
        eLANGUAGE_CODE.ZHO => "zh",
        _ => GetKestroLanguageCode(),
    };

    /// <summary>Where its texts lie; those of English when it has none.</summary>
    public string GetLanguageFolder()
    {
        var folder = $"language/{m_language.ToLowerInvariant()}/";
        return Directory.Exists(DataClient.GetDataFilePath($"ndt/{folder}")) ? folder : "language/eng/";
    }

    string IDataClient.DataRoot => NPatch.PatchDefine.GetDataRoot();
    string IDataClient.LanguageFolder => GetLanguageFolder();
    bool IDataClient.IsChina => User.IsChina();

    /// <summary>Takes the player's choice, else the language of the desktop.</summary>
    public void LoadLanguage()
    {
        var chosen = Prefs.GetText(PREFS_KEY_NAME);
        m_language = User.IsChina() ? nameof(eLANGUAGE_CODE.ZHO) : IsKnown(chosen) ? chosen : OfDesktop();
    }

    static string OfDesktop()
    {
        var parts = App.Language.Split('-');
        var traditional = parts[0] == "zh" && parts.Intersect(["TW", "HK", "MO", "Hant"]).Any();
        var code = traditional ? eLANGUAGE_CODE.NAN : ISOLanguageCodeToeLanguageCode(parts[0]);
        return TableLanguageInfo.Instance.GetSystemLanguage((int)code) is not "" and var offered ? offered : code.ToString();
    }

    static eLANGUAGE_CODE BuiltIn(string language) =>
        _platformCodes.Keys.FirstOrDefault(code => code.ToString() == language, eLANGUAGE_CODE.ENG);

    static bool IsKnown(string language) => BuiltIn(language).ToString() == language
        || TableLanguageInfo.Instance.GetLanguageCode(language) != 0;

    public bool SetLanguage(int code, bool bSendServer, bool bUpdateOption) => SetLanguage(
        TableLanguageInfo.Instance.Get((short)code)?._languageName.ToUpperInvariant() ?? ((eLANGUAGE_CODE)code).ToString(), bSendServer,
        bUpdateOption);

    /// <param name="bUpdateOption">Texts that were put together in the old language are made again.</param>
    /// <returns>False when the game does not know the language.</returns>
    public bool SetLanguage(string language, bool bSendServer, bool bUpdateOption)
    {
        if (!IsKnown(language)) return false;
        HttpRequest.GChangeLandCode = true;
        if (language != m_language)
        {
            m_language = language;
            ChatManager.Instance.Clear(eCHAT_CATEGORY.GLOBAL);
            TableTextLoader.LoadTextList();
            RTPatch.Instance.ApplyRTPatchData();
        }
        Prefs.Set(PREFS_KEY_NAME, m_language);
        Node.FindActive("UI Root")?.TellDown<ILocalized>(shown => shown.OnLocalize());
        if (bUpdateOption) RefreshTexts();
        if (bSendServer)
        {
            m_serverLanguageCode = GetLanguageCode();
            User.Instance.SendGS_OptionUpdate_Req(false, false);
        }
        return true;
    }

    static void RefreshTexts()
    {
        GuildManager.Instance.GetGuild().Board.OnLanguageChange_GuildLog();
        PublicUIMethod.UpdateIsleNamePlatesText();
        Fleets.Tell();
        User.Instance.ProtectionLogs.SetLanguage_ProtectionLog();
        User.Instance.mailBox.OnLanguageChange();
        HeadupDlg.OnLocalize();
    }

    /// <summary>Goes back to the language that the server knows of.</summary>
    public void SetLanguageByServer() => SetLanguage(m_serverLanguageCode, false, false);

    public void SetLanguageByGsOptionGetAck(Fb.GS_OPTION_GET_ACK ack)
    {
        m_serverLanguageCode = (short)ack.LanguageType;
        SetLanguage(m_serverLanguageCode, false, true);
    }

    public void SetAutoTranslationLanguages(long mask)
    {
        for (var i = 0; i < AutoTranslationList.Length; i++) AutoTranslationList[i] = (mask >> i & 1) != 0;
    }
}
