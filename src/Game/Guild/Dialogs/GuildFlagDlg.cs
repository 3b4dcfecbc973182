namespace GaleHarbour;

/// <summary>The leader chooses another flag: a field, and the sign on it.</summary>
public sealed class GuildFlagDlg : GuildForm
{
    public enum Components { Button_Return, Grid_Flag, Grid_Symbol, GuildFlag2, Button_Confirm, Label_GoldNum,
        Back_Collider }

    Rows<NrGuildFlagDataInfo> _fields = null!;
    Rows<NrGuildSymbolDataInfo> _signs = null!;

    public override void BindUIControls()
    {
        _fields = BindList<GuildFlagGridItem, NrGuildFlagDataInfo>(Components.Grid_Flag, _ => Preview());
        _signs = BindList<GridItem_GuildSymbol, NrGuildSymbolDataInfo>(Components.Grid_Symbol, _ => Preview());
    }

    public override void BindUIEvents() => BindButton(Components.Button_Confirm, Confirm);

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_GoldNum, TableConstData.Instance.CONST_GUILD_CHANGE_FLAG_GOLD, true);
        _fields.SetData(TableGuildFlagInfo.Instance.GetAll().Values);
        _signs.SetData(TableGuildSymbolInfo.Instance.GetAll().Values);
        _fields.Chosen = _fields.FirstOrDefault(field => field.FlagID == Mine.GetGuildFlagID()) ?? _fields[0];
        _signs.Chosen = _signs.FirstOrDefault(sign => sign.SymbolID == Mine.GetGuildSymbol()) ?? _signs[0];
        _fields.JumpOnTarget(_fields.Chosen, center: true);
        _signs.JumpOnTarget(_signs.Chosen, center: true);
        Preview();
    }

    public override void Refresh()
    {
        if (_fields.Chosen != null) Preview();
    }

    void Preview()
    {
        var (field, sign) = (_fields.Chosen!.FlagID, _signs.Chosen!.SymbolID);
        GuildFlag.Fly(this, Components.GuildFlag2, field, sign);
        Grey(Components.Button_Confirm, !Mine.CheckFlagChange(field, sign));
    }

    void Confirm()
    {
        if (User.Instance.Gold < TableConstData.Instance.CONST_GUILD_CHANGE_FLAG_GOLD)
        {
            PublicUIMethod.WarningEnoughGold();
            return;
        }
        var (guild, field, sign) = (Mine, _fields.Chosen!.FlagID, _signs.Chosen!.SymbolID);
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"),
            Text("UI_GUILD_FLAG_CONFIRM_CHANGE_MESSAGE", TableConstData.Instance.CONST_GUILD_CHANGE_FLAG_GOLD), Caption.Translate("Fly it"),
            () => Ask(b => b.GS_GUILD_UPDATE_REQ(IsFlagChange: 1, GuildName: guild.GetGuildName(), GuildNickName: guild.GetGuildNickName(),
                GuildMessage: guild.GetGuildMessage(),
                LanguageID: (short)guild.GetGuildLanguageID(), FlagInfo: b.GUILDFLAG(field, sign))), Text("UI_COMMON_CONFIRM_CANCEL"));
    }
}
