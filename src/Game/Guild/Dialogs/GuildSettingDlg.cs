using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>The alliance's name, motto, terms, language and home waters. Only what was changed is sent.</summary>
public sealed class GuildSettingDlg : GuildForm
{
    public enum Components { Button_Close, Back_Collider, Names, Input_Name, Input_Tag, Label_GoldNum, Input_Motto,
        Toggle_Open, Input_Level, Label_Level, Input_Power, Button_Before, Label_Language, Button_Next, Homes, Label_National, Grid_NationalFlag, Button_Save }

    Rows<NrGuildNationalFlagInfo> _homes = null!;
    eGUILD_LANGUAGE_TYPE _language;

    TextInput Input(Components input) => GetControl<TextInput>(input);
    Toggle Welcome => GetControl<Toggle>(Components.Toggle_Open);

    public override void BindUIControls()
    {
        _homes = BindList<GridItem_NationalFlag, NrGuildNationalFlagInfo>(Components.Grid_NationalFlag,
            home => SetText(Components.Label_National, Text(home._nationalName)));
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Before, () => Turn(-1));
        BindButton(Components.Button_Next, () => Turn(1));
        BindButton(Components.Button_Save, Save);
        Input(Components.Input_Level).Changes.Set(NameLevel);
    }

    void Turn(int way)
    {
        const int Languages = (int)eGUILD_LANGUAGE_TYPE.END;
        _language = (eGUILD_LANGUAGE_TYPE)(((int)_language + way + Languages) % Languages);
        SetText(Components.Label_Language, _language.GetName());
    }

    /// <summary>From 31 on a castle is called by its gold level. Whoever has one reads which number stands for it.</summary>
    void NameLevel()
    {
        var (level, gold) = (Number(Components.Input_Level), TableConstData.Instance.CONST_GOLD_LEVEL_START);
        SetText(Components.Label_Level, level > GuildTerms.HighestCastle ? Named(GuildTerms.HighestCastle)
            : PublicMethod.IsGoldLevel(level) ? PublicUIMethod.GetCastleLevelString(level)
            : PublicMethod.IsGoldLevel(Territory.Instance.GetCastleLevel()) ? Named(gold) : "");
    }

    static string Named(int level) => $"{PublicUIMethod.GetCastleLevelString(level)}: {level}";

    /// <summary>What others change meanwhile must not take the player's words away.</summary>
    public override void Refresh() { }

    public override void Open()
    {
        base.Open();
        var guild = Mine;
        SetActive(Components.Names, May(eGUILD_AUTH_CHANGE_GUILDNAME));
        SetActive(Components.Homes, May(eGUILD_AUTH_NAME_RANKS));
        Input(Components.Input_Name).Value = guild.GetGuildName();
        Input(Components.Input_Tag).Value = guild.GetGuildNickName();
        SetText(Components.Label_GoldNum, TableConstData.Instance.CONST_GUILD_CHANGE_NAME_GOLD, true);
        Input(Components.Input_Motto).Value = guild.GetGuildMessage();
        Welcome.Set(guild.GetIsImmediateJoin(), notify: false);
        Input(Components.Input_Level).Value = guild.GetJoinCondition_Level().ToString();
        NameLevel();
        Input(Components.Input_Power).Value = guild.GetJoinCondition_Point().ToString();
        _language = guild.GetGuildLanguageID();
        Turn(0);
        _homes.SetData(TableGuildNationalFlagInfo.Instance.GetAll().Values);
        _homes.Chosen = _homes.FirstOrDefault(home => home._kind == guild.GetNationalFlag());
        SetText(Components.Label_National, Text(_homes.Chosen?._nationalName ?? ""));
        Node.Get<Cell>()?.Lay();
        _homes.JumpOnTarget(_homes.Chosen, center: true);
    }

    int Number(Components input) => int.TryParse(Input(input).Value, out var number) ? Math.Max(0, number) : 0;

    void Save()
    {
        var (guild, rules) = (Mine, TableConstData.Instance);
        if (!GuildTerms.Can(Number(Components.Input_Level), Number(Components.Input_Power)))
        {
            Refuse("ERROR_GUILD_INSULT_NUM_TYPE", PublicUIMethod.GetCastleLevelString(GuildTerms.HighestCastle));
            return;
        }
        var (name, tag) = (Input(Components.Input_Name).Value.Trim(), Input(Components.Input_Tag).Value.Trim().ToUpperInvariant());
        if (!May(eGUILD_AUTH_CHANGE_GUILDNAME) || (name, tag) == (guild.GetGuildName(), guild.GetGuildNickName())) SaveRest();
        else if (GuildMakeDlg.WhyNot(name, tag) is { } why) Refuse(why);
        else if (User.Instance.Gold < rules.CONST_GUILD_CHANGE_NAME_GOLD) PublicUIMethod.WarningEnoughGold();
        else
            UIFormManager.Instance.OpenUIForm<MessageBoxDlg>()?.SetPurchase(Text("UI_GUILD_RENAME"),
                string.Format(Text("UI_GUILD_RENAME_QUESTION"), tag, Markup.Escape(name)), rules.CONST_GUILD_CHANGE_NAME_GOLD,
                eRESOURCE_TYPE.eGOLDMINE, Text("UI_GUILD_RENAME"), () => Update(name, tag, SaveRest));
    }

    /// <summary>A refused change leaves the papers on the table.</summary>
    void Update(string name, string tag, Action saved)
    {
        var guild = Mine;
        Ask(b => b.GS_GUILD_UPDATE_REQ(IsNameChange: Flag(name != guild.GetGuildName()),
            IsNickNameChange: Flag(tag != guild.GetGuildNickName()),
            GuildName: name, GuildNickName: tag, GuildMessage: PublicMethod.GetMaskedText(Input(Components.Input_Motto).Value.Trim()),
            LanguageID: (short)_language), _ => saved());
    }

    static sbyte Flag(bool on) => (sbyte)(on ? 1 : 0);

    /// <summary>One after the other, so that the form stays open with whatever is refused.</summary>
    void SaveRest() => SaveMotto(() => SaveTerms(() => SaveHome(Close)));

    void SaveMotto(Action saved)
    {
        var guild = Mine;
        if ((Input(Components.Input_Motto).Value.Trim(), _language) == (guild.GetGuildMessage(), guild.GetGuildLanguageID())) saved();
        else Update(guild.GetGuildName(), guild.GetGuildNickName(), saved);
    }

    void SaveTerms(Action saved)
    {
        var (guild, open, level, power) = (Mine, Welcome.Value, Number(Components.Input_Level), Number(Components.Input_Power));
        if ((open, level, power) == (guild.GetIsImmediateJoin(), guild.GetJoinCondition_Level(), guild.GetJoinCondition_Point())) saved();
        else Ask(b => b.GS_GUILD_IMMEDIATEJOIN_SET_REQ(ImmediateJoin: Flag(open), LevelCondition: level, PointCondition: power),
            _ => saved());
    }

    void SaveHome(Action saved)
    {
        if (_homes.Chosen is not { } home || home._kind == Mine.GetNationalFlag() || !May(eGUILD_AUTH_NAME_RANKS)) saved();
        else Ask(b => b.GS_GUILD_NATIONALFLAG_SET_REQ(Mine.GetGuildID(), (short)home._kind), _ => saved());
    }
}
