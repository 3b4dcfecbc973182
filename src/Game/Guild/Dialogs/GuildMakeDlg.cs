namespace GaleHarbour;

/// <summary>The player founds an alliance.</summary>
public sealed class GuildMakeDlg : UIForm
{
    public enum Components { Back_Collider, Label_GoldNum, Button_Exit, Button_Yes, Input_GuildName, Input_GuildNickName,
        Input_GuildDeclar, GuildFlag2, Grid_Flag, Grid_Symbol }

    Rows<NrGuildFlagDataInfo> _fields = null!;
    Rows<NrGuildSymbolDataInfo> _signs = null!;

    public override void BindUIControls()
    {
        _fields = BindList<GuildFlagGridItem, NrGuildFlagDataInfo>(Components.Grid_Flag, _ => ShowFlag());
        _signs = BindList<GridItem_GuildSymbol, NrGuildSymbolDataInfo>(Components.Grid_Symbol, _ => ShowFlag());
    }

    public override void BindUIEvents() => BindButton(Components.Button_Yes, Found);

    void ShowFlag() => GuildFlag.Fly(this, Components.GuildFlag2, _fields.Chosen!.FlagID, _signs.Chosen!.SymbolID);

    /// <summary>Whoever has not the gold reads so before he thinks of a name.</summary>
    public static void OpenPaper()
    {
        var left = User.Instance.Limits.GetUserLimitRefreshTime((int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_GUILD_LEAVED);
        if (!GuildManager.CheckGuildLimitTime(Territory.Instance.GetCastleLevel(), left))
            GuildManager.Instance.ShowGuildJoinLimitTimePopup(left);
        else if (User.Instance.Gold < TableConstData.Instance.CONST_GUILD_CREATE_GOLD) PublicUIMethod.WarningEnoughGold();
        else UIFormManager.Instance.OpenUIForm<GuildMakeDlg>();
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_GoldNum, TableConstData.Instance.CONST_GUILD_CREATE_GOLD, true);
        _fields.SetData(TableGuildFlagInfo.Instance.GetAll().Values);
        _signs.SetData(TableGuildSymbolInfo.Instance.GetAll().Values);
        (_fields.Chosen, _signs.Chosen) = (_fields[Random.Shared.Next(_fields.Count)], _signs[Random.Shared.Next(_signs.Count)]);
        _fields.JumpOnTarget(_fields.Chosen, center: true);
        _signs.JumpOnTarget(_signs.Chosen, center: true);
        ShowFlag();
    }

    string Typed(Components input) => GetControl<TextInput>(input).Value.ReplaceLineEndings(" ").Trim();

    /// <summary>What is wrong with a name and its short form; null for nothing.</summary>
    public static string? WhyNot(string name, string tag) =>
        !GuildNaming.IsName(name) ? "ERROR_GUILD_NAME_FORMAT_CONDITION"
        : PublicMethod.HasRestrictChar(name) ? "ERROR_PROHIBITED_WORDS_GUILD_NAME_SC"
        : !PublicMethod.CheckNickNameFilteringText(name, out _) || !PublicMethod.CheckNickNameFilteringText(tag, out _)
            ? "ERROR_ENTER_BLACKLIST"
        : !GuildNaming.IsTag(tag) ? "ERROR_GUILD_ABBREVIATION_FORMAT_CONDITION" : null;

    void Found()
    {
        var (name, tag, motto) = (Typed(Components.Input_GuildName), Typed(Components.Input_GuildNickName),
            Typed(Components.Input_GuildDeclar));
        if (User.Instance.Gold < TableConstData.Instance.CONST_GUILD_CREATE_GOLD) PublicUIMethod.WarningEnoughGold();
        else if (WhyNot(name, tag) is { } why) Refuse(why);
        else Ask(b => b.GS_GUILD_CREATE_REQ(name, tag.ToUpperInvariant(), PublicMethod.GetMaskedText(motto)),
            ack =>
        {
            // The first flag is part of the founding
            var founded = string.Format(Text("UI_GUILD_FOUNDED"), ack.GuildName);
            Ask(b => b.GS_GUILD_UPDATE_REQ(IsFlagChange: 1, GuildName: ack.GuildName, GuildNickName: ack.GuildNickName,
                GuildMessage: ack.GuildMessage, FlagInfo: b.GUILDFLAG(_fields.Chosen!.FlagID, _signs.Chosen!.SymbolID)),
                _ => PublicUIMethod.SetPopUpAlarmMsg(founded));
            Close();
            UIFormManager.Instance.OpenUIForm<GuildMenuDlg>();
        });
    }
}
