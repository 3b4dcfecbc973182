using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>The player's masters, who learn from what is made, sold and blessed in the port.</summary>
sealed class MastersDesk : Desk
{
    /// <summary>What a master learns with an ally.</summary>
    const int LearnedAbroad = 5;
    /// <summary>A neighbour returns the favour after so many seconds, with masters of a third of his castle's level.</summary>
    const int Favour = 8, LevelsForOne = 3;

    internal void Tell() =>
        Send(b => b.GS_MASTER_LIST_GET_ACK(Me.Masters.Select(master => b.MASTER(master.Key, master.Value.Level, master.Value.Exp))));

    /// <summary>The master whose craft it is learns from a deed; a level may follow, with a gift.</summary>
    internal void Teach(eEVENTCONDITION_TYPE deed, int which, long times)
    {
        if ((TableMasterEventInfo.Instance.Get((int)deed, which) ?? TableMasterEventInfo.Instance.Get((int)deed, 0)) is not { } lesson)
            return;
        var share = Shipwork.Share(deed, which, 1, Me.Castle.Level) ?? 1;
        Teach(lesson.MasterKind, Math.Max(1, lesson.GetExp(0, (float)(times * share))), deed);
    }

    void Teach(int kind, long gain, eEVENTCONDITION_TYPE deed = 0)
    {
        if (!Me.Masters.TryGetValue(kind, out var master)) Me.Masters[kind] = master = new();
        var before = master.Level;
        master.Exp += gain;
        Push(() => Send(b => b.GS_MASTER_EXP_UP_ACK(kind, gain, master.Exp, before, (int)deed)));
        while (master.Level < TableMasterInfo.Instance.GetMaxLevel(kind)
            && TableMasterInfo.Instance.Get(kind, master.Level)?.LevelInfo.RequiredExp <= master.Exp) master.Level++;
        if (master.Level == before) return;
        if (before == 0) Push(TellWhoAsks);
        var (now, count) = (master.Level, (long)master.Level);
        Gain(Hourglass5, count);
        At<MailDesk>().TellAway("SYSTEM_MAIL_MASTER_LEVEL_TITLE", "SYSTEM_MAIL_MASTER_LEVEL_TEXT",
            new(TableMasterInfo.Instance.Get(kind, 1)?.MasterName ?? "", IsKey: true), new($"{now}"),
            new(MailDesk.Listed([(Hourglass5, count)])));
        Push(() => Send(b => b.GS_MASTER_LEVEL_UP_ACK(0, (byte)kind, before, now,
            RewardCur: b.MASTER_LEVELUP_REWARD([b.ITEM(Hourglass5, Me.Items[Hourglass5])]), TotalItems: [b.ITEM(Hourglass5, count)])));
    }

    /// <summary>What his own masters and those of allies add to the player's buffs; a level's row is the one below it.</summary>
    internal IEnumerable<(int Level, IEnumerable<uint> Buffs)> Buffs() =>
        (from master in Me.Masters
         let row = RowOf(master.Key, master.Value.Level)
         where row != null
         select ((int)master.Value.Level, row.LevelInfo.Reward.Buffs.Select(uid => (uint)uid)))
        .Concat(from work in Me.Works.Where(IsLent)
                let row = RowOf(work.Kind, work.Level)
                where row != null
                select ((int)work.Level, row.LevelInfo.Reward.GuildBuffs.Select(uid => (uint)uid)));

    static NrMasterData? RowOf(int kind, long level) => TableMasterInfo.Instance.Get(kind, (short)(level - 1));

    /// <summary>How long a master stays with an ally.</summary>
    static long StayOf(int kind, long level) => RowOf(kind, level)?.SupportTime ?? 0;

    // ---- masters who help an ally

    static bool IsLent(Work work) => work.Type == eCOMMAND_TYPE.MASTER_BUFF_SUPPORT_TYPE;

    /// <summary>Whom the player can lend an ally: all who know something, once a day.</summary>
    int[] MastersFor(long ally) =>
        ally == Me.Uid || MyAlliance?.Members.ContainsKey(ally) != true || HasHelped(ally)
        ? [] : [.. Me.Masters.Where(master => master.Value.Level > 0).Select(master => master.Key)];

    bool HasHelped(long ally) => Me.Lent.GetValueOrDefault(ally) == Alliances.Today;

    /// <summary>
    /// Tells the player which allies ask for his masters, all players and each day another third of the neighbours, and whom he has helped.
    /// </summary>
    internal void TellWhoAsks()
    {
        var day = Alliances.Today / OneDay;
        Send(b => b.GS_GUILD_MASTERBUFF_NFY(MyAlliance?.Members.Keys.Order()
            .Where((ally, i) => HasHelped(ally) || (ally < SeaThing.FirstId || (i + day) % 3 == 0) && MastersFor(ally).Length > 0)
            .Select(ally => b.MASTERBUFF_DATA(ally, MastersFor(ally).Length)) ?? []));
    }

    void GS_MASTER_TARGET_LIST_GET_REQ(Fb.GS_MASTER_TARGET_LIST_GET_REQ request)
    {
        var ally = request.TargetUserID;
        Send(b => b.GS_MASTER_TARGET_LIST_GET_ACK(ally, MastersFor(ally)));
    }

    void GS_MASTER_BUFF_GIVE_REQ(Fb.GS_MASTER_BUFF_GIVE_REQ request) => Lend(request.TargetUserID, tells: true);

    void GS_MASTER_BUFF_ALL_GIVE_REQ(Fb.GS_MASTER_BUFF_ALL_GIVE_REQ request)
    {
        long[] helped = [.. request.TargetUserID.Distinct().Where(id => Lend(id, tells: false))];
        Send(b => b.GS_MASTER_BUFF_ALL_GIVE_ACK(Me.Uid, helped));
    }

    /// <summary>Sends an ally all masters that he can have; false when there are none.</summary>
    bool Lend(long id, bool tells)
    {
        var me = Person.Of(Me);
        (int Kind, short Level)[] masters = [.. MastersFor(id).Select(kind => (kind, Me.Masters[kind].Level))];
        var ally = Server.Chat.Find(id);
        if (tells)
            Send(b => b.GS_MASTER_BUFF_GIVE_ACK(id, Me.Uid, ally?.Name ?? "", me.Name,
                masters.Select(master => Lent(b, master.Kind, master.Level))));
        if (masters.Length == 0 || ally == null) return false;
        Me.Lent[id] = Alliances.Today;
        foreach (var (kind, _) in masters) Teach(kind, LearnedAbroad);
        if (Server.State.Players.Find(player => player.Uid == id) is { } player)
            Server.SessionOf(player).At<MastersDesk>().Borrow(me, masters);
        else At<PromiseDesk>().Give(Promise.Deed.LendMasters, Favour, ally.Id, 0, [.. masters.Select(master => master.Kind)]);
        return true;
    }

    internal void Borrow(Person ally, int[] kinds) => Borrow(ally,
        [.. kinds.Select(kind => (kind, (short)Math.Clamp(ally.Level / LevelsForOne, 1, TableMasterInfo.Instance.GetMaxLevel(kind))))]);

    static Offset<Fb.MASTER_BUFF> Lent(FlatBufferBuilder b, int kind, short level) =>
        b.MASTER_BUFF(kind, level, LocalServer.Now, LocalServer.Now + StayOf(kind, level));

    /// <summary>An ally's masters come; each takes the place of one of his craft who knows no more than he does.</summary>
    void Borrow(Person from, (int Kind, short Level)[] masters)
    {
        masters =
            [.. masters.Where(master => !Me.Works.Exists(work => IsLent(work) && work.Kind == master.Kind && work.Level > master.Level))];
        if (masters.Length == 0) return;
        foreach (var (kind, level) in masters)
        {
            Me.Works.RemoveAll(work => IsLent(work) && work.Kind == kind);
            Me.Works.Add(new()
            {
                Id = Server.State.NextId(), Type = eCOMMAND_TYPE.MASTER_BUFF_SUPPORT_TYPE, Kind = kind, Level = level, Lender = from.Id,
                Start = LocalServer.Now,
                End = LocalServer.Now + StayOf(kind, level),
            });
        }
        Send(b => b.GS_MASTER_BUFF_GIVE_ACK(Me.Uid, from.Id, Me.Name, from.Name,
            masters.Select(master => Lent(b, master.Kind, master.Level))));
    }

    void GS_MASTER_SUPPORT_LIST_REQ(Fb.GS_MASTER_SUPPORT_LIST_REQ request) => Send(b => b.GS_MASTER_SUPPORT_LIST_ACK(
        Me.Works.Where(IsLent).Select(work => (Work: work, From: Server.Chat.Find(work.Lender)))
            .Select(lent => b.MASTER_SUPPORT_LIST(lent.From?.Face ?? 0, lent.From?.Name ?? "",
                b.MASTER_BUFF(lent.Work.Kind, (short)lent.Work.Level, lent.Work.Start, lent.Work.End)))));

    internal void GiveBack(Work work) =>
        Send(b => b.GS_WORK_MASTER_BUFF_SUPPORT_COMPLETE_ACK(0, work.Id, b.MASTER(work.Kind, (short)work.Level)));
}
