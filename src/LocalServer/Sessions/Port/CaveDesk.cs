namespace GaleHarbour.Server;

/// <summary>The cave, where troops and stocks hide from raiders and where troops wait whom the camp cannot hold.</summary>
sealed class CaveDesk : Desk
{
    /// <summary>Nobody asks for it: the client must know what lies there.</summary>
    internal void SendCave() => Send(b => b.GS_CAVE_UNIT_GET_ACK(Me.Uid, Troops(b, Me.Hidden), Hidden(b, Me.HiddenStocks), Me.HiddenSince,
        Troops(b, Me.Stored)));

    /// <summary>A part of what raiders would find is carried to the cave in time.</summary>
    const double Saved = 0.2;

    internal Building? Cave => Me.Buildings.Find(building => building is { Kind: KIND_BUILD_CAVE, Status: not BuildStatus.Locked });

    internal double ShareForCave => Cave == null ? 0 : Saved;

    internal long CaveRoom(bool forImmortals) => Cave?.Row?.HidingPlaces(forImmortals) ?? 0;

    /// <summary>Raiders are in the port: some who would be dead have got away to the cave, and some of the stocks, too.</summary>
    /// <param name="lost">What the raiders have found in spite of that.</param>
    internal void Hide(Price lost, FoughtBattle battle, ReportLord lord)
    {
        if (Cave == null) return;
        foreach (var fallen in battle.Losses(lord))
        {
            var (kind, isImmortal) = (fallen.Kind, TableBarrackInfo.IsImmortal(fallen.Kind));
            var hidden = (int)Math.Min(fallen.MayHide,
                CaveRoom(isImmortal) - TroopsDesk.Sum(Me.Hidden, isImmortal) - TroopsDesk.Sum(Me.Stored, isImmortal));
            if (hidden < 1) continue;
            Me.Hidden[kind] = Me.Hidden.GetValueOrDefault(kind) + hidden;
            battle.Aftermath.Hide(kind, hidden);
        }
        Server.Battles.Amend(battle);
        var (saved, before) = (lost * (Saved / (1 - Saved)), WhatIsLeft);
        Me.Bread -= saved.Bread;
        Me.Wood -= saved.Wood;
        Me.Silver -= saved.Silver;
        if (saved != default)
            (Me.HiddenStocks, Me.HiddenSince) = (new(before.Bread + saved.Bread, before.Wood + saved.Wood, before.Silver + saved.Silver),
                LocalServer.Now + (Session.Hears ? 0 : ShipsDesk.Unseen));
        Push(SendCave);
    }

    /// <summary>The player is back: from now on melts what was hidden meanwhile.</summary>
    internal void ShowHidden() => Me.HiddenSince = Math.Min(Me.HiddenSince, LocalServer.Now);

    void GS_CAVE_UNIT_GET_REQ(Fb.GS_CAVE_UNIT_GET_REQ request) => SendCave();

    void GS_CAVE_UNIT_CONVERSION_REQ(Fb.GS_CAVE_UNIT_CONVERSION_REQ request)
    {
        var (back, depot) =
            (WhatIsLeft, Me.House(KIND_BUILD_DEPOT) is { } building
                ? TableDepotInfo.Instance.Get(building.Level) : null);
        var full = depot != null
            && (Me.Bread + back.Bread > depot.Max_Food || Me.Wood + back.Wood > depot.Max_Wood
                || Me.Silver + back.Silver > depot.Max_Silver);
        var result = Judge(full && back != default ? R_FAIL_MAX_BREAD : R_OK);
        var (camp, wait) = (new Dictionary<int, int>(), new Dictionary<int, int>());
        if (result is R_OK or R_FAIL_MAX_BREAD)   // the troops come in any case
        {
            foreach (var (kind, count) in Me.Hidden)
            {
                var before = Me.Troops.GetValueOrDefault(kind);
                At<TroopsDesk>().Quarter(kind, count);
                camp[kind] = Me.Troops[kind] - before;
                wait[kind] = count - camp[kind];
            }
            Me.Hidden = [];
        }
        if (result == 0) TakeBack(back);
        Send(b => b.GS_CAVE_UNIT_CONVERSION_ACK(result, Troops(b, camp), Troops(b, wait), Hidden(b, result == 0 ? back : default)));
    }

    /// <summary>The player wants the stocks back although the depot overflows.</summary>
    void GS_CAVE_RESOURCE_CONVERSION_OVER_MAX_REQ(Fb.GS_CAVE_RESOURCE_CONVERSION_OVER_MAX_REQ request)
    {
        var (back, result) = (WhatIsLeft, Judge(R_OK));
        if (result == 0) TakeBack(back);
        Send(b => b.GS_CAVE_RESOURCE_CONVERSION_OVER_MAX_ACK(result, Hidden(b, result == 0 ? back : default)));
    }

    void GS_CAVE_STORAGE_GET_REQ(Fb.GS_CAVE_STORAGE_GET_REQ request) => Send(b => b.GS_CAVE_STORAGE_GET_ACK(0, Troops(b, Me.Stored)));

    void GS_POP_CAVE_STORAGE_UNIT_REQ(Fb.GS_POP_CAVE_STORAGE_UNIT_REQ request)
    {
        var chosen = new Dictionary<int, int>();
        foreach (var popUnit in request.PopUnit) chosen[popUnit.UnitKind] = popUnit.UnitCount;
        var result = Judge(chosen.All(unit => unit.Value > 0 && Me.Stored.GetValueOrDefault(unit.Key) >= unit.Value)
            ? TroopsDesk.WhyNoRoom(chosen, At<TroopsDesk>().FreeInCamp) : R_FAIL_COMMON_WRONG_REQ);
        if (result != 0) chosen.Clear();
        foreach (var (kind, count) in chosen)
        {
            Me.Stored[kind] -= count;
            Me.Troops[kind] = Me.Troops.GetValueOrDefault(kind) + count;
        }
        Send(b => b.GS_POP_CAVE_STORAGE_UNIT_ACK(result, Troops(b, chosen.Keys.ToDictionary(kind => kind, kind => Me.Stored[kind])),
            Troops(b, chosen.Keys.ToDictionary(kind => kind, kind => Me.Troops[kind]))));
    }

    /// <summary>Hidden stocks melt away step by step.</summary>
    Price WhatIsLeft
    {
        get
        {
            if (Me.HiddenSince < 1) return default;
            var rules = TableConstData.Instance;
            var steps = (LocalServer.Now - Me.HiddenSince) / Math.Max(1, rules.CONST_CAVE_LAIR_RESOURCE_DECREASE_TIME);
            var part = Math.Clamp(1 - steps * rules.CONST_CAVE_LAIR_RESOURCE_DECREASE_RATE * Rate, 0, 1);
            return new((long)(Me.HiddenStocks.Bread * part), (long)(Me.HiddenStocks.Wood * part), (long)(Me.HiddenStocks.Silver * part));
        }
    }

    void TakeBack(Price stocks)
    {
        Me.Bread += stocks.Bread;
        Me.Wood += stocks.Wood;
        Me.Silver += stocks.Silver;
        (Me.HiddenStocks, Me.HiddenSince) = (default, 0);
    }

    static Offset<Fb.ASSET> Hidden(FlatBufferBuilder b, Price stocks) => b.ASSET(stocks.Bread, stocks.Wood, 0, stocks.Silver);

    static IEnumerable<Offset<Fb.UNIT>> Troops(FlatBufferBuilder b, Dictionary<int, int> troops) =>
        troops.Select(unit => b.UNIT(unit.Key, unit.Value));
}
