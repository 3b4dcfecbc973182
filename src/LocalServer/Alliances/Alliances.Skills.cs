namespace GaleHarbour.Server;

// Skills that an alliance has learned: used for honour, they help all members for a while.
public sealed partial class Alliances
{
    internal static bool IsUsed(AllianceStudy skill) => LocalServer.Now < skill.UsedUntil;

    internal static bool IsTruce(int kind, AllianceStudy skill) => GuildLearning.IsTruce(kind, skill.Level);

    /// <summary>Whether a truce of the alliance lies over the port of a neighbour who belonged to it when it began.</summary>
    internal static bool GivesTruce(Alliance? alliance, long neighbour) =>
        alliance?.Members.TryGetValue(neighbour, out var member) == true
        && alliance.Studies.Any(each => IsUsed(each.Value) && member.Joined <= each.Value.UsedAt && IsTruce(each.Key, each.Value));

    internal int Use(Alliance alliance, Person caster, int kind)
    {
        var skill = Study(alliance, kind);
        if (TableGuildActiveSkillInfo.Instance.Get(kind) is not { } row || skill.Level == 0
            || LocalServer.Now < skill.RestsUntil) return R_FAIL_BUILD_CONDITION;
        if (alliance.Honour < row.guildbuff_usepoint) return R_FAIL_GUILD_NOT_ENOUGH_GUILDPOINT;
        alliance.Honour -= row.guildbuff_usepoint;
        (skill.UsedAt, skill.UsedUntil) = (LocalServer.Now, LocalServer.Now + GuildLearning.Seconds(kind, skill.Level));
        skill.RestsUntil = LocalServer.Now + row.guildbuff_cooltime;
        Note(alliance, eGUILD_LOG_TYPE.eGUILD_LOG_BUFF_START, caster.Name, kind: kind);
        var part = GuildLearning.Share(kind, skill.Level);
        if (kind == GameDefine.SURGEONS_SKILL_KIND)
            foreach (var member in State.Players.Where(player => alliance.Members.ContainsKey(player.Uid)))
                server.SessionOf(member).At<WoundedDesk>().CureByAllies(alliance, caster, part);
        if (kind == GameDefine.MASONS_SKILL_KIND) MendAll(alliance, part);
        foreach (var member in State.Players.Where(player => alliance.Members.ContainsKey(player.Uid)))
            server.SessionOf(member).At<StudiesDesk>().TellSkill(alliance, caster, kind, ends: false);   // a truce is for who is away, too
        if (kind == GameDefine.MERMAID_SKILL_KIND) server.Bosses.Call(alliance, skill.UsedUntil);
        if (IsTruce(kind, skill)) ShowIsles(alliance);
        return R_OK;
    }

    /// <summary>It helps nobody any more.</summary>
    void EndSkill(Alliance alliance, int kind)
    {
        if (LeaderOf(alliance) is not { } leader) return;
        if (IsTruce(kind, Study(alliance, kind))) ShowIsles(alliance);
        Tell(alliance, session => session.At<StudiesDesk>().TellSkill(alliance, leader, kind, ends: true));
        Note(alliance, eGUILD_LOG_TYPE.eGUILD_LOG_BUFF_COMPLETE, "", kind: kind);
    }

    /// <summary>
    /// A neighbour who leads does not hoard honour, but saves it for the skill whose turn it is: all of them in a row, but surgeons and
    /// masons only where they have something to do.
    /// </summary>
    void UseSomething(Alliance alliance)
    {
        if (LeaderOf(alliance) is not { IsNeighbour: true } leader) return;
        var next = TableGuildActiveSkillInfo.Instance.GetAll().Keys
            .Where(kind => Study(alliance, kind) is { Level: > 0 } skill && skill.RestsUntil <= LocalServer.Now && IsOfUse(alliance, kind))
            .OrderBy(kind => Study(alliance, kind).UsedAt).FirstOrDefault();
        if (next != 0) Use(alliance, leader, next);
    }

    bool IsOfUse(Alliance alliance, int skill) => skill switch
    {
        GameDefine.SURGEONS_SKILL_KIND => State.Players.Exists(player => alliance.Members.ContainsKey(player.Uid)
            && player.Wounded.Values.Sum() > 0),
        GameDefine.MASONS_SKILL_KIND => alliance.Houses.Exists(IsDamaged),
        _ => true,
    };
}
