namespace GaleHarbour.Server;

/// <summary>Torpedoes need no ship: one at a time sails against a port, blows up at its wall and does not come home.</summary>
sealed class TorpedoesDesk : Desk
{
    /// <summary>Most troops are not where it goes off.</summary>
    const double Nearby = 0.1;
    internal const int Exploding = 3, Mending = 3600, MostBlasts = 20;

    internal void SailToExplode(int kind, SeaThing? target)
    {
        var result = Judge(MayExplode(kind, target));
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result, CommandType: (sbyte)eFIELD_COMMAND_TYPE.BATTLE_TORPEDO));
            return;
        }
        Spend(kind, 1);
        At<BagDesk>().Used(kind, 1, []);
        At<EffectsDesk>().BreakTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_ATTACK_USER_ISLE, target!.X, target.Y);
        var torpedo = At<FleetsDesk>().Muster(eFIELD_COMMAND_TYPE.BATTLE_TORPEDO, [], target!);
        torpedo.Torpedo = kind;
        At<FleetsDesk>().Begin(torpedo, (byte)eFIELD_MOVE_GOTO.GOTO_BATTLE_TORPEDO, torpedo.Journey);
    }

    int MayExplode(int kind, SeaThing? target)
    {
        if (TableItemInfo.Instance.Get(kind)?.itemType != (int)eITEM_TYPE.ITEM_TYPE_TORPEDO || !Holds([(kind, 1)]))
            return R_FAIL_TORPEDO_NO_ITEM;
        if (At<AttacksDesk>().MayAttack(target) is not 0 and var refused) return refused;
        var (x, y) = At<TalesDesk>().HomeOn(target!.Story);
        var works = Me.House(KIND_BUILD_TORPEDO);
        return target.Level < TableConstData.Instance.CONST_TORPEDO_ATTACK_TARGET_LEVEL ? R_FAIL_TORPEDO_ATTACK_MIN_LEVEL
            : Server.Alliances.All.Any(alliance => Alliances.Shelters(alliance, target.X, target.Y, Sea.IsleSize))
                ? R_FAIL_TORPEDO_TARGET_USER_IN_GUILD_REGION
            : Me.Fleets.Exists(fleet => fleet.IsTorpedo) ? R_FAIL_TORPEDO_ATTACK_ONCE_AT_ONE_GO
            : works == null || Torpedo.Way(new(x, y), new(target.X, target.Y)) >= Torpedo.Reach(works.Level, works.SubLevel)
                ? R_FAIL_TORPEDO_LIMIT_DISTANCE_OVER : At<FleetsDesk>().MayReach(target);
    }

    /// <summary>
    /// It has burst: both lords read what it has done. Where a truce has begun meanwhile, or nobody lies any more, it only sinks.
    /// </summary>
    internal void EndExplosion(Fleet torpedo)
    {
        var (row, (x, y)) = (torpedo.Charge, (torpedo.ToX, torpedo.ToY));
        var port = row == null || At<AttacksDesk>().MayAttack(At<SeaDesk>().ThingAt(x, y)) != 0 ? null
            : At<AttacksDesk>().PortAt(x, y);
        if (port == null)
            At<MailDesk>().Deliver(new()
            {
                Category = eMAIL_CATEGORY.REPORT, Title = "SYSTEM_MAIL_TORPEDO_TITLE", Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER",
                Text = At<AttacksDesk>().PortAt(x, y) == null ? "SYSTEM_MAIL_TORPEDO_NOBODY" : "SYSTEM_MAIL_TORPEDO_TRUCE",
                Facts = { new($"{x}:{y}") },
            });
        else
        {
            var wall = port.Lord.Wall is { } stands ? Math.Min(Torpedo.Breach(row!, stands.Durability), stands.Sound) : 0;
            var hit = Math.Min(Nearby, row!.Torpedo_GunpowerToTroop / Math.Max(1.0, port.Lord.Troops.Sum(troops => troops.Count)));
            TroopLosses[] losses =
                [.. port.Lord.Troops.Select(troops => TroopLosses.Of(troops, troops.Count - (int)(troops.Count * hit), isHunt: false))];
            if (port.Owner is { } owner) Server.SessionOf(owner).At<TorpedoesDesk>().Shake(wall, losses);
            else Breach(port.Place, wall, losses.Sum(left => left.Injured + left.Dead));
            TellOfExplosion(torpedo, won: true, port.Lord, wall, losses);
            if (port.Owner is { } victim)
                Server.SessionOf(victim).At<TorpedoesDesk>().TellOfExplosion(torpedo, won: false, At<StrengthDesk>().AsLord([]), wall,
                    losses);
        }
        At<FleetsDesk>().Begin(torpedo, (byte)eFIELD_MOVE_RETURN.RETURN_COMMON, 0);   // so that nobody waits for it any longer
    }

    void Breach(SeaThing port, int wall, int troops)
    {
        var breach = Server.State.Breaches.GetValueOrDefault(port.Cell) is { } old && old.MendedAt > LocalServer.Now ? old : new();
        breach.Wall += wall;
        breach.Troops += troops;
        breach.MendedAt = LocalServer.Now + Mending;
        Server.State.Breaches[port.Cell] = breach;
    }

    /// <summary>A neighbour's port as torpedoes have left it.</summary>
    internal Port Breached(Port port)
    {
        if (!Server.State.Breaches.TryGetValue(port.Place.Cell, out var breach) || breach.MendedAt <= LocalServer.Now) return port;
        var lord = port.Lord;
        return port with
        {
            Lord = lord with
            {
                Wall = lord.Wall is { } wall ? ReportWall.Of(wall.Level, Math.Max(0, wall.Sound - breach.Wall)) : null,
                Troops = [.. lord.Troops.Select(troops => troops with { Count = Math.Max(0, troops.Count - breach.Troops) })],
            },
        };
    }

    /// <summary>A torpedo has hit the player's port.</summary>
    void Shake(int damage, TroopLosses[] losses)
    {
        foreach (var (kind, survived, injured, _) in losses)
        {
            Me.Troops[kind] = survived;
            At<WoundedDesk>().TakeIn(kind, injured);
        }
        var wall = Me.House(KIND_BUILD_RAMPART);
        if (wall != null) wall.Durability = Math.Max(0, wall.Durability - (int)Math.Ceiling(damage / At<StrengthDesk>().Mine.Endurance));
        Send(b => b.GS_FIELD_BATTLE_DEFENDER_RESULT_SET_ACK(Stocks(b), [], Session.Troops(b), wall?.Durability ?? 0, 0));
        At<WoundedDesk>().SendPatients();
    }

    /// <summary>A note says at once what it has done, a mail keeps it with the name of the other lord.</summary>
    void TellOfExplosion(Fleet torpedo, bool won, ReportLord other, int wall, TroopLosses[] losses)
    {
        var (kind, dead, injured) = (torpedo.Torpedo, losses.Sum(left => left.Dead), losses.Sum(left => left.Injured));
        At<MailDesk>().Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.MAIL_TYPE_TORPEDO,
            Head = MailDesk.Json(new JsonBattleTitle
            {
                IsWin = won, BattleType = (int)eBATTLE_TYPE.TORPEDO, ServerID = Server.Id, GuildName = other.Guild, LordName = other.Name,
                LordLevel = other.Level, CastleLevel = other.Castle, TorpedoKind = kind, WallDamage = wall,
                KillCount = new() { DeadSoldierCount = dead, InjuriedCount = injured },
            }),
        });
        var blast = new Blast
        {
            Id = Server.State.NextId(), At = LocalServer.Now, Own = won, Kind = kind, X = torpedo.ToX, Y = torpedo.ToY,
            Wall = wall, Dead = dead, Injured = injured,
        };
        Me.Blasts.Add(blast);
        if (Me.Blasts.Count > MostBlasts) Me.Blasts.RemoveAt(0);
        Send(b => b.GS_MAIL_REPORT_TORPEDO_NEW_NFY(blast.Id, Note(b, blast)));
    }

    internal void SendBlasts() => Send(b => b.GS_MAIL_REPORT_TORPEDO_LIST_GET_ACK(Me.Blasts.Select(blast => Note(b, blast))));

    static Offset<Fb.MAILCONTENTS_TORPEDO> Note(FlatBufferBuilder b, Blast blast) => b.MAILCONTENTS_TORPEDO(blast.Id, blast.At,
        BattleType: (short)(blast.Own ? 1 : 0), Kind: blast.Kind, TargetX: (short)blast.X, TargetY: (short)blast.Y,
        LostWallDurability: blast.Wall, LostUnitCount: blast.Dead + blast.Injured, DeadUnitCount: blast.Dead,
        InjuredUnitCount: blast.Injured);

    void GS_MAIL_REPORT_TORPEDO_DELETE_REQ(Fb.GS_MAIL_REPORT_TORPEDO_DELETE_REQ request)
    {
        Me.Blasts.Clear();
        Send(b => b.GS_MAIL_REPORT_TORPEDO_DELETE_ACK());
    }
}
