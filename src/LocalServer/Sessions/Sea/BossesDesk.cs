using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>The player against what came up from the deep: his fights, the notes of them, and his share.</summary>
sealed class BossesDesk : Desk
{
    const int MostBossNotes = 20;

    /// <summary>Bread and wood as the monster's level allows, an hourglass or two, and gold: up to which place one has how much.</summary>
    static readonly (int Place, int Crates, int Hourglass, int Gold)[] _shares =
        [(1, 4, Hourglass60, 50), (3, 3, Hourglass15, 30), (10, 2, Hourglass15, 20), (int.MaxValue, 1, Hourglass5, 10)];

    // ---- how it stands

    internal void SendBossCount()
    {
        if (Me.Castle.Level >= Bosses.Lowest) Send(b => b.GS_WORLD_BOSS_STATE_NFY(Server.Bosses.Count));
    }

    internal static Offset<Fb.WORLDBOSS> Boss(FlatBufferBuilder b, Boss boss) =>
        b.WORLDBOSS(boss.Id, boss.Kind, CellX: boss.X, CellY: boss.Y, HP: boss.Health, StartTime: boss.Start, ExpireTime: boss.End);

    internal void SendBoss(Boss boss, int state) =>
        Send(b => b.GS_FIELD_WINDOW_MONSTER_BROADCASTING_NFY(At<SeaDesk>().Monster(b, Bosses.PlaceOf(boss)), state,
            boss.Alliance == 0 ? Boss(b, boss) : default));

    void GS_WORLD_BOSS_INFO_GET_REQ(Fb.GS_WORLD_BOSS_INFO_GET_REQ request)
    {
        var boss = Server.Bosses.At(request.PosX, request.PosY);
        var result = Judge(boss == null ? R_FAIL_EMPTY_BLOCK : R_OK);
        if (result != 0 || boss == null)
        {
            Send(b => b.GS_WORLD_BOSS_INFO_GET_ACK(result));
            return;
        }
        var all = Math.Max(1, boss.Damage.Values.Sum());
        Send(b => b.GS_WORLD_BOSS_INFO_GET_ACK(0, Boss(b, boss), Bosses.Ranking(boss).Select(each => LordOf(each.Key, each.Value))
            .Select(lord => b.WORLDBOSS_CONTRIBUTION(lord.Id, lord.Name, GuildID: lord.Alliance, GuildNickName: lord.Tag,
                WorldBossID: boss.Id, Kind: boss.Kind, ExpireTime: boss.End, Contribution: (int)lord.Damage,
                Ratio: lord.Damage / (float)all))));
    }

    BossEnd.Lord LordOf(long id, long damage)
    {
        var lord = Server.Chat.Find(id);
        return new() { Id = id, Name = lord?.Name ?? "", Alliance = lord?.AllianceId ?? 0, Tag = lord?.Alliance ?? "", Damage = damage };
    }

    // ---- the fight

    internal int MayStrike(SeaThing? target)
    {
        if (target is not { IsBoss: true }) return R_FAIL_EMPTY_BLOCK;
        if (Server.Bosses.At(target.X, target.Y) is { Alliance: not 0 and var whose } && whose != MyAlliance?.Id)
            return R_FAIL_NOT_RALLY_MEMBER;
        At<LordDesk>().Rest();
        return Me.Stamina < TableConstData.Instance.CONST_STAMINA_SAILING_FOR_MONSTER_ATTACK ? VoyageResult.LacksStamina : R_OK;
    }

    internal void BeginStrike(Fleet fleet)
    {
        if (Server.Bosses.At(fleet) != null) At<FleetsDesk>().Begin(fleet, FleetsDesk.Fighting, Voyage.FightSeconds);
        else At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_BEAST");
    }

    internal void EndStrike(Fleet fleet)
    {
        if (Server.Bosses.At(fleet) is not { } boss)
        {
            At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_BEAST");
            return;
        }
        var lord = At<RalliesDesk>().Aboard(fleet);
        ComeOutOf(Server.Bosses.Strike(boss, [lord], isShown: true), boss, fleet, lord);
        At<FleetsDesk>().SailHome(fleet);
    }

    /// <summary>It sinks nobody for good; what it leaves are wounded and holes.</summary>
    internal void ComeOutOf((FoughtBattle Battle, Dictionary<long, long> Done) fight, Boss boss, Fleet fleet, ReportLord lord)
    {
        var (battle, row) = (fight.Battle, Bosses.RowOf(boss));
        Ship[] ships = [.. Me.ShipsOf(fleet)];
        var wounded = At<FightsDesk>().Suffer(battle, ships, lord);
        Send(b => b.GS_FIELD_BATTLE_ATTACKER_RESULT_SET_ACK(1, ships.Select(ship => At<FightsDesk>().AfterBattle(b, ship))));
        foreach (var ship in ships) FightsDesk.ForgetEmpty(ship);
        if (wounded > 0) At<WoundedDesk>().SendPatients();
        At<LordDesk>().AddExperience(At<LordDesk>().Learnt(row.MonsterExp));
        var damage = fight.Done.GetValueOrDefault(Me.Uid);
        var note = new BossFight
        {
            Id = Server.State.NextId(), At = LocalServer.Now, Battle = battle.Sides.Id, Monster = boss.Kind, X = boss.X, Y = boss.Y,
            Crew = lord.Ships.Sum(ship => ship.Crew.Sum(troops => troops.Count)), Injured = wounded, Lost = battle.LostPower(lord),
            Damage = damage, Share = (int)(damage * 10_000 / Math.Max(1, row.MonsterHP)),
        };
        Keep(Me.BossFights, note);
        Send(b => b.GS_MAIL_REPORT_WORLDBOSS_NEW_NFY(note.Id, Note(b, note)));
    }

    static void Keep<T>(List<T> notes, T note)
    {
        notes.Add(note);
        if (notes.Count > MostBossNotes) notes.RemoveAt(0);
    }

    // ---- the end

    internal void TellOfEnd(Boss boss, ReportLord? killer, long blow, long battle)
    {
        var (ranking, row) = (Bosses.Ranking(boss), Bosses.RowOf(boss));
        var note = new BossEnd
        {
            Id = Server.State.NextId(), At = LocalServer.Now, Battle = battle, Monster = boss.Kind, X = boss.X, Y = boss.Y,
            Total = boss.Damage.Values.Sum(), Mine = boss.Damage[Me.Uid], Killer = killer == null ? null : LordOf(killer.Uid, blow),
            Best = [.. ranking.Take(3).Select(each => LordOf(each.Key, each.Value))],
        };
        Keep(Me.BossEnds, note);
        Send(b => b.GS_MAIL_RESULT_WORLDBOSS_NEW_NFY(note.Id, Note(b, note)));
        if (killer != null) Reward(row, 1 + Array.FindIndex(ranking, each => each.Key == Me.Uid));
    }

    void Reward(NrMonsterDataInfo boss, int place)
    {
        var (share, size) = (Array.Find(_shares, share => place <= share.Place), Math.Min(5, boss.MonsterLevel / 15));
        var mail = new Mail
        {
            Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_BOSS_TITLE", Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER",
            Text = "SYSTEM_MAIL_BOSS_TEXT", Facts = [new(boss.MonsterName, true), new($"{place}")],
            Present =
            {
                [PurseOfBread + size] = share.Crates, [PurseOfWood + size] = share.Crates, [share.Hourglass] = 2,
                [(int)eRESOURCE_TYPE.eGOLDMINE] = share.Gold,
            },
        };
        if (place == 1) mail.Present[HarbourmastersChest] = 1;
        At<MailDesk>().Deliver(mail);
    }

    // ---- notes

    internal void SendBossNotes()
    {
        Send(b => b.GS_MAIL_REPORT_WORLDBOSS_LIST_GET_ACK(Me.BossFights.Select(note => Note(b, note))));
        Send(b => b.GS_MAIL_RESULT_WORLDBOSS_LIST_GET_ACK(Me.BossEnds.Select(note => Note(b, note))));
    }

    Offset<Fb.MAILCONTENTS_WORLDBOSS> Note(FlatBufferBuilder b, BossFight note) => b.MAILCONTENTS_WORLDBOSS(note.Id, note.At,
        CellX: note.X, CellY: note.Y, MonsterKind: note.Monster, BattleID: Server.Battles.Watchable(note.Battle),
        LostBattlePower: (int)note.Lost, TotalUnitCount: note.Crew, InjuredUnitCount: note.Injured, SurvivedUnitCount: note.Crew - note.Injured,
        Contribution: note.Damage, ContributeRate: note.Share);

    static Offset<Fb.MAIL_RESULT_WORLDBOSS> Note(FlatBufferBuilder b, BossEnd note)
    {
        var (none, killer) = (new BossEnd.Lord(), note.Killer ?? new());
        BossEnd.Lord[] best = [.. note.Best, none, none, none];
        var (first, second, third) = (best[0], best[1], best[2]);
        return b.MAIL_RESULT_WORLDBOSS(note.Id, SendTime: (int)note.At, HasAppendings: note.Killer != null, KillUserID: killer.Id,
            KillLordName: killer.Name, KillGuildNick: killer.Tag, KillContribution: killer.Damage, MonsterKind: note.Monster,
            CellX: (short)note.X, CellY: (short)note.Y, BattleID: note.Battle, TotalContribution: note.Total, UserContribution: note.Mine,
            UserID1: first.Id, GuildID1: first.Alliance, LordName1: first.Name, GuildNickName1: first.Tag, Contribution1: first.Damage,
            UserID2: second.Id, GuildID2: second.Alliance, LordName2: second.Name, GuildNickName2: second.Tag, Contribution2: second.Damage,
            UserID3: third.Id, GuildID3: third.Alliance, LordName3: third.Name, GuildNickName3: third.Tag, Contribution3: third.Damage);
    }

    void GS_MAIL_REPORT_WORLDBOSS_DELETE_REQ(Fb.GS_MAIL_REPORT_WORLDBOSS_DELETE_REQ request)
    {
        Me.BossFights.Clear();
        Send(b => b.GS_MAIL_REPORT_WORLDBOSS_DELETE_ACK());
    }

    void GS_MAIL_RESULT_WORLDBOSS_DELETE_REQ(Fb.GS_MAIL_RESULT_WORLDBOSS_DELETE_REQ request)
    {
        Me.BossEnds.Clear();
        Send(b => b.GS_MAIL_RESULT_WORLDBOSS_DELETE_ACK());
    }

    // ---- sirens

    Boss? MySiren => Server.Bosses.SirenOf(MyAlliance?.Id ?? 0);
    /// <summary>Between two of them, the one that is about to come up.</summary>
    Boss? MySirenOrNext => MySiren ?? Server.State.NextSirens.Find(next => next.Alliance == MyAlliance?.Id);

    internal void TellOfSiren(int x, int y, long from, long until) =>
        Send(b => b.GS_MERMAIDISLE_EMERSION_NFY(from, until, x, y, IsAlarmSet: true));

    /// <summary>Nowhere, when the last of them is beaten before their time is up.</summary>
    void GS_MERMAIDISLE_INFO_REQ(Fb.GS_MERMAIDISLE_INFO_REQ request)
    {
        var siren = MySirenOrNext;
        Send(b => b.GS_MERMAIDISLE_INFO_ACK(Judge(R_OK), Math.Max(0, (siren?.End ?? 0) - LocalServer.Now), siren?.X ?? 0, siren?.Y ?? 0));
    }

    void GS_MERMAIDISLE_MONSTER_INFO_REQ(Fb.GS_MERMAIDISLE_MONSTER_INFO_REQ request)
    {
        var siren = MySiren;
        var result = Judge(siren == null ? R_FAIL_NOT_RALLY_MEMBER : R_OK);
        Send(b => b.GS_MERMAIDISLE_MONSTER_INFO_ACK(result, (int)(siren?.Health ?? 0),
            siren == null ? 0 : (int)Bosses.RowOf(siren).MonsterHP));
    }

    void GS_MERMAIDISLE_REWARD_INFO_REQ(Fb.GS_MERMAIDISLE_REWARD_INFO_REQ request) =>
        Send(b => b.GS_MERMAIDISLE_REWARD_INFO_ACK(0, MySirenOrNext is { } siren ? Bosses.Number(siren) : 0));

    void GS_MERMAID_CONTRIBUTIONLIST_GET_REQ(Fb.GS_MERMAID_CONTRIBUTIONLIST_GET_REQ request)
    {
        var ranking = MySirenOrNext is { } siren ? Bosses.Ranking(siren) : [];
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
        if (mail.Present.Count > 0) At<MailDesk>().Deliver(mail);
    }
}
