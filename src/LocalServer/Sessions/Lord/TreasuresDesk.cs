namespace GaleHarbour.Server;

/// <summary>Pieces that the player has found go into the treasures of their set, and make them grow.</summary>
sealed class TreasuresDesk : Desk
{
    int LevelOf(NrTreasureDataInfo treasure) => treasure.GetLevelIn(Me.House(KIND_BUILD_REPOSITORIUM)?.Row,
        Me.Items.GetValueOrDefault(treasure.treasureKind));

    /// <summary>A set is as strong as its weakest treasure.</summary>
    int LevelOf(NrTreasureCollectionInfoData set) =>
        set.TreasurePosition.Min(kind => TableTreasureInfo.Instance.Get(kind) is { } treasure ? LevelOf(treasure) : 0);

    internal IEnumerable<BuffUnit> TreasureBuffs() => TableTreasureInfo.Instance.GetTreasureSets().Values.SelectMany(set => set.Values)
        .SelectMany(treasure => treasure.MakeBuffs(Me.Uid, StrengthDesk.OfUser, LevelOf(treasure)));

    void GS_TREASURE_USE_REQ(Fb.GS_TREASURE_USE_REQ request)
    {
        var set = request.SetItemKind;
        NrItemDataInfo[] pieces =
            [.. Me.Items.Keys.Select(kind => TableItemInfo.Instance.Get(kind)).OfType<NrItemDataInfo>()
                .Where(item => item.IsTreasureSetItem(set))];
        var result = Judge(set < 1 || pieces.Length == 0 ? R_FAIL_PRODUCT_CONDITION_ITEM : R_OK);
        HashSet<int> grown = [];
        var put = result == 0 ? pieces.Sum(piece => Me.Items[piece.itemKind]) : 0;
        foreach (var piece in result == 0 ? pieces : [])
        {
            var treasure = piece.Treasure;
            Me.Items[treasure] = Me.Items.GetValueOrDefault(treasure)
                + (int)At<StrengthDesk>().Whole(piece.Amount * Me.Items[piece.itemKind], eBUFF_STAT_KIND.TREASURE_EXPERIENCE);
            Me.Items.Remove(piece.itemKind);
            grown.Add(treasure);
        }
        Send(b => b.GS_TREASURE_USE_ACK(result,
            b.TREASURE_USEITEM(set, pieces.Select(piece => piece.itemKind).DefaultIfEmpty().Min(),
                pieces.Select(piece => piece.itemKind).DefaultIfEmpty().Max()),
            b.TREASURE_GETITEM(grown, grown.Select(kind => (int)Me.Items[kind]))));
        if (result != 0) return;
        SendPowers();
        Count(eEVENTCONDITION_TYPE.ACQUIRE_TREASURE, 0, put);
    }

    // ---- the skills that full sets give: how long they act and rest stands with their set

    const int CommandOfMaster = 100, BumperYear = 200, SailBack = 300, FleetTactics = 400, SurvivalStrategy = 500;

    static NrTreasureCollectionInfoData? SetOf(int power) => TableTreasureCollectionInfo.Instance.GetFromSkillKind(power);

    long PowerEnds(int power) => Me.Powers.GetValueOrDefault(power) + (SetOf(power)?.Lasts ?? 0);
    internal bool IsActive(int power) => LocalServer.Now < PowerEnds(power);

    /// <summary>How long it rests after it has ended.</summary>
    long PowerRests(int power) => Math.Max(TableConstData.Instance.CONST_TREASURE_COOLDOWN_MINIMUM_LIMIT,
        (long)At<StrengthDesk>().Buffed(SetOf(power)?.CooldownTime ?? 0, eBUFF_STAT_KIND.TIME_TREASURE_COOLDOWN));

    internal int LevelOf(int power) => SetOf(power) is { } set ? LevelOf(set) : 0;

    Offset<Fb.ACTIVE_SKILL_BASE> Power(FlatBufferBuilder b, int kind) => b.ACTIVE_SKILL_BASE(kind, (byte)LevelOf(kind),
        Me.Powers.GetValueOrDefault(kind), PowerEnds(kind), (int)PowerRests(kind));

    internal void SendPowers()
    {
        Send(b => b.GS_ACTIVE_SKILL_GET_NFY(TableTreasureCollectionInfo.Instance.Get().Values.Select(set => Power(b, set.SkillKind))));
        foreach (var power in Me.Powers.Keys.Where(IsActive)) TellEnd(power);
    }

    void TellEnd(int power)
    {
        var me = Me;
        Server.After(Math.Max(0, PowerEnds(power) - LocalServer.Now),
            () => Server.SessionOf(me).Send(b => b.GS_WORK_ACTIVE_SKILL_COMPLETE_ACK(SkillKind: power)));
    }

    void GS_ACTIVE_SKILL_USE_REQ(Fb.GS_ACTIVE_SKILL_USE_REQ request)
    {
        var (kind, now) = (request.SkillKind, LocalServer.Now);
        var result = Judge(LevelOf(kind) == 0 ? R_FAIL_COMMON_WRONG_REQ
            : now < PowerEnds(kind) + PowerRests(kind) ? R_FAIL_BUILD_CONDITION
            : kind == CommandOfMaster && LongestWork == null ? R_FAIL_NOT_EXIST_1ST_WORK : R_OK);
        if (result == 0)
        {
            Me.Powers[kind] = now;
            TellEnd(kind);
        }
        switch (kind)
        {
            case CommandOfMaster: HurryWork(result); break;
            case BumperYear: HarvestAll(result); break;
            case SailBack: Send(b => b.GS_SKILL_SAIL_BACK_USE_ACK(result, Power(b, kind))); break;
            case FleetTactics: Send(b => b.GS_SKILL_FLEET_TACTICS_USE_ACK(result, Power(b, kind))); break;
            case SurvivalStrategy: Send(b => b.GS_SKILL_SURVIVAL_STRATEGY_USE_ACK(result, Power(b, kind))); break;
        }
    }

    /// <summary>Of those that an hourglass would hurry, too.</summary>
    Work? LongestWork => Me.Works.Where(work => OrderKind.Of(work.Type).CanBeHurried && work.End > LocalServer.Now).MaxBy(work => work.End);

    /// <summary>The work that takes longest is done sooner.</summary>
    void HurryWork(int result)
    {
        var work = result != 0 ? null : LongestWork;
        if (work != null) WorksDesk.Shorten(work, SetOf(CommandOfMaster)!.SecondsLess(LevelOf(CommandOfMaster)));
        Send(b => b.GS_SKILL_COMMAND_OF_MASTER_USE_ACK(result, Power(b, CommandOfMaster), work?.Id ?? 0, work?.End ?? 0));
        if (work != null) At<WorksDesk>().Answer(new(eCOMMAND_TYPE.ACCELERATION, 0, 0) { Work = work }, R_OK);
    }

    void HarvestAll(int result)
    {
        var more = SetOf(BumperYear)?.SecondsMore(LevelOf(BumperYear)) ?? 0;
        var fields = result != 0 ? []
            : Me.Buildings.FindAll(building => building.Kind is KIND_BUILD_FARM or KIND_BUILD_LUMBERMILL or KIND_BUILD_SILVERMINE
                && At<BuildingsDesk>().Harvest(building, more) > 0);
        Send(b => b.GS_SKILL_BUMPER_YEAR_USE_ACK(result, Power(b, BumperYear), Stocks(b), fields.Select(field => field.Id)));
    }
}
