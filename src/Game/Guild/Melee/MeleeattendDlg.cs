namespace GaleHarbour;

/// <summary>Here a leader signs his alliance up for the season of the alliance war.</summary>
public sealed class MeleeattendDlg : UIForm
{
    public enum Components { Label_Title, Button_Close, Back_Collider, Label_Explain, Button_Enter }

    static GuildBattleGround War => GuildBattleGround.Instance;

    public override void BindUIEvents() => BindButton(Components.Button_Enter, SignUp);

    void SignUp()
    {
        var (guild, least) = (GuildManager.Instance.GetGuild(), GD_GuildPVPReward.Ref.CONST_GUILD_BATTLEGROUND_JOIN_MIN_MEMBER);
        if (!War.guildDataMe.guildBaseData.IsEmptyGuildInfo()) Enter();
        else if (!War.isFirstDeckRegTime) Stay("UI_MESSAGE_ALLIANCE_BATTLE_5");
        else if (!GuildBattleGround.Leads) Stay("UI_MESSAGE_ALLIANCE_BATTLE_6");
        else if (guild.GetMemberCount() < least) Refuse("UI_WAR_TOO_FEW", least);
        else
            Ask(b => b.GS_GUILD_BATTLEGROUND_GUILD_INFO_SET_REQ(guild.GetGuildID(), guild.GetGuildFlagID(), guild.GetGuildName(),
                guild.GetGuildNickName(), guild.GetGuildSymbol()), _ => Enter());
    }

    void Stay(string why)
    {
        Refuse(why);
        Close();
    }

    void Enter()
    {
        Close();
        UIFormManager.Instance.OpenUIForm<GuildMeleeDlg>();
    }
}
