namespace GaleHarbour;

/// <summary>The alliance that a mail is about.</summary>
public sealed class MailGuildCard : UICom_Parent
{
    public enum Components
    {
        Sprite_Flag_00, Sprite_Guild_Symbol_00, Label_Content_00_02, Label_Master_00, Label_Content_00_01, Label_Power_00,
        Label_number_people_00, Label_Language_00,
    }

    const short PlainSymbol = 1;

    public void Show(MailContents_Guild.JsonGuild guild, bool tells)
    {
        var symbols = TableGuildSymbolInfo.Instance;
        SetSprite(Components.Sprite_Flag_00, TableGuildFlagInfo.Instance.Get((short)guild.GuildFlagID)?.SprName ?? "");
        SetSprite(Components.Sprite_Guild_Symbol_00,
            (symbols.Get((short)guild.GuildFlagSymbol) ?? symbols.Get(PlainSymbol))?.SprName ?? "");
        SetText(Components.Label_Content_00_02, PublicUIMethod.MergeGuildAndLrodName(guild.GuildNickName, guild.GuildName));
        SetText(Components.Label_Master_00,
            $"{Text("UI_FIELDMAP_ICONTAG_GUILDMASTER")}: {Markup.Escape(guild.MasterName)}  ·  "
                + PublicUIMethod.GetCastleLevelString(guild.MasterLevel));
        SetActive(Components.Label_Content_00_01, tells);
        SetText(Components.Label_Content_00_01, PublicUIMethod.GetGuildMessage(guild.GuildMsg, guild.GuildNickName));
        SetText(Components.Label_Power_00, guild.GuildBattlePower, true);
        SetText(Components.Label_number_people_00, $"{guild.GuildCurNum}/{guild.GuildMaxNum}");
        SetText(Components.Label_Language_00, ((eGUILD_LANGUAGE_TYPE)guild.GuildLanguageID).GetName());
    }
}
