namespace GaleHarbour;

// The arena.
public sealed partial class NrReceiveGame
{
    static void TellArena() => GameEventController.Instance.updatedEvent = eGameEvent.ArenaUpdated;

    /// <summary>A damaged deck is none: the player chooses anew.</summary>
    internal static BATTLE_RESULT? ReadDeck(ReadOnlySpan<byte> zipped, int size, int version)
    {
        if (size == 0) return null;
        try
        {
            return BattleReport.UnzipDeck(zipped, size, version);
        }
        catch (InvalidDataException broken)
        {
            Log.Warning(broken.Message);
            return null;
        }
    }

    /// <summary>A refusal means that the player has none yet.</summary>
    void GS_BATTLEGROUND_DECK_GET_ACK(Fb.GS_BATTLEGROUND_DECK_GET_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            return;
        }
        TakeArena(ack.BattlePoint, ack.UserRank, ack.BattleTicket, ack.TicketCharge,
            ReadDeck(ack.BattleData.Span, ack.OriginalSize, ack.DeckVer));
    }

    void GS_BATTLEGROUND_DECK_SET_ACK(Fb.GS_BATTLEGROUND_DECK_SET_ACK ack)
    {
        if (ack.Result == 0)
            TakeArena(ack.BattlerPoint, ack.UserRank, ack.BattleTicket, ack.TicketCharge,
                ReadDeck(ack.BattleData.Span, ack.OriginalSize, ack.DeckVer));
    }

    static void TakeArena(long points, int rank, int fights, int bought, BATTLE_RESULT? deck)
    {
        var arena = Meridia.Instance;
        arena.Points = points;
        arena.Rank = rank;
        arena.Fights = fights;
        arena.Bought = bought;
        arena.Deck = deck;
        TellArena();
    }

    void GS_BATTLEGROUND_OPPONENT_ACK(Fb.GS_BATTLEGROUND_OPPONENT_ACK ack)
    {
        if (ack.Result != 0) return;
        var arena = Meridia.Instance;
        arena.OpponentsAt = ack.ReNewTime;
        arena.Opponents = [.. ack.Opponents.Where(lord => lord.UserID > 0).Select(lord => new Meridia.Fighter(lord))
            .OrderBy(lord => lord.Power)];
        if (ack.UsedGold > 0) User.Instance.assets.Set(eAsset.Gold, ack.TotalGold);
        TellArena();
    }

    /// <summary>How a fight has ended: the player's own, or one for which somebody else has come.</summary>
    void GS_BATTLEGROUND_BATTLE_ACK(Fb.GS_BATTLEGROUND_BATTLE_ACK ack)
    {
        if (ack is not { Result: 0, Attacker: { } attacker, Defender: { } defender }) return;
        var (arena, me) = (Meridia.Instance, User.Instance.UID);
        if (attacker.UserID != me)
        {
            (arena.Points, arena.Rank) = (defender.BattlePoint, defender.Rank);
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(ack.SelfDeltaPoint < 1 ? "UI_BATTLEFIELD_DEFENCE_FAIL"
                : "UI_BATTLEFIELD_DEFENCE_SUCCESS"),
                PublicUIMethod.MergeGuildAndLrodName(attacker.GuildName, attacker.LordName), ack.SelfDeltaPoint));
        }
        else
        {
            arena.Last = new(ack.WinUserID == me, arena.Points, ack.SelfBattlePoint);
            (arena.Points, arena.Rank) = (ack.SelfBattlePoint, attacker.Rank);
            if (ack.SelfBattleTicket >= 0) arena.Fights = ack.SelfBattleTicket;
            arena.Opponents.RemoveAll(lord => lord.Id == defender.UserID);
        }
        TellArena();
    }

    void GS_BATTLEGROUND_RANKING_ACK(Fb.GS_BATTLEGROUND_RANKING_ACK ack)
    {
        if (ack.Result != 0) return;
        Meridia.Instance.Rank = ack.UserRank;
        Meridia.Instance.Champions = [.. ack.Opponents.Where(lord => lord.UserID > 0).Select(lord => new Meridia.Fighter(lord))];
        TellArena();
    }

    // ---- the season

    void GS_BATTLEGROUND_SEASON_NFY(Fb.GS_BATTLEGROUND_SEASON_NFY nfy)
    {
        BeginArena(nfy.Season, nfy.StartTime, nfy.CompleteTime);
        Meridia.Instance.Reward = nfy.RewardNeed ? (nfy.RewardSeason, nfy.RewardRank, nfy.RewardBattlePoint) : null;
        TellArena();
    }

    void GS_BATTLEGROUND_SEASON_STARTED_NFY(Fb.GS_BATTLEGROUND_SEASON_STARTED_NFY nfy)
    {
        BeginArena(nfy.Season, nfy.StartTime, nfy.CompleteTime);
        Meridia.Instance.Reward = null;   // it could be fetched until now
        TellArena();
    }

    void GS_BATTLEGROUND_SEASON_COMPLETE_NFY(Fb.GS_BATTLEGROUND_SEASON_COMPLETE_NFY nfy)
    {
        BeginArena(0, 0, 0);
        TellArena();
    }

    /// <summary>A new season knows nothing of the last one.</summary>
    static void BeginArena(int season, long start, long end)
    {
        var arena = Meridia.Instance;
        if (arena.Season != season)
        {
            arena.Points = 0;
            arena.Rank = 0;
            arena.Opponents = [];
            arena.Champions = [];
            arena.Last = null;
        }
        arena.Season = season;
        arena.Start = start;
        arena.End = end;
    }

    void GS_BATTLEGROUND_REWARD_ACK(Fb.GS_BATTLEGROUND_REWARD_ACK ack)
    {
        if (ack.Result != 0) return;
        Meridia.Instance.Reward = null;
        PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_BATTLEFIELD_RANK_BONUS_GET"));
        TellArena();
    }

    // ---- how often one may fight

    void GS_BATTLEGROUND_DAILY_RESET_NFY(Fb.GS_BATTLEGROUND_DAILY_RESET_NFY nfy)
    {
        var arena = Meridia.Instance;
        (arena.Fights, arena.Bought) = (Math.Max(arena.Fights, nfy.MinTicket), nfy.TicketCharge);
        TellArena();
    }

    void GS_BATTLEGROUND_BATTLE_TICKET_ACK(Fb.GS_BATTLEGROUND_BATTLE_TICKET_ACK ack)
    {
        if (ack.Result != 0) return;
        if (ack.UsedGold > 0) User.Instance.assets.Set(eAsset.Gold, ack.TotalGold);
        (Meridia.Instance.Fights, Meridia.Instance.Bought) = (ack.BattleTicket, ack.TicketCharget);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_BATTLEFIELD_JOIN_CHARGE_NOTIES"), 1));
        TellArena();
    }
}
