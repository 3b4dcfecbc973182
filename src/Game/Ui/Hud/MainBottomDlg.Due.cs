namespace GaleHarbour;

// Marks at the menu buttons: what the alliance waits for, and what the day still offers.
public sealed partial class MainBottomDlg
{
    void ShowDue()
    {
        SetActive(Components.Button_GuideBook, GameMain.IsTerritoryStage && !PublicMethod.IsBattleRoyalServer()
            && OptionManager.Instance.OptionGuideBook == OptionToggle.On);
        Badge(Components.Notice_Number_01, Components.Label_Noticel_Number_04, GuildMenuDlg.Waiting);
        Badge(Components.Notice_Status, Components.Label_Noticel_Status, GameMain.IsStoryStage ? 0 : DailyActivity.Open);

        Badge(Components.Notice_Assemble, Components.Label_Noticel_Assemble,
            User.Instance.HasGuild() && !GameMain.IsStoryStage ? GuildManager.Instance.GetGuild().Battles.GetRallyCount() : 0);

        var (guild, own) = (GuildManager.Instance.GetGuild(), User.Instance.HasGuild());
        SetActive(Components.Sprite_Guild, !own);
        SetActive(Components.Sprite_GuildMark, own);
        SetActive(Components.Sprite_Guild_Symbol, own);
        if (own)
            GuildFlag.Show(this, Components.Sprite_GuildMark, Components.Sprite_Guild_Symbol, guild.GetGuildFlagID(),
                guild.GetGuildSymbol());
    }
}
