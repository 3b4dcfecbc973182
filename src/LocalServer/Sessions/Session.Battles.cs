/*
 * Answers requests for stored battle reports and keeps the player's notes of hunts. TellOfHunt
 * turns a fought battle into a Hunt, puts it into Me.Hunts and sends it at once, while SendHunts
 * sends the whole kept list. Both build their messages through Note, so a hunt looks the same when
 * it is new and when it is listed.
 */
namespace GaleHarbour.Server;

/// <summary>Reports of battles, and what clients tell of those that they have shown.</summary>
public sealed partial class Session
{
    const int MostHunts = 20;

    /// <summary>One that is no longer kept comes without contents.</summary>
    void GS_BATTLE_DATA_GET_REQ(Fb.GS_BATTLE_DATA_GET_REQ request)
    {
        var (mail, id) = (request.MailID, request.BattleID);
        var battle = _server.Battles.Get(id);
        Send(b => b.GS_BATTLE_DATA_GET_ACK(mail, id, battle?.Report, battle?.Size ?? 0));
    }

    void GS_BATTLE_REPLAY_WATCH_NFY(Fb.GS_BATTLE_REPLAY_WATCH_NFY nfy) => Count(eEVENTCONDITION_TYPE.BATTLEREPLAY, 0, 1);

    /// <summary>A client has come to another end: its rules are not ours, or the report lacks something.</summary>
    void GS_CHECKSUM_ERROR_DETAIL(Fb.GS_CHECKSUM_ERROR_DETAIL error) =>
        Log.Error($"Battle {error.BattleID} ended with {error.ServerResult} here and with {error.ClientResult} for {Me.Name}");

    /// <summary>The note of a hunt, by which the player can watch it.</summary>
    /// <param name="lord">The player, as he went into battle.</param>
    void TellOfHunt(FoughtBattle battle, NrMonsterDataInfo monster, SeaThing where, Dictionary<int, int> spoils, ReportLord lord)
    {
        // An array, since the losses are summed more than once below.
        TroopLosses[] losses = [.. lord.Ships.SelectMany(battle.Losses)];
        var injured = losses.Sum(left => left.Injured);
        // Crew is the survivors and the injured together; Note gets the survivors back by
        // subtraction: 70 sound and 20 injured give 90, and 90 - 20 is 70. Sound is in
        // ten-thousandths and at least 1 after a win over a star-grade monster, so 0.00004 is
        // noted as 1 and not as 0.
        var hunt = new Hunt
        {
            Id = _server.State.NextId(), At = LocalServer.Now, Battle = battle.Sides.Id, Won = battle.AttackerWins,
            X = where.X, Y = where.Y, Monster = monster.MonsterKind, Spoils = spoils,
            Experience = battle.AttackerWins ? Learnt(monster.MonsterExp) : 0, Crew = losses.Sum(left => left.Survived) + injured,
            Injured = injured, Lost = battle.LostPower(lord), Power = (long)lord.Ships.Sum(ship => ship.Power),
            Sound = battle.AttackerWins && monster.IsStarGradeTarget() ? Math.Max(1, (int)(TowerStage.Left(battle, lord) * 10000)) : 0,
        };
        if (hunt.Won) Me.Victories++;
        Me.Hunts.Add(hunt);
        // Notes are added at the end, so the 21st pushes out the oldest, at index 0.
        if (Me.Hunts.Count > MostHunts) Me.Hunts.RemoveAt(0);
        Send(b => b.GS_MAIL_REPORT_HUNTING_NEW_NFY(hunt.Id, Note(b, hunt)));
    }

    void SendHunts() => Send(b => b.GS_MAIL_REPORT_HUNTING_LIST_GET_ACK(Me.Hunts.Select(hunt => Note(b, hunt))));

    static Offset<Fb.MAILCONTENTS_HUNTING> Note(FlatBufferBuilder b, Hunt hunt) => Note(b, hunt, TableMonsterInfo.Instance.Get(hunt.Monster));

    /// <summary>
    /// For star-grade monsters the field BeforeBattlePower carries Sound instead of a power. A
    /// monster without a row in the table gets attribute 0 and the plain power.
    /// </summary>
    static Offset<Fb.MAILCONTENTS_HUNTING> Note(FlatBufferBuilder b, Hunt hunt, NrMonsterDataInfo? monster) => b.MAILCONTENTS_HUNTING(hunt.Id, hunt.At,
        IsWin: hunt.Won, CellX: hunt.X, CellY: hunt.Y, MonsterKind: hunt.Monster,
        Attribute: monster?.Attribute ?? 0, LostBattlePower: hunt.Lost,
        BeforeBattlePower: monster?.IsStarGradeTarget() == true ? hunt.Sound : hunt.Power, Appendings: Listed(hunt.Spoils),
        AcquiredExp: hunt.Experience, BattleID: hunt.Battle,
        TotalUnitCount: hunt.Crew, InjuredUnitCount: hunt.Injured, SurvivedUnitCount: hunt.Crew - hunt.Injured);

    void GS_MAIL_REPORT_HUNTING_DELETE_REQ(Fb.GS_MAIL_REPORT_HUNTING_DELETE_REQ request)
    {
        Me.Hunts.Clear();
        Send(b => b.GS_MAIL_REPORT_HUNTING_DELETE_ACK());
    }
}
