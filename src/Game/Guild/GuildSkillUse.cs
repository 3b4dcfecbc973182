using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>A skill of the alliance as something to be used: how long it still runs, and then rests.</summary>
public readonly record struct GuildSkillUse(int Kind, long Runs, long Rests)
{
    static Guild Guild => GuildManager.Instance.GetGuild();

    public static GuildSkillUse Of(int kind)
    {
        var used = GuildManager.Instance.GetActiveSkillState(kind);
        return new(kind, Left(used?.ExpireTime ?? 0), Left((used?.ExpireTime ?? 0) + (used?.CooldownTime ?? 0)));
    }

    static long Left(long end) => Math.Max(0, ServerClock.Left(end));

    public int Cost => TableGuildActiveSkillInfo.Instance.Get(Kind)?.guildbuff_usepoint ?? 0;
    public bool IsReady => !GuildLearning.IsResearch(Kind) && Guild.GetSkill(Kind).Level > 0 && Runs == 0 && Rests == 0;

    /// <summary>Why the player cannot begin it: the leader and his deputies may, as long as the alliance has the honour for it.</summary>
    public int Obstacle => !Guild.May(eGUILD_AUTH_LOCK_REQUIRE_RESEARCH_SKILL) ? R_FAIL_GUILD_BUILD_AUTH
        : Guild.GetGuildHonor() < Cost ? R_FAIL_GUILD_NOT_ENOUGH_GUILDPOINT : R_OK;

    /// <summary>Until when it runs or rests; empty for one that does neither.</summary>
    public string Time => Runs > 0 ? PublicMethod.TimeToString(Runs)
        : Rests > 0 ? string.Format(Text("UI_GUILD_SKILL_RESTS"), PublicMethod.TimeToString(Rests)) : "";

    public void Begin()
    {
        var kind = Kind;
        if (Obstacle is not R_OK and var why) ErrorNetworkHandler.OnError(why);
        else Ask(b => b.GS_GUILD_BUFF_SET_REQ(Guild.GetGuildID(), kind));
    }
}
