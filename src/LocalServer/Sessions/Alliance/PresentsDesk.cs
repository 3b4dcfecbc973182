using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>Presents for a whole alliance, when one of its members has had luck.</summary>
sealed class PresentsDesk : Desk
{
    /// <summary>What a present looks like, from one thing in it to three.</summary>
    const int Parcels = 3;
    const int FirstPresents = 90, NextPresents = 4 * 3600, MostPresents = 200;

    internal enum Occasion : sbyte { Purchase, FirstAttack, FirstKill, PerfectKill = 5 }

    static readonly int[] _inParcels =
        [PurseOfBread, PurseOfWood, PurseOfSilver, SmallDraught, Hourglass5, Hourglass15, ScholarsHourglass15, MasonsHourglass15];

    /// <summary>Neighbours have luck a few times a day.</summary>
    internal void Celebrate()
    {
        if (MyAlliance is not { } mine) return;
        if (Me.NextPresents == 0) Me.NextPresents = LocalServer.Now + FirstPresents;
        if (LocalServer.Now < Me.NextPresents) return;
        var others = Server.Alliances.Members(mine).Where(each => each.Person.IsNeighbour
            && Server.Alliances.SeenAt(each.Person) >= LocalServer.Now).ToArray();
        if (others.Length == 0) return;
        Me.NextPresents = LocalServer.Now + NextPresents;
        var (lucky, member) = others[Server.Chance.Next(others.Length)];
        var monster = TableMonsterInfo.Instance.Get(Math.Clamp((int)lucky.Level, 1, 40));
        if (monster == null || monster.MonsterLevel <= member.BeatenLevel) TakePresent(lucky.Id, Occasion.Purchase, 0);
        else
        {
            member.BeatenLevel = monster.MonsterLevel;   // nobody does it for the first time twice
            TakePresent(lucky.Id, Occasion.FirstKill, monster.MonsterKind);
        }
    }

    /// <summary>Whoever spends crowns or wins as never before treats his allies, and himself.</summary>
    /// <param name="which">The kind of monster or the level of the port that he has beaten.</param>
    internal void TreatAllies(Occasion what, int which = 0)
    {
        foreach (var ally in Server.State.Players.Where(player => MyAlliance?.Members.ContainsKey(player.Uid) == true))
            Server.SessionOf(ally).At<PresentsDesk>().TakePresent(Me.Uid, what, which);
    }

    void TakePresent(long from, Occasion what, int which)
    {
        DropOldPresents();
        if (Me.Presents.Count >= MostPresents) return;
        var kind = SmallParcel + Server.Chance.Next(Parcels);
        Me.Presents.Add(new() { Id = Server.State.NextId(), From = from, At = LocalServer.Now, Kind = kind });
        Send(b => b.GS_GUILD_PRESENT_ALRAM_NFY((sbyte)what, which, from, Me.Presents.Count));
    }

    void DropOldPresents() => Me.Presents.RemoveAll(present => present.At + OneDay <= LocalServer.Now);

    internal void SendPresentCount()
    {
        DropOldPresents();
        Send(b => b.GS_GUILD_PRESENT_COUNT_NFY(Me.Presents.Count));
    }

    void GS_GUILD_PRESENT_LIST_GET_REQ(Fb.GS_GUILD_PRESENT_LIST_GET_REQ request)
    {
        DropOldPresents();
        Send(b => b.GS_GUILD_PRESENT_LIST_GET_ACK(Me.Presents.Select(present =>
            b.GUILD_PRESENT_ITEM(present.Id, Me.Uid, present.From, present.Kind, 1, ReceiveTime: present.At))));
    }

    /// <summary>Opens one of them, or for a good patron all.</summary>
    void GS_GUILD_PRESENT_OPEN_REQ(Fb.GS_GUILD_PRESENT_OPEN_REQ request)
    {
        DropOldPresents();
        var which = request.IDX;
        AllyPresent[] opened = [.. Me.Presents.Where(present => which == 0 || present.Id == which)];
        var result = Judge(opened.Length == 0 ? R_FAIL_COMMON_WRONG_REQ
            : which == 0 && At<PatronsDesk>().PatronLevel < TableConstData.Instance.CONST_GUILDGIFT_ALL_VIP_LEVEL
            ? R_FAIL_BUILD_CONDITION : R_OK);
        if (result != 0) opened = [];
        Send(b => b.GS_GUILD_PRESENT_OPEN_ACK(result, which, opened.Select(present =>
        {
            var things = new (int Kind, int Count)[Parcels];
            for (var i = 0; i <= present.Kind - SmallParcel; i++)
            {
                things[i] = Grown(_inParcels[Server.Chance.Next(_inParcels.Length)]);
                Gain(things[i].Kind, things[i].Count);
            }
            if (things.Distinct().Count() == 1) TellLuck(present.Kind, things[0].Kind, things.Sum(thing => thing.Count));
            return b.GUILD_PRESENT_OPEN_ITEM_INFO(present.Id, things[0].Kind, OpenItemCount1: things[0].Count,
                OpenItemKind2: things[1].Kind, OpenItemCount2: things[1].Count, OpenItemKind3: things[2].Kind,
                OpenItemCount3: things[2].Count);
        }).ToArray()));
        Me.Presents.RemoveAll(opened.Contains);
    }

    /// <summary>It is rare that a parcel is full of one thing; the allies hear of it.</summary>
    void TellLuck(int box, int thing, int count) => Push(() =>
    {
        if (MyAlliance is { } mine)
            Server.Chat.SayToAllies(mine, Myself, "", $"0&{mine.Id}&{box}&{thing}&{count}&{Me.Name}",
                eCHAT_TYPE.CHATTYPE_PACKAGE_NOTICE_GUILD);
    });
}
