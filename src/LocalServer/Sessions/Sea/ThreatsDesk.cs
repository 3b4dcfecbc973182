namespace GaleHarbour.Server;

/// <summary>
/// Neighbours who sail against the player's port: only when it has grown, only while he is there to meet them, and never with more
/// than all his ships together could beat.
/// </summary>
sealed class ThreatsDesk : Desk
{
    /// <summary>Seconds between the coming of the player and the first attack, and between two of them: about one a day.</summary>
    const int Settling = 180, LongVisit = 2400, ShortPeace = 50_000, LongPeace = 90_000;
    /// <summary>The same where everybody has come to fight.</summary>
    const int ShortBreath = 1200, LongBreath = 3600;
    /// <summary>So long before they arrive the watchtower sees them; each of its levels sees a little farther.</summary>
    const int Warning = 240;
    /// <summary>How far beyond the castle's level raiders dare, and how long the port burns if they win.</summary>
    internal const int Daring = 2, Burning = 600;
    /// <summary>From so many neighbours comes the one who dares.</summary>
    const int Bold = 6;
    const int MostHelpers = 3, FirstHelper = 3, NextHelper = 6;

    static readonly string[] _promises =
        ["On my way. Keep the soup warm.", "We are coming. All of us, and the cook.", "Hold on. The tide is with us.",
            "I never liked them anyway. Casting off.", "Lock the cellar. We are nearly there.", "Who is it this time? Never mind. Coming.",
            "I have been waiting all week for this."];

    long _threatAt;

    internal void Threaten()
    {
        if (_threatAt == 0) _threatAt = Math.Max(Me.PeaceUntil, LocalServer.Now + Server.Chance.Next(Settling, LongVisit));
        if (LocalServer.Now < _threatAt) return;
        _threatAt = Me.PeaceUntil = LocalServer.Now
            + (Server.IsAbroad ? Server.Chance.Next(ShortBreath, LongBreath) : Server.Chance.Next(ShortPeace, LongPeace));
        if (Me.Castle.Level <= BuildingsDesk.NewcomersCastle || Me.Watchtower == 0 || Me.HasTruce || At<ContestDesk>().IsOut
            || Me.Outing != null || Server.Marches.AttackOn(Me) != null) return;
        var strength = Beatable();
        if (strength < 1 || Foes(strength) is not { Length: > 0 } foes) return;
        var foe = foes[Server.Chance.Next(foes.Length)];
        Me.Grudges.Remove(foe.Id);
        Threaten(foe, strength);
    }

    /// <summary>
    /// Who may come next. An outpost that the player has attacked comes first; else those whose harbours are about that strong: nobody
    /// sends a greater fleet than he has.
    /// </summary>
    internal SeaThing[] Foes(int strength)
    {
        SeaThing[] foes =
            [.. SeaLife.All.Where(thing => thing.What == Occupancy.Isle && Server.Sea.IsThere(thing)
                && !Server.HasTruce(thing) && MyAlliance?.Members.ContainsKey(thing.Id) != true
                && Server.Marches.AreHome(thing))];
        var angry = Array.FindAll(foes, foe => Me.Grudges.ContainsKey(foe.Id) && foe.Level >= strength);
        return angry.Length > 0 ? angry : [.. foes.OrderBy(foe => Math.Abs(foe.Level - strength)).Take(Bold)];
    }

    void Threaten(SeaThing foe, int strength) => Server.Marches.Send(foe, strength, Me, eFIELD_COMMAND_TYPE.BATTLE_USER,
        eFIELD_MOVE_GOTO.GOTO_BATTLE, Warning + (Me.House(KIND_BUILD_WATCHTOWER)?.Row?.Warning ?? 0));

    /// <summary>
    /// The strongest raiders whom the port would beat without losing half of the ships at home; 0 when there are none. In fog nobody sees
    /// how much it would take, and fewer come.
    /// </summary>
    internal int Beatable()
    {
        var all = At<AttacksDesk>().PortWith(Me.Ships.Where(ship => ship.CanFight)).Lord;
        bool HoldsOut(FoughtBattle battle) =>
            !battle.AttackerWins && 2 * all.Ships.Count(ship => battle.Sound(ship) > 0) >= all.Ships.Length;
        if (SeaLife.All.First(thing => thing.What == Occupancy.Isle) is not { } any) return 0;
        for (var strength = Me.Castle.Level + Daring; strength > 0; strength--)
            if (BattleForecast.Tries(Neighbours.AtSea(any, strength), [all], BattleForecast.Many).All(HoldsOut))
                return At<ScoutingDesk>().IsInFog ? (2 * strength + 2) / 3 : strength;
        return 0;
    }

    /// <summary>The raiders have arrived.</summary>
    internal void Fight(March march)
    {
        var raiders = Server.JointBattles.Side(new(march.Lord, march.Fleet, null, march));
        At<AttacksDesk>().Storm(march.Fleet.ToX, march.Fleet.ToY, raiders);
        Server.JointBattles.SendHome(raiders, but: march);
    }

    internal void Burn()
    {
        Me.BurnsUntil = LocalServer.Now + Burning;
        At<BuildingsDesk>().SetCastleOnFire(Burning);
        TellOfFire();
        Server.After(Burning + 1, () =>
        {
            if (!Me.Burns) TellOfFire();
        });
    }

    /// <summary>Gold has ended the fire before its time, also for who looks on from the sea.</summary>
    internal void PutOut()
    {
        Me.BurnsUntil = 0;
        TellOfFire();
    }

    void TellOfFire() => Server.TellSea(Me.IsleX, Me.IsleY, session => session.Send(b => b.GS_FIELD_ISLE_STATE_UPDATE_NFY(
        Me.IsleX, Me.IsleY, (sbyte)eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_FIRE, (sbyte)(Me.Burns ? 1 : 0))));

    /// <summary>The player has told his allies of his own port while somebody sails against it: they come, one after the other.</summary>
    internal void CallAllies(Alliance mine)
    {
        if (At<WatchDesk>().Attacker is not { } attack
            || Me.Promises.Exists(promise => promise.What == Promise.Deed.GuardPort)) return;   // they are casting off
        var left = attack.End - LocalServer.Now - FirstHelper - NextHelper * MostHelpers;
        SeaThing[] helpers = [.. Server.Marches.Fittest(mine, (Me.IsleX, Me.IsleY), Me.Castle.Level - Daring, left)
            .Take(MostHelpers - Server.Marches.All.Count(march => march.Player == Me.Uid && WatchDesk.IsGuard(march.Fleet)))];
        foreach (var (i, home) in helpers.Index())
            At<PromiseDesk>().Give(Promise.Deed.GuardPort, FirstHelper + NextHelper * i, home.Id);
    }

    internal void BringHelp(Person ally, SeaThing home)
    {
        if (At<WatchDesk>().Attacker == null || MyAlliance is not { } mine) return;
        var strength = Math.Max(home.Level, Me.Castle.Level - Daring);
        while (strength > 0 && Marches.Crew(home, strength, eFIELD_COMMAND_TYPE.RALLY) is var crew
            && !At<RalliesDesk>().HasRoomFor(crew.Ships.Length, Neighbours.CrewOf(crew), Me.IsleX, Me.IsleY))
            strength--;   // the others stay at home
        if (strength == 0) return;
        Server.Marches.Send(home, strength, Me, eFIELD_COMMAND_TYPE.RALLY, eFIELD_MOVE_GOTO.GOTO_FLEET_SUPPORT);
        Server.Chat.SayToAllies(mine, ally, Server.Gossip.Pick(_promises));
    }
}
