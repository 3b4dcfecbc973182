using System.Numerics;

namespace GaleHarbour.Server;

/// <summary>What the player sees of the sea.</summary>
sealed class SeaDesk : Desk
{
    const int PartLength = 80;
    const sbyte LastPart = 10;
    internal const int MonsterIsHere = 0, MonsterIsDefeated = 1, MonsterIsSentHome = 2, MonsterIsHurt = 3, MonsterHasLeft = 5;

    /// <summary>The block that the player looks at, with those around it; none before the first look.</summary>
    (int X, int Y)? _view;
    /// <summary>The block of the sea before him; none as long as he has not been there.</summary>
    internal (int X, int Y)? View => Session.IsInPort ? _view : null;

    Sea Sea => Server.Sea;

    /// <summary>Whether the player has a cell before him. Whoever has not said where he looks is told everything.</summary>
    internal bool Sees(int x, int y) =>
        Session.IsInPort && (_view is not { } view || Sea.BlockOf(x, y) is var (column, row) && Math.Abs(column - view.X) <= 1
            && Math.Abs(row - view.Y) <= 1);

    /// <summary>Also a fleet that only crosses what he has before him.</summary>
    internal bool Sees(Fleet fleet) => Session.IsInPort && (_view == null || fleet.Way.Exists(corner => Sees((int)corner.X, (int)corner.Y))
        || fleet.Way.Zip(fleet.Way.Skip(1)).Any(leg => Crosses(leg.First, leg.Second)));

    bool Crosses(Vector2 from, Vector2 to)
    {
        var (view, block, way) = (_view!.Value, Sea.Map.BLOCK_CELL_SIZE, to - from);
        var (enters, leaves) = (0f, 1f);
        foreach (var (start, along, first) in ((float, float, int)[])[(from.X, way.X, view.X - 1), (from.Y, way.Y, view.Y - 1)])
        {
            var (near, far) = (first * block - start, (first + 3) * block - start);
            if (along == 0 && (near > 0 || far < 0)) return false;
            if (along == 0) continue;
            (enters, leaves) = (Math.Max(enters, Math.Min(near / along, far / along)),
                Math.Min(leaves, Math.Max(near / along, far / along)));
        }
        return enters <= leaves;
    }

    /// <summary>Of what only concerns others nobody is told who is at home.</summary>
    internal bool LooksAt(int x, int y) => IsAtSea && _view != null && Sees(x, y);
    internal bool IsAtSea;

    /// <summary>Everything in the block and its neighbours, in parts; an empty one says that it is complete.</summary>
    void GS_FIELD_WINDOW_INFO_REQ(Fb.GS_FIELD_WINDOW_INFO_REQ request)
    {
        var (story, x, y) = (request.StoryID, request.BlockX, request.BlockY);
        if (story <= 0)
        {
            _view = (x, y);
            SeaThing[][] parts = [.. Around(x, y).Chunk(PartLength)];
            Player[] lords = [.. Server.State.Lords.Where(lord => Sees(lord.IsleX, lord.IsleY))];
            var fleets = Server.AtSea().Where(seen => seen.Fleet.Story == 0 && (seen.Uid == Me.Uid || Sees(seen.Fleet)))
                .ToLookup(seen => seen.Light != 0);
            var gathered = Server.Gathered();
            SendPart(0, parts.ElementAtOrDefault(0) ?? [], lords, [.. fleets[false]], gathered);
            foreach (var lit in fleets[true]) At<FleetsDesk>().SendFleet(lit);   // in a part one light would be for all
            for (var part = 1; part < parts.Length; part++) SendPart((sbyte)Math.Min(part, LastPart - 1), parts[part], [], [], gathered);
        }
        else At<TalesDesk>().SendTaleWindow(story);
        Send(b => b.GS_FIELD_WINDOW_INFO_ACK(story, Refresh: LastPart));
    }

    IEnumerable<SeaThing> Around(int x, int y) => Enumerable.Range(0, 9).SelectMany(i => Sea.InBlock(x - 1 + i % 3, y - 1 + i / 3));

    /// <summary>A day has begun, and other places are rich.</summary>
    internal void ShowRichPlaces()
    {
        if (!IsAtSea || _view is not var (x, y)) return;
        foreach (var spot in Around(x, y).Where(spot => Sea.BonusOf(spot, LocalServer.Now) != Sea.BonusOf(spot, LocalServer.Now - OneDay)))
            SendThing(spot);
    }

    void SendPart(sbyte part, SeaThing[] things, Player[] lords, Sight[] fleets, HashSet<(int X, int Y)> gathered) =>
        Send(b => b.GS_FIELD_WINDOW_INFO_ACK(Refresh: part,
            Monster: things.Where(thing => thing.IsMonster).Select(thing => Monster(b, thing)),
            WorldBoss: things.Where(thing => thing.IsBoss).Select(thing => Server.Bosses.At(thing.X, thing.Y)).OfType<Boss>()
                .Where(boss => boss.Alliance == 0).Select(boss => BossesDesk.Boss(b, boss)),
            Resource: things.Where(thing => thing.What == Occupancy.Resource)
                .Select(thing => Spot(b, thing, gathered.Contains((thing.X, thing.Y)))),
            Isle: things.Where(thing => thing.What == Occupancy.Isle)
                .Select(thing => Isle(b, thing))
                .Concat(lords.Select(lord => Isle(b, lord))),
            AssaultIsle: part > 0 ? []
                : Server.State.Players.Where(lord => lord.Outing is { } outing && Sees(outing)).Select(lord => Isle(b, lord, lord.Outing)),
            Work: fleets.Select(seen => At<FleetsDesk>().AtSea(b, seen)),
            ShipSailPaintingInfo: fleets.Select(seen => FleetsDesk.PaintingsAtSea(b, seen)),
            Guild: part == 0
                ? At<AllianceHousesDesk>().HousesInView.Select(each => AllianceHousesDesk.AtSea(b, each.Alliance, each.House)) : []));

    internal Offset<Fb.FIELD_MONSTER> Monster(FlatBufferBuilder b, SeaThing thing)
    {
        var (treasure, count) = FightsDesk.Treasure(thing);
        return b.FIELD_MONSTER(thing.Id, thing.Story, PosX: (short)thing.X, PosY: (short)thing.Y, Kind: thing.Kind, Level: (short)thing.Level,
            UserID: thing.Story == 0 ? Server.Lures.At(thing.X, thing.Y)?.Lord ?? 0 : 0,
            Attribute: (short)(TableMonsterInfo.Instance.Get(thing.Kind)?.Attribute ?? 0), GiveItemKind: treasure,
            MultipleValue: count);
    }

    Offset<Fb.FIELD_RESOURCE> Spot(FlatBufferBuilder b, SeaThing thing) => Spot(b, thing, Server.Gatherer(thing) != null);

    Offset<Fb.FIELD_RESOURCE> Spot(FlatBufferBuilder b, SeaThing thing, bool isGathered) =>
        b.FIELD_RESOURCE(thing.Id, PosX: (short)thing.X, PosY: (short)thing.Y, Kind: thing.Kind, Num: (int)Sea.Left(thing),
            Status: (sbyte)(!isGathered ? eFIELD_OBJECT_STATUS.eFIELD_OBJECT_STATUS_NONE
            : IsGuarded(thing) ? eFIELD_OBJECT_STATUS.eFIELD_OBJECT_STATUS_NPC_DEFENCE
            : eFIELD_OBJECT_STATUS.eFIELD_OBJECT_STATUS_COLLECT),
            BonusRatio: isGathered ? Server.BonusOf(thing) : Sea.BonusOf(thing, LocalServer.Now));

    /// <summary>The Company shares with nobody where it gathers, but for the places of beginners.</summary>
    bool IsGuarded(SeaThing spot) => spot.Level > 1 && Server.Gatherer(spot) is { March: not null, Id: var lord }
        && Neighbours.HomeOf(lord) is { IsOutpost: true } post && !Neighbours.IsPirate(post);

    Offset<Fb.FIELD_ISLE> Isle(FlatBufferBuilder b, SeaThing neighbour) =>
        Neighbours.Isle(b, neighbour, Sea, Server.Alliances.Of(neighbour.Id), At<AttacksDesk>().PrizeAt(neighbour));

    /// <param name="outing">For the harbour where it has sailed to, not for what it has left behind.</param>
    internal Offset<Fb.FIELD_ISLE> Isle(FlatBufferBuilder b, Player lord, Fleet? outing = null)
    {
        var isNew = lord.IsNewcomer && lord != Me;   // of his own truces he sees those that he has called
        var status =
            (outing == null && lord.Outing != null ? eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_ASSAULT : 0)
                | (lord.HasTruce || isNew ? eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_SHIELD : 0)
                | (lord.IsSpared || isNew && !lord.HasTruce ? eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_SHIELD_SYSTEM : 0)
                | (lord.Burns ? eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_FIRE : 0);
        var alliance = Server.Alliances.Of(lord.Uid);
        return b.FIELD_ISLE(lord.Uid, OwnerUID: lord.Uid, PosX: (short)(outing?.ToX ?? lord.IsleX),
            PosY: (short)(outing?.ToY ?? lord.IsleY), Level: (short)lord.Castle.Level, Status: (sbyte)status,
            UserSN: lord.Account == 0 ? lord.Uid : lord.Account, CharName: lord.Name, LordLevel: lord.Level, LordImgIndex: lord.Portrait,
            LordVipLevel: (short)PatronsDesk.LevelOf(lord),
            GuildID: alliance?.Id ?? 0, GuildNickName: alliance?.Tag ?? "",
            GuildFlagInfo: alliance == null ? default : AllianceDesk.FlagOf(b, alliance), GuildNation: alliance?.NationalFlag ?? 0,
            IsPlunderEquipItem: (sbyte)(Sea.HasBooty(lord.Uid) ? 1 : 0), IsleRankEffectKind: LightOf(lord),
            BattleRoyalStatus: Sea.StandingOf(lord.Uid).Status, BattleRoyalPoint: Sea.StandingOf(lord.Uid).Points);
    }

    /// <summary>What shines around the harbour of somebody who has won it.</summary>
    static int LightOf(Player lord) =>
        lord.Works.Find(work => work.IsEffect && IsLight(work.Kind) && work.Kind != lord.HiddenLight)?.Kind ?? 0;

    internal static bool IsLight(int item) => TableSpecialRewardInfo.Instance.Get(item) is { isleEffect: > 0 };

    internal static int ShipLightOf(Player lord) =>
        LightOf(lord) is var light && TableSpecialRewardInfo.Instance.Get(light) is { shipEffect: > 0 } ? light : 0;

    internal void SendLight() => Send(b => b.GS_RANK_EFFECT_UPDATE_ACK(LightOf(Me), ShipLightOf(Me)));

    /// <summary>The player hides a light, or shows it again.</summary>
    void GS_RANK_EFFECT_UPDATE_REQ(Fb.GS_RANK_EFFECT_UPDATE_REQ request)
    {
        if (!IsLight(request.ItemKind)) return;
        Me.HiddenLight = Me.HiddenLight == request.ItemKind ? 0 : request.ItemKind;
        SendLight();
        Server.ShowIsle(Me);
    }

    internal void SendIsle(Player lord)
    {
        if (Server.IsGone(lord)) SendIsleGone(lord.IsleX, lord.IsleY);
        else Send(b => b.GS_FIELD_WINDOW_ISLE_BROADCASTING_NFY(Isle(b, lord)));
    }

    /// <summary>The lord has another name or face: whoever sees his isle learns it, and his allies wherever they are.</summary>
    internal void ShowLord()
    {
        Server.ShowIsle(Me);
        if (MyAlliance is { } mine)
            Server.Alliances.Tell(mine, ally =>
            {
                if (ally != Session) ally.Send(b => b.GS_LORD_BASE_SET_ACK(0, Me.Uid, ImageID: Me.Portrait, Name: Me.Name));
            });
    }

    /// <summary>Whatever lay there does so no longer.</summary>
    internal void SendIsleGone(int x, int y) =>
        Send(b => b.GS_FIELD_WINDOW_GUILD_REMOVE_BROADCASTING_NFY(CellX: (short)x, CellY: (short)y));

    /// <summary>Tells how a thing of the sea is now.</summary>
    internal void SendThing(SeaThing thing)
    {
        if (thing.What == Occupancy.Resource) Send(b => b.GS_FIELD_WINDOW_RESOURCE_BROADCASTING_NFY(Spot(b, thing)));
        else if (thing.What == Occupancy.Isle)
            Send(b => b.GS_FIELD_WINDOW_ISLE_BROADCASTING_NFY(Isle(b, thing)));
        else if (Server.Bosses.At(thing.X, thing.Y) is { } boss) At<BossesDesk>().SendBoss(boss, MonsterIsHere);
        else if (thing.What == Occupancy.Monster) SendMonster(thing, At<TalesDesk>().IsThere(thing) ? MonsterIsHere : MonsterIsDefeated);
    }

    internal void SendMonster(SeaThing thing, int state) => Send(b => b.GS_FIELD_WINDOW_MONSTER_BROADCASTING_NFY(Monster(b, thing), state));

    void GS_FIELD_RESOURCE_INFO_REQ(Fb.GS_FIELD_RESOURCE_INFO_REQ request)
    {
        var spot = Sea.At(request.CellX, request.CellY) is { What: Occupancy.Resource } place ? place : null;
        Sight[] gathering = spot == null ? [] : [.. Server.Gatherers(spot).Select(there => there.Seen)];
        Send(b => b.GS_FIELD_RESOURCE_INFO_ACK(spot == null ? b.FIELD_RESOURCE() : Spot(b, spot),
            gathering.Select(seen => At<FleetsDesk>().AtSea(b, seen)), gathering.Select(seen => FleetsDesk.PaintingsAtSea(b, seen))));
        foreach (var lit in gathering.Where(seen => seen.Light != 0)) At<FleetsDesk>().SendFleet(lit);
    }

    void GS_FIELD_OBJECT_FIND_REQ(Fb.GS_FIELD_OBJECT_FIND_REQ request)
    {
        const int patrols = 2;
        var type = request.ObjectType;
        if (type == patrols && request.IsTutorial) Server.Patrols.Call();
        var found = Judge(R_OK) != 0 ? null : Find(type, [.. request.Kind], request.Level);
        Send(b => b.GS_FIELD_OBJECT_FIND_ACK(found == null ? R_FAIL_COMMON_WRONG_REQ : R_OK, type, (short)(found?.X ?? 0),
            (short)(found?.Y ?? 0)));
    }

    IEnumerable<SeaThing> AlliesHomes(Alliance mine) =>
        mine.Members.Keys.Where(id => id != Me.Uid)
            .Select(id => Neighbours.HomeOf(id)
                ?? (Server.State.Players.Find(lord => lord.Uid == id && lord.IsleX > 0) is { } lord
                    ? new(Occupancy.Isle, -1, 0, lord.IsleX, lord.IsleY) : null)).OfType<SeaThing>();

    /// <summary>The nearest thing of a sort.</summary>
    /// <param name="kinds">The first and the last that will do; none for any.</param>
    internal SeaThing? Find(int type, int[] kinds, int level)
    {
        const int monsters = 0, spots = 1, patrols = 2, allies = 3, cellar = 4, mermaids = 5, cave = 6, pirates = 7,
            harbours = 8, rivals = 9;
        if (type is allies or cellar or mermaids && MyAlliance == null) return null;
        if (type == allies)
            return AlliesHomes(MyAlliance!).MinBy(home => Vector2.DistanceSquared(new(home.X, home.Y), new(Me.IsleX, Me.IsleY)));
        if (type == cellar)
            return MyAlliance!.Houses.Find(house => house.Kind == KIND_BUILD_GUILD_DEPOT
                && house.Status != AllianceHouse.Stored) is { } depot ? new(depot.On, depot.Kind, depot.Level, depot.X, depot.Y) : null;
        if (type == harbours) return Nearest(thing => thing.IsHarbour && !Server.Alliances.AreAllies(thing.Id, Me.Uid));
        if (type == rivals)
            return Server.Alliances.All.Where(other => other != MyAlliance).SelectMany(other => other.Houses).Where(Alliances.CanFall)
                .Select(house => BuildingAt(house.X, house.Y)!)
                .MinBy(house => (Me.IsAbout(house), Vector2.DistanceSquared(new(house.X, house.Y), new(Me.IsleX, Me.IsleY))));
        if (type == mermaids) return Server.Bosses.SirenOf(MyAlliance!.Id) is { } siren ? Sea.At(siren.X, siren.Y) : null;
        if (type == cave)
            return Sea.Map.GetTradePortPosition(TOWER_OF_CHALLENGE_PORT) is var quay && quay != default
                ? new(Occupancy.TradeCity, TOWER_OF_CHALLENGE_PORT, 0, (int)quay.X, (int)quay.Y) : null;
        kinds = [.. kinds.Where(kind => kind > 0)];
        var what = type switch { monsters or patrols or pirates => Occupancy.Monster, spots => Occupancy.Resource, _ => Occupancy.Empty };
        // What all lords fight is only found by its kind
        bool IsIt(SeaThing thing) => thing.What == what
            || what == Occupancy.Monster && thing.What == Occupancy.RaidMonster && kinds.Length > 0;
        if (type == patrols && level < 1)   // one that the player may fight, or the weakest
            level = SeaLife.All.Where(thing => thing.IsPatrol && Sea.IsThere(thing)).Select(thing => thing.Level).Order()
                .Aggregate(0, (best, next) => best == 0 || next <= Me.BeatenLevel + 1 ? next : best);
        return Nearest(thing => IsIt(thing) && !Server.Lures.IsForOthers(thing, Me.Uid) && thing.IsPatrol == (type == patrols)
            && thing.IsPirate == (type == pirates) && (level < 1 || thing.Level == level)
            && (kinds.Length == 0 || thing.Kind >= kinds.Min() && thing.Kind <= kinds.Max()));
    }

    /// <summary>The player means to send another fleet: what his ships are about already, or where somebody gathers, comes last.</summary>
    SeaThing? Nearest(Func<SeaThing, bool> which)
    {
        var gathered = Server.Gathered();
        return Sea.Nearest(Me.IsleX, Me.IsleY, thing => which(thing) && !Me.IsAbout(thing) && !gathered.Contains((thing.X, thing.Y)))
            ?? Sea.Nearest(Me.IsleX, Me.IsleY, which);
    }

    /// <summary>The port of another player.</summary>
    internal Player? LordAt(int x, int y) => Server.State.Players.Find(lord => lord != Me && lord.LeftAt == 0 && lord.LiesAt(x, y));

    /// <summary>Whatever lies there, be it another player's harbour.</summary>
    internal SeaThing? ThingAt(int x, int y) => Sea.At(x, y) ?? HarbourAt(x, y);

    internal SeaThing? HarbourAt(int x, int y) => LordAt(x, y) is { } lord ? new(Occupancy.Isle, -1, lord.Castle.Level, x, y) : null;

    /// <summary>A building of any alliance, as something that fleets sail to.</summary>
    internal SeaThing? BuildingAt(int x, int y) => Server.Alliances.HouseAt(x, y) is var (_, house)
        ? new(house.On, house.Kind, house.Level, house.X, house.Y) : null;
}
