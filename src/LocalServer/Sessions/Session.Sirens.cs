namespace GaleHarbour.Server;

/// <summary>The mermaids' isle, as the player's alliance has called it up.</summary>
public sealed partial class Session
{
    Boss? MySiren => _server.Bosses.SirenOf(MyAlliance?.Id ?? 0);

    internal void TellOfSiren(int x, int y, long from, long until) =>
        Send(b => b.GS_MERMAIDISLE_EMERSION_NFY(from, until, x, y, IsAlarmSet: true));

    void GS_MERMAIDISLE_INFO_REQ(Fb.GS_MERMAIDISLE_INFO_REQ request)
    {
        var siren = MySiren;
        Send(b => b.GS_MERMAIDISLE_INFO_ACK(siren == null ? R_FAIL_BUILD_CONDITION : R_OK,
            Math.Max(0, (siren?.End ?? 0) - LocalServer.Now),
            siren?.X ?? 0, siren?.Y ?? 0));
    }

    void GS_MERMAIDISLE_MONSTER_INFO_REQ(Fb.GS_MERMAIDISLE_MONSTER_INFO_REQ request)
    {
        var siren = MySiren;
        var result = Judge(siren == null ? R_FAIL_NOT_RALLY_MEMBER : R_OK);
        Send(b => b.GS_MERMAIDISLE_MONSTER_INFO_ACK(result, (int)(siren?.Health ?? 0),
            siren == null ? 0 : (int)Bosses.RowOf(siren).MonsterHP));
    }

    void GS_MERMAIDISLE_REWARD_INFO_REQ(Fb.GS_MERMAIDISLE_REWARD_INFO_REQ request) =>
        Send(b => b.GS_MERMAIDISLE_REWARD_INFO_ACK(0, MySiren is { } siren ? Bosses.Number(siren) : 0));

    void GS_MERMAID_CONTRIBUTIONLIST_GET_REQ(Fb.GS_MERMAID_CONTRIBUTIONLIST_GET_REQ request)
    {
        var ranking = MySiren is { } siren ? Bosses.Ranking(siren) : [];
        var place = Array.FindIndex(ranking, each => each.Key == Me.Uid);
        Send(b => b.GS_MERMAID_CONTRIBUTIONLIST_GET_ACK(place + 1, place < 0 ? 0 : ranking[place].Value));
    }

    internal void SendSirenRanking(Boss siren) => Send(b => b.GS_MERMAID_CONTRIBUTION_RANKING_NFY(Bosses.Number(siren),
        Bosses.Ranking(siren).Index().Select(each =>
            b.MERMAID_RANK_INFO(LordOf(each.Item.Key, 0).Name, (int)each.Item.Value, each.Index + 1))));

    internal void RewardForSirens(int reached, int place, long damage)
    {
        var rank = TableMermaidEventRewardInfo.Instance.GetList(reached)?.Find(row => row.RankMin <= place && place <= row.RankMax);
        var own = TableMermaidEventUserRewardInfo.Instance.GetList().Find(row => row.Damage_Min <= damage && damage <= row.Damage_Max);
        var mail = new Mail
        {
            Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_SIREN_TITLE", Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER",
            Text = "SYSTEM_MAIL_SIREN_TEXT", Facts = [new($"{reached}"), new($"{place}")],
        };
        foreach (var gift in (rank?.rwdItemData ?? []).Concat(own?.rwdItemData ?? []))
            mail.Present[gift.itemKind] = mail.Present.GetValueOrDefault(gift.itemKind) + gift.itemCnt;
        if (mail.Present.Count > 0) Deliver(mail);
    }
}
