namespace GaleHarbour.Server;

/// <summary>Reports of battles, and notes of what the player's fleets have hunted and gathered.</summary>
sealed class NotesDesk : Desk
{
    const int MostHunts = 20;

    /// <summary>One that is no longer kept comes without contents.</summary>
    void GS_BATTLE_DATA_GET_REQ(Fb.GS_BATTLE_DATA_GET_REQ request)
    {
        var (mail, id) = (request.MailID, request.BattleID);
        var battle = Server.Battles.Get(id);
        Send(b => b.GS_BATTLE_DATA_GET_ACK(mail, id, battle?.Report, battle?.Size ?? 0));
    }

    void GS_BATTLE_REPLAY_WATCH_NFY(Fb.GS_BATTLE_REPLAY_WATCH_NFY nfy) => Count(eEVENTCONDITION_TYPE.BATTLEREPLAY, 0, 1);

    /// <summary>A client has come to another end: its rules are not ours, or the report lacks something.</summary>
    void GS_CHECKSUM_ERROR_DETAIL(Fb.GS_CHECKSUM_ERROR_DETAIL error) =>
        Log.Error($"Battle {error.BattleID} ended with {error.ServerResult} here and with {error.ClientResult} for {Me.Name}");

    /// <summary>The note of a hunt, by which the player can watch it.</summary>
    /// <param name="lord">The player, as he went into battle.</param>
    internal void TellOfHunt(FoughtBattle battle, NrMonsterDataInfo monster, SeaThing where, Dictionary<int, int> spoils, ReportLord lord)
    {
        TroopLosses[] losses = [.. lord.Ships.SelectMany(battle.Losses)];
        var injured = losses.Sum(left => left.Injured);
        var hunt = new Hunt
        {
            Id = Server.State.NextId(), At = LocalServer.Now, Battle = battle.Sides.Id, Won = battle.AttackerWins,
            X = where.X, Y = where.Y, Story = where.Story, Monster = monster.MonsterKind, Spoils = spoils,
            Experience = battle.AttackerWins ? At<LordDesk>().Learnt(monster.MonsterExp) : 0,
            Crew = losses.Sum(left => left.Survived) + injured,
            Injured = injured, Lost = battle.LostPower(lord), Power = (long)lord.Ships.Sum(ship => ship.Power + ship.CrewPower),
            Sound = battle.AttackerWins && monster.IsStarGradeTarget() ? Math.Max(1, (int)(TowerStage.Left(battle, lord) * 10000)) : 0,
        };
        Me.Hunts.Add(hunt);
        if (Me.Hunts.Count > MostHunts) Me.Hunts.RemoveAt(0);
        Send(b => b.GS_MAIL_REPORT_HUNTING_NEW_NFY(hunt.Id, Note(b, hunt)));
        if (!hunt.Won && !Session.Hears && (TableMonsterInfo.IsMonster(hunt.Monster) || TableMonsterInfo.IsMerchant(hunt.Monster)))
            OfferAdvice();   // who is there gets it with the note
    }

    /// <summary>Young harbours get advice after a defeat; who is away gets it when he is back.</summary>
    internal void OfferAdvice()
    {
        Me.NeedsAdvice = !Session.Hears;
        Send(b => b.GS_NOVICE_GUIDE_ICON_APPEAR_ACK());
    }

    internal void SendHunts() => Send(b => b.GS_MAIL_REPORT_HUNTING_LIST_GET_ACK(Me.Hunts.Select(hunt => Note(b, hunt))));

    Offset<Fb.MAILCONTENTS_HUNTING> Note(FlatBufferBuilder b, Hunt hunt) =>
        Note(b, hunt, TableMonsterInfo.Instance.Get(hunt.Monster));

    Offset<Fb.MAILCONTENTS_HUNTING> Note(FlatBufferBuilder b, Hunt hunt, NrMonsterDataInfo? monster) =>
        b.MAILCONTENTS_HUNTING(hunt.Id, hunt.At, IsWin: hunt.Won, CellX: hunt.X, CellY: hunt.Y, MonsterKind: hunt.Monster,
            Attribute: monster?.Attribute ?? 0, LostBattlePower: hunt.Lost,
            BeforeBattlePower: monster?.IsStarGradeTarget() == true ? hunt.Sound : hunt.Power, Appendings: MailDesk.Listed(hunt.Spoils),
            AcquiredExp: hunt.Experience, BattleID: Server.Battles.Watchable(hunt.Battle), TotalUnitCount: hunt.Crew, InjuredUnitCount: hunt.Injured,
            SurvivedUnitCount: hunt.Crew - hunt.Injured, StoryID: hunt.Story);

    void GS_MAIL_REPORT_HUNTING_DELETE_REQ(Fb.GS_MAIL_REPORT_HUNTING_DELETE_REQ request)
    {
        Me.Hunts.Clear();
        Send(b => b.GS_MAIL_REPORT_HUNTING_DELETE_ACK());
    }

    // ---- what fleets have gathered

    const int MostCatches = 20;

    internal void TellOfCatch(Fleet fleet, NrFieldResourceInfo spot, int find) => Tell(fleet, new() { Kind = spot.kind, Find = find });

    internal void TellOfCatch(Fleet fleet, AllianceHouse house) =>
        Tell(fleet, new() { House = house.Kind, Level = house.Level, Yields = fleet.Yields });

    void Tell(Fleet fleet, Catch caught)
    {
        caught.Id = Server.State.NextId();
        caught.At = LocalServer.Now;
        caught.Amount = fleet.Catch;
        caught.X = fleet.ToX;
        caught.Y = fleet.ToY;
        Me.Catches.Add(caught);
        if (Me.Catches.Count > MostCatches) Me.Catches.RemoveAt(0);
        Send(b => b.GS_MAIL_REPORT_PICKING_NEW_NFY(caught.Id, Note(b, caught)));
    }

    internal void SendCatches() => Send(b => b.GS_MAIL_REPORT_PICKING_LIST_GET_ACK(Me.Catches.Select(caught => Note(b, caught))));

    static Offset<Fb.MAILCONTENTS_PICKING> Note(FlatBufferBuilder b, Catch caught)
    {
        if (caught.House > 0)
            return b.MAILCONTENTS_PICKING(caught.Id, caught.At, ResourceType: (byte)caught.Yields, ResourceCnt: (int)caught.Amount,
                CellX: caught.X, CellY: caught.Y, IsleLevel: (byte)caught.Level, IsleType: (int)(caught.House == KIND_BUILD_GUILD_BUOY
                    ? eRESOURCE_ISLE_TYPE.ISLE_GUILD_BUOY : eRESOURCE_ISLE_TYPE.ISLE_GUILD_FORTRESS));
        var spot = TableFieldResourceInfo.Instance.Get(caught.Kind);
        return b.MAILCONTENTS_PICKING(caught.Id, caught.At, ResourceType: (byte)(spot?.resourceType ?? 0), ResourceCnt: (int)caught.Amount,
            CellX: caught.X, CellY: caught.Y, Appendings: caught.Find == 0 ? "" : MailDesk.Listed(new Dictionary<int, int> { [caught.Find] = 1 }),
            IsleType: spot?.resourceType ?? 0, IsleLevel: (byte)(spot?.level ?? 0), ResourceKind: caught.Kind);
    }

    void GS_MAIL_REPORT_PICKING_DELETE_REQ(Fb.GS_MAIL_REPORT_PICKING_DELETE_REQ request)
    {
        Me.Catches.Clear();
        Send(b => b.GS_MAIL_REPORT_PICKING_DELETE_ACK());
    }
}
