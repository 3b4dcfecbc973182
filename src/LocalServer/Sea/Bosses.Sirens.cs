using static GaleHarbour.GameDefine;

namespace GaleHarbour.Server;

// The mermaids' isle: an alliance calls, and for an hour one siren after the other comes up, each stronger than the last.
public sealed partial class Bosses
{
    const int NextSiren = 20;

    public Boss? SirenOf(long alliance) => All.Find(boss => boss.Alliance == alliance && alliance != 0);
    /// <summary>Which of them it is, from 1 up.</summary>
    internal static int Number(Boss siren) => siren.Kind - MERMAIDISLE_RAID_MONSTER_KIND_MIN + 1;

    /// <summary>Near a player who could come, if there is one.</summary>
    internal void Call(Alliance alliance, long until)
    {
        var now = LocalServer.Now;
        Player[] members = [.. server.State.Players.Where(player => player.IsleX > 0 && alliance.Members.ContainsKey(player.Uid))];
        var guest = Array.Find(members, player => server.IsHere(player)) ?? members.FirstOrDefault();
        if (guest == null || SirenOf(alliance.Id) != null
            || server.Sea.Room(guest.IsleX, guest.IsleY, Far, 1) is not var (x, y)) return;
        Show(new() { Alliance = alliance.Id, Kind = MERMAIDISLE_RAID_MONSTER_KIND_MIN, X = x, Y = y, End = until });
        server.Alliances.Tell(alliance, session => session.At<BossesDesk>().TellOfSiren(x, y, now, until));
    }

    void RaiseSirens()
    {
        foreach (var next in server.State.NextSirens.Where(siren => siren.Start <= LocalServer.Now).ToArray())
        {
            server.State.NextSirens.Remove(next);
            if (SirenOf(next.Alliance) == null) Show(next);
        }
    }

    /// <summary>
    /// The next one follows, until there is none or the time is up: then everybody has the reward for the one that they got to.
    /// </summary>
    void EndSiren(Boss siren, bool isBeaten)
    {
        if (server.Alliances.Find(siren.Alliance) is not { } alliance) return;
        var (next, end) = (siren.Kind + 1, siren.End);
        if (isBeaten) server.Alliances.Tell(alliance, session => session.At<BossesDesk>().SendSirenRanking(siren));
        if (isBeaten && TableMonsterInfo.IsMermaidIsleRaidMonsterByMonsterKind(next) && LocalServer.Now + NextSiren < end)
        {
            server.State.NextSirens.Add(new()
                { Alliance = alliance.Id, Kind = next, X = siren.X, Y = siren.Y, Start = LocalServer.Now + NextSiren, End = end,
                    Damage = siren.Damage });
            return;
        }
        // The isle goes down with the last of them, and so does its sign
        if (isBeaten) Alliances.Study(alliance, MERMAID_SKILL_KIND).UsedUntil = LocalServer.Now + 1;
        foreach (var (i, (lord, damage)) in Ranking(siren).Index())
        {
            if (i == 0 && server.Chat.Find(lord) is { } best)
                server.Chat.SayToAllies(alliance, null, "", $"[{alliance.Tag}]&{best.Name}&{damage:N0}",
                    eCHAT_TYPE.CHATTYPE_MERMAID_REWARD);
            if (server.State.Players.Find(player => player.Uid == lord) is { } player)
                server.SessionOf(player).At<BossesDesk>().RewardForSirens(Number(siren), i + 1, damage);
        }
    }
}
