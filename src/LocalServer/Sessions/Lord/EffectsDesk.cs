namespace GaleHarbour.Server;

/// <summary>Effects that last for a while: shields and the buffs of items.</summary>
sealed class EffectsDesk : Desk
{
    static bool Replaces(NrItemDataInfo item, Work work) => item.IsTruce
        ? work.Type == eCOMMAND_TYPE.ISLE_SHIELD_TYPE && work.Kind != item.itemKind
        : work.Type == eCOMMAND_TYPE.ITEM_PERIOD_USE && item.Replaces(TableItemInfo.Instance.Get(work.Kind));

    /// <summary>The same once more goes on after what runs; another one of its sort takes the place, and the work, of the one before it.</summary>
    /// <returns>The item that it replaces, or 0.</returns>
    internal int StartEffect(NrItemDataInfo item)
    {
        var type = item.IsTruce ? eCOMMAND_TYPE.ISLE_SHIELD_TYPE : eCOMMAND_TYPE.ITEM_PERIOD_USE;
        var longer = Me.Works.Find(work => work.Type == type && work.Kind == item.itemKind);
        var before = longer ?? Me.Works.Find(work => Replaces(item, work));
        var (replaced, now) = (before is { IsEffect: true } ? before.Kind : 0, LocalServer.Now);
        var work = before ?? new() { Id = Server.State.NextId(), Type = type };
        if (before == null) Me.Works.Add(work);
        work.Kind = item.itemKind;
        work.Level = item.EffectLevel;
        work.Start = now;
        work.End = Math.Max(now, longer?.End ?? 0) + item.Lasts;
        if (type == eCOMMAND_TYPE.ISLE_SHIELD_TYPE)
        {
            NoteTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_ACTIVATION, item.itemKind);
            At<ContestDesk>().PayForTruce();
            TurnRaidersBack();
        }
        Push(() => At<WorksDesk>().Answer(new(type, item.itemKind, 1) { Work = work }, R_OK));
        Server.TellSea(Me.IsleX, Me.IsleY,
            near => near.Push(() => near.Send(b => b.GS_ITEM_PERIOD_USE_NFY((short)Me.IsleX, (short)Me.IsleY, [item.itemKind]))));
        Server.ShowIsle(Me);
        if (SeaDesk.IsLight(item.itemKind))
        {
            Me.HiddenLight = 0;
            Push(At<SeaDesk>().SendLight);
        }
        return replaced;
    }

    internal void TurnRaidersBack()
    {
        if (Server.Marches.AttackOn(Me) is { Fleet.GoesOut: true } raiders) Server.Marches.TurnBack(raiders);
    }

    internal void EndEffect(Work work)
    {
        At<WorksDesk>().Done(work);
        if (!SeaDesk.IsLight(work.Kind)) return;
        At<SeaDesk>().SendLight();
        Server.ShowIsle(Me);
    }

    internal void EndTruce(Work work)
    {
        NoteTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_TIMEOUT);
        EndedTruce(work);
    }

    void EndedTruce(Work work)
    {
        At<WorksDesk>().Done(work);
        Server.ShowIsle(Me);
    }

    /// <summary>Whoever attacks another port gives up his own truce.</summary>
    /// <param name="cause">What the log says, with the place and whose it is.</param>
    internal void BreakTruce(ePROTECTION_LOG_TYPE cause, int x = 0, int y = 0, string? whose = null)
    {
        if (Me.Works.Find(work => work.Type == eCOMMAND_TYPE.ISLE_SHIELD_TYPE) is not { } truce) return;
        truce.End = LocalServer.Now;
        Me.Works.Remove(truce);
        if (Server.Sea.At(x, y) is { IsOutpost: true }) cause = cause switch
        {
            ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_SCOUTING_USER_ISLE =>
                ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_SCOUTING_EMPIRE_ISLE,
            ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_ATTACK_USER_ISLE =>
                ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_ATTACK_EMPIRE_ISLE,
            _ => cause,
        };
        NoteTruce(cause);
        Me.Truces[^1].X = x;
        Me.Truces[^1].Y = y;
        Me.Truces[^1].Whose = whose ?? WhoseAt(x, y);
        EndedTruce(truce);
    }

    /// <summary>Whoever drives others from where they gather has no peace there himself.</summary>
    internal void BreakGatherersTruce()
    {
        if (Me.Works.Find(work => (work.Type, work.Kind) == (eCOMMAND_TYPE.ITEM_PERIOD_USE, GameDefine.GATHERERS_TRUCE_ITEM_KIND))
            is not { } truce) return;
        Me.Works.Remove(truce);
        At<WorksDesk>().Done(truce);
    }

    /// <summary>The alliance that has built there, or the lord who gathers or lives there.</summary>
    string WhoseAt(int x, int y) => Server.Alliances.HouseAt(x, y)?.Alliance.Name ?? Server.Sea.At(x, y) switch
    {
        { What: Occupancy.Resource } spot => Server.Gatherer(spot)?.Lord?.Name,
        { IsOutpost: true } post => Neighbours.NameOf(post),
        _ => Server.Chat.Find(At<RalliesDesk>().OwnerOf(x, y))?.Name,
    } ?? "";

    internal void NoteTruce(ePROTECTION_LOG_TYPE cause, int item = 0) =>
        Me.Truces.Add(new() { Id = Server.State.NextId(), At = LocalServer.Now, Cause = cause, Item = item });

    /// <summary>A page of the log, the newest first, from the entry that the client already has.</summary>
    void GS_PROTECTION_LOG_GET_REQ(Fb.GS_PROTECTION_LOG_GET_REQ request)
    {
        const int page = 20;
        var after = request.LogID;
        var truces = Me.Truces.Where(truce => after == 0 || truce.Id < after).Reverse().Take(page);
        Send(b => b.GS_PROTECTION_LOG_GET_ACK(Judge(R_OK), after,
            truces.Select(truce => b.PROTECTION_LOG(truce.Id, Me.Uid, ProtectionLogType: (byte)truce.Cause, ServerTime: truce.At,
                Param1: truce.X != 0 ? truce.X : truce.Item, Param2: truce.Y, CharParam1: truce.Whose))));
    }

    internal int MayStart(NrItemDataInfo effect)
    {
        if (effect.IsTruce && MayHavePeace() is not R_OK and var refused) return refused;
        if (!Me.Works.Exists(work => Replaces(effect, work)
            && !effect.MayReplace(TableItemInfo.Instance.Get(work.Kind), work.End - LocalServer.Now))) return R_OK;
        return effect.IsTruce ? R_FAIL_LOWER_ITEM_TIME : R_FAIL_LOWER_ITEM_LEVEL;
    }

    /// <summary>
    /// Nobody has peace in the waters of another alliance to which he has moved, nor while his own ships are on their way to a port, or
    /// home with its arms.
    /// </summary>
    internal int MayHavePeace()
    {
        if (At<IsleMovesDesk>().LiesWithStrangers) return R_FAIL_PROTECT_FAILED_ANOTHERGUILD;
        if (Me.Works.Exists(work => work.Type == eCOMMAND_TYPE.SHIELD_RESTRICTION_TYPE)) return R_FAIL_NOT_USE_SHIELD_ITEM_RESTRICTION;
        if (At<BootyDesk>().Booties.Exists(booty => booty.IsUnderWay && booty.Raider == Me.Uid))
            return R_FAIL_NOT_USE_SHIELD_ITEM_PLUNDER_EQUIP;
        return Me.Fleets.Exists(fleet => !fleet.GoesHome && Attacks(fleet)) ? R_FAIL_NOT_USE_SHIELD_ITEM : R_OK;
    }

    /// <summary>
    /// Who has attacked a much weaker port has unrest in his own, but not for one that lay in the waters of his alliance.
    /// </summary>
    internal void Upset(ReportLord victim)
    {
        var seconds = Server.IsAbroad || MyAlliance is { } mine && Alliances.Shelters(mine, victim.X, victim.Y, Sea.IsleSize) ? 0
            : Unrest.Seconds(Me.Castle.Level, victim.Castle);
        if (seconds == 0) return;
        var unrest = Me.Works.Find(work => work.Type == eCOMMAND_TYPE.SHIELD_RESTRICTION_TYPE);
        if (unrest == null)
            Me.Works.Add(unrest = new() { Id = Server.State.NextId(), Type = eCOMMAND_TYPE.SHIELD_RESTRICTION_TYPE,
                Start = LocalServer.Now, End = LocalServer.Now });
        unrest.End += seconds;
        unrest.Level = seconds;   // the client says how much longer it is
        At<WorksDesk>().Answer(new(unrest.Type, 0, 1) { Work = unrest }, R_OK);
    }

    /// <summary>Its departure has ended a truce.</summary>
    bool Attacks(Fleet fleet) => fleet.Drives || fleet.Command switch
    {
        eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.ASSAULT or eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT
            or eFIELD_COMMAND_TYPE.BATTLE_TORPEDO => true,
        eFIELD_COMMAND_TYPE.TRADE_CITY => fleet.Move is (byte)eFIELD_MOVE_GOTO.GOTO_BATTLE or FleetsDesk.Fighting,
        eFIELD_COMMAND_TYPE.RALLY => Server.Rallies.Find(fleet.Rally) is { } rally
            && Server.Sea.At(rally.Fleet.ToX, rally.Fleet.ToY) is not { IsMonster: true },
        _ => false,
    };

    /// <summary>A buff for gold, without having the item.</summary>
    void GS_CITY_BUFF_USE_GOLD_REQ(Fb.GS_CITY_BUFF_USE_GOLD_REQ request)
    {
        var kind = request.ItemKind;
        var item = TableItemInfo.Instance.Get(kind) is { itemType: (int)eITEM_TYPE.ITEM_TYPE_BUFF } row ? row : null;
        var result = Judge(item == null ? R_FAIL_COMMON_WRONG_REQ : MayStart(item));
        if (result == 0 && UseForGold(kind, BagDesk.GoldFor(kind)) != 0) result = R_FAIL_NO_GOLD;
        var replaced = result == 0 ? StartEffect(item!) : 0;
        Send(b => b.GS_CITY_BUFF_USE_GOLD_ACK(result, kind, replaced));
        if (result == 0) SendStocks();
    }

    internal IEnumerable<Offset<Fb.BUFF>> Effects(FlatBufferBuilder b) => Me.Works.Where(work => work.IsEffect).Select(work =>
        b.BUFF(Me.Uid, (byte)eBUFF_CONTENTS_TYPE.BUFF_ITEM_PERIOD_CONSUMABLE, work.Kind, (byte)work.Level, work.Start, work.End));
}
