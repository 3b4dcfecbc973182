namespace GaleHarbour.Server;

/// <summary>
/// What the player and his ships can do with all buffs, summed as the client does it: nobody pays another price than the one on the screen.
/// </summary>
sealed class StrengthDesk : Desk
{
    internal const int OfUser = (int)eBUFF_OWNERTYPE.USER;

    /// <summary>All that counts at this moment; take it once for several stats.</summary>
    internal BuffTable Buffs()
    {
        var table = new BuffTable();
        table.SetTag(Me.Uid, OfUser);
        void Add(int level, IEnumerable<NrBuffElemInfo>? elems) =>
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnits(Me.Uid, OfUser, level, elems ?? []));

        foreach (var house in Houses.ThatBuff(Me.Buildings.Select(building => building.Row))) Add(house.buildingLevel, house.buffElems);
        foreach (var (kind, level) in Me.Research) Add(level, TableRoyalSocietyInfo.Instance.GetAny(kind, level)?.buffElems);
        foreach (var (kind, level) in Me.Findings) Add(level, TableEndlessSkillInfo.Instance.Get(kind, level)?.buffElems);
        foreach (var (kind, study) in MyAlliance?.Studies ?? [])
            if (GuildLearning.IsResearch(kind) || Alliances.IsUsed(study))
                table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnits(Me.Uid, OfUser, study.Level,
                    GuildLearning.Row(kind, study.Level)?.buffElems ?? []).Select(buff => buff.Received()));
        foreach (var (city, level) in CityGift.Counted(At<CitiesDesk>().Held)) Add(level, city.buffElems);
        foreach (var (kind, level) in Me.Skills.GetValueOrDefault(Me.SkillPreset) ?? [])
            Add(level, TableLordSkillInfo.Instance.Get(kind, level)?.buffElems);
        Add(At<PatronsDesk>().PatronLevel, TableVipInfo.Instance.Get(At<PatronsDesk>().PatronLevel)?.buffElems);
        if (At<CharterDesk>().HoldsCharter)
            Add(1, TableBuffPackageInfo.Instance.Get(CharterDesk.Charter?.Product_BuffPackage ?? 0)?.buffElems);
        foreach (var work in Me.Works.Where(work => work.IsEffect)) Add((int)work.Level, TableItemInfo.Instance.Get(work.Kind)?.buffElems);
        foreach (var prize in Me.Works.Where(work => work.IsPrize))
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnitsByID(Me.Uid, OfUser, (int)prize.Level, [(uint)prize.Kind]));
        // Who rules the sea a day after others has both their blessings: the better one counts
        foreach (var same in Me.Works.Where(work => work.IsBlessing).Select(work => TableMarentineRewardInfo.Instance.Get(work.Kind)?.rwdItemData)
            .OfType<RewardItem>().GroupBy(gift => gift.itemKind))
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnitsByID(Me.Uid, OfUser, same.Max(gift => gift.itemCnt), [(uint)same.Key]));
        table.AddBuffs(At<TreasuresDesk>().TreasureBuffs());
        foreach (var kind in Me.Powers.Keys.Where(At<TreasuresDesk>().IsActive))
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnitsByID(Me.Uid, OfUser, At<TreasuresDesk>().LevelOf(kind),
                TableTreasureCollectionInfo.Instance.GetFromSkillKind(kind)?.GetUIDs() ?? []));
        if (Me.IsHungry)
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnitsByID(Me.Uid, OfUser, 1,
                [(uint)TableConstData.Instance.CONST_SYSTEMBUFF_MEALPLACE]));
        foreach (var (level, buffs) in At<MastersDesk>().Buffs())
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnitsByID(Me.Uid, OfUser, level, buffs));
        Piece[] worn = [.. Me.Equipment.Where(piece => piece.Worn)];
        foreach (var piece in worn) piece.AddBuffs(table, Me.Uid, OfUser);
        if (EquipmentBuffs.IsFullSet(worn
            .Select(piece => (TableCraftEquipmentRecipeInfo.Instance.Get(piece.Kind)?._setKind ?? 0, (int)piece.Tier)), out var set,
            out var tier))
            table.AddBuffs(EquipmentBuffs.OfSet(Me.Uid, OfUser, set, tier));
        return table;
    }

    internal BuffPredicator OfMine => new BuffPredUserDefault().Option(Me.Uid, 0, 0);

    internal double Buffed(double value, eBUFF_STAT_KIND stat) => Buffs().GetTotal((int)stat, value, OfMine);

    /// <summary>The same for what is counted in whole numbers, as the client shows it.</summary>
    internal long Whole(double value, eBUFF_STAT_KIND stat) => Revise.Whole(Buffed(value, stat));

    // ---- who gives an order, as its price sees him

    /// <summary>The player at this moment; take it once for a whole order.</summary>
    internal IBuyer Orderer => new Buyer(Session);

    sealed class Buyer(Session session) : IBuyer
    {
        readonly BuffTable _buffs = session.At<StrengthDesk>().Buffs();
        readonly BuffPredicator _mine = session.At<StrengthDesk>().OfMine;
        readonly Player _player = session.Me;

        public bool PaysGoldForArms => (Session.Contents & 1L << CONTENT_EXCHANGE_ITEM_TO_GOLD) != 0;

        public long Stock(eRESOURCE_TYPE good) => good switch
        {
            eRESOURCE_TYPE.eBREAD => _player.Bread,
            eRESOURCE_TYPE.eWOOD => _player.Wood,
            eRESOURCE_TYPE.eSILVERMINE => _player.Silver,
            eRESOURCE_TYPE.eGOLDMINE => _player.Gold,
            _ => 0,
        };

        public long Items(int kind) => _player.Items.GetValueOrDefault(kind);
        public long Troops(int kind) => _player.Troops.GetValueOrDefault(kind);
        public int Research(int kind) => session.Me.Learned(kind);
        public int Building(int kind) => _player.Buildings.Max(building => building.Kind == kind ? building.Level : 0);
        public double Buffed(eBUFF_STAT_KIND stat, double value, BuffCalculator? calc = null) =>
            _buffs.GetTotal((int)stat, value, _mine, calc);

        public long Discount(eCOMBINE_EVENT_TYPE type, int target) =>
            FestivalCalendar.At(LocalServer.Now).FirstOrDefault(festival => festival.Type == type && festival.Targets.Contains(target))
                ?.Values[0] ?? 0;
    }

    // ---- ships and battle power

    /// <summary>The player at this moment, as he fights; take it once for several ships.</summary>
    internal LordStrength Mine => new(Me.Uid, 0, Buffs());

    /// <param name="crew">Another one than that which is aboard now.</param>
    internal FittedShip Fitted(Ship ship, Dictionary<int, int>? crew = null)
    {
        var mate = Me.NavigatorOn(ship);
        return new(ship.Id, ship.Kind, ship.Level)
        {
            Upgrades = [.. ship.Upgrades],
            Blessings = [.. ship.Blessings],
            Navigator = mate == null ? default : (mate.Kind, mate.Level),
            NavigatorBorder = mate?.Border ?? 0,
            Skills = mate?.Row is { } row ? [.. row.mateSkillUID.Select((skill, i) => ((int)skill, mate.SkillLevel(i)))] : [],
            Crew = [.. crew ?? ship.Crew],
            Sound = ship.Durability / Math.Max(1.0, ship.Row?.durability ?? 0),
        };
    }

    internal static int Stat(MultiStatTable stats, eSTAT_SHIP which) => (int)Revise.FarFromZero(stats[(int)which]);

    /// <summary>What each of these ships can do.</summary>
    internal MultiStatTable[] StatsOf(params IEnumerable<Ship> ships)
    {
        var mine = Mine;
        return [.. ships.Select(ship => mine.StatsOf(Fitted(ship)))];
    }

    /// <summary>What they have room for.</summary>
    internal long HoldOf(IEnumerable<Ship> ships) => StatsOf(ships).Sum(ship => (long)Stat(ship, eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE));

    /// <summary>The player with these ships, as they go into battle.</summary>
    /// <param name="crews">Other crews than those who are aboard now.</param>
    internal ReportLord AsLord(IEnumerable<Ship> ships, Dictionary<long, Dictionary<int, int>>? crews = null)
    {
        (Ship Ship, FittedShip Fitted)[] fleet = [.. ships.Select(ship => (ship, Fitted(ship, crews?.GetValueOrDefault(ship.Id))))];
        var mine = Mine.With(fleet.Select(ship => ship.Fitted));
        return new(Me.Uid, Me.Name, Me.Level,
            [.. fleet.Select(ship => mine.Ready(ship.Fitted) with { Name = ship.Ship.Name, Sails = FleetsDesk.SailsOf(ship.Ship) })])
        {
            Image = Me.Portrait, Castle = Me.Castle.Level, Guild = MyAlliance?.Tag ?? "", Flag = MyAlliance?.Flag ?? 0,
            Patron = At<PatronsDesk>().PatronLevel, X = Me.IsleX, Y = Me.IsleY, Buffs = mine.Buffs,
            IsInsured = Me.Works.Exists(work => work.Type == eCOMMAND_TYPE.ISLE_INSURANCE_TYPE && work.End > LocalServer.Now),
        };
    }

    /// <summary>What makes a player strong; fighters are all at home and aboard.</summary>
    internal readonly record struct Powers(int Houses, int Lord, int Scholars, int Navy, int Fighters, int Equipment)
    {
        /// <summary>What can only be gained, not put on and taken off.</summary>
        public List<int> Parts => [Houses, Lord, Scholars, Navy, Fighters];
        public int All => Parts.Sum() + Equipment;

        public static Powers Of(Player who) => new(who.Buildings.Sum(building => building.Row?.battlePower ?? 0),
            TableLordInfo.Instance.Get(who.Level)?._battlePower ?? 0,
            who.Research.Sum(research => TableRoyalSocietyInfo.Instance.GetAny(research.Key, research.Value)?._battlePower ?? 0),
            (int)who.Ships.Sum(ship => ship.Row is { } row ? GaleHarbour.BattlePower.OfShip(row) : 0)
                + (int)who.Navigators.Where(mate => mate.Ship != 0).Sum(mate => mate.Row?.GetBattlePower(mate.Level) ?? 0),
            (int)who.Troops.Concat(who.Ships.SelectMany(ship => ship.Crew))
                .Sum(troops => TableBarrackInfo.Instance.Get(troops.Key) is { } troop
                    ? GaleHarbour.BattlePower.OfTroop(troop) * troops.Value : 0),
            who.Equipment.Where(piece => piece.Worn)
                .Sum(piece => GaleHarbour.BattlePower.OfEquipment(BootyDesk.LevelOf(piece), piece.Tier)));
    }

    internal int AllPower => Powers.Of(Me).All;

    Powers _told;

    /// <summary>The player hears of it whatever has made him stronger or weaker, and a quest may wait for it.</summary>
    internal void TellPower()
    {
        if (Powers.Of(Me) is var now && now == _told) return;
        _told = now;
        Send(b => b.GS_LORD_BATTLEPOWER_NFY(BattlePower(b)));
        At<QuestsDesk>().UpdateQuests();
    }

    internal Offset<Fb.BATTLEPOWER_DATA> BattlePower(FlatBufferBuilder b)
    {
        var power = Powers.Of(Me);
        return b.BATTLEPOWER_DATA(power.All, power.Navy, MakingPower: power.Equipment, StrikingPower: power.Fighters,
            ReserchEPower: power.Scholars, LordPower: power.Lord, HousePower: power.Houses);
    }
}
