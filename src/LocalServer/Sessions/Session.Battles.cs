namespace GaleHarbour.Server;

/// <summary>Reports of battles, and what clients tell of those that they have shown.</summary>
public sealed partial class Session
{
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
    void TellOfHunt(FoughtBattle battle, NrMonsterDataInfo monster, SeaThing where, Dictionary<int, int> spoils)
    {
        TroopLosses[] losses = [.. battle.Sides.Attackers[0].Ships.SelectMany(battle.Losses)];
        var (survived, injured) = (losses.Sum(left => left.Survived), losses.Sum(left => left.Injured));
        var id = _server.State.NextId();
        Send(b => b.GS_MAIL_REPORT_HUNTING_NEW_NFY(id, b.MAILCONTENTS_HUNTING(id, LocalServer.Now,
            IsWin: battle.AttackerWins, CellX: where.X, CellY: where.Y, MonsterKind: monster.MonsterKind, Attribute: monster.Attribute,
            Appendings: Listed(spoils), AcquiredExp: battle.AttackerWins ? monster.MonsterExp : 0, BattleID: battle.Sides.Id,
            TotalUnitCount: survived + injured, InjuredUnitCount: injured, SurvivedUnitCount: survived)));
    }
}
