namespace GaleHarbour;

/// <summary>In a sentence, what decided a battle.</summary>
static class BattleReason
{
    /// <param name="phase">The last that was fought.</param>
    /// <param name="before">The sides as they went into it.</param>
    public static string Of(BattlePhase phase, PhaseRecord before, WinType winner)
    {
        var (won, lost) = winner == WinType.ATTACK ? (before.Attacker, before.Defender) : (before.Defender, before.Attacker);
        return phase switch
        {
            BattlePhase.SeaFire when before.Defender.Beast() != null =>
                Say("UI_REPLAY_DECIDED_HUNT", Lost(before.Defender), Lost(before.Attacker)),
            BattlePhase.SeaFire when before is SeaFireRecord fire && Emptied(fire, lost) => Text("UI_REPLAY_DECIDED_CREWS"),
            BattlePhase.SeaFire => Say("UI_REPLAY_DECIDED_FIRE", Lost(lost), Lost(won)),
            BattlePhase.SeaCombat => Fought("UI_REPLAY_DECIDED_BOARDING", won.GetShipUnitCount(), lost.GetShipUnitCount()),
            BattlePhase.FortressFire when winner == WinType.ATTACK && before is FortressFireRecord { Turns: [.., { WallDurability: > 0 }] }
                => Text("UI_REPLAY_DECIDED_GARRISON"),
            BattlePhase.FortressFire => Text(winner == WinType.ATTACK ? "UI_REPLAY_DECIDED_BREACH" : "UI_REPLAY_DECIDED_WALL"),
            BattlePhase.LandingCombat => Fought("UI_REPLAY_DECIDED_LANDING", won.GetTotalUnitCount(), lost.GetTotalUnitCount()),
            _ => "",
        };

        string Say(string key, int first, int second) => string.Format(Text(key), first, second);
        // Fewer win when they are better
        string Fought(string key, int winners, int losers) => Say(winners < losers ? key + "_FEW" : key, winners, losers);
        // A hull loses no more than it had, however much was fired at it
        int Lost(CombatUser side) => side.m_ListShips.Sum(ship => before is SeaFireRecord fire
            && fire.Reports.TryGetValue(ship.GetShipUID(), out var report) ? Math.Min(report.sum_HitDamage, ship.GetCurDurability()) : 0);
    }

    /// <summary>Whether most of the losers' ships had hull enough left, but nobody aboard: such ships are given up.</summary>
    static bool Emptied(SeaFireRecord fire, CombatUser lost) => 2 * lost.m_ListShips.Count(ship =>
        fire.Reports.TryGetValue(ship.GetShipUID(), out var report)
            && report.sum_HitDamage < ship.GetCurDurability()) > lost.m_ListShips.Count;

    /// <summary>What many fight has dived: others go on where these have stopped.</summary>
    public static string OfOpen(PhaseRecord before) => string.Format(Text("UI_REPLAY_DIVED"), DamageBy(before.Attacker, before));

    static int DamageBy(CombatUser side, PhaseRecord before) => side.m_ListShips.Sum(ship =>
        before is SeaFireRecord fire && fire.Reports.TryGetValue(ship.GetShipUID(), out var report) ? report.sum_FireDamage : 0);
}
