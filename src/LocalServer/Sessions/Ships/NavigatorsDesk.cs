namespace GaleHarbour.Server;

/// <summary>Navigators: who comes to visit, what presents teach them, and on which ship they serve.</summary>
sealed class NavigatorsDesk : Desk
{
    const int Talk = 100;

    internal static Offset<Fb.SHIP_MATE_INFO> Info(FlatBufferBuilder b, Navigator mate)
    {
        var how = mate.Row?.IsUnique() == true ? eMATE_EMPLOY_TYPE.MATE_EMPLOY_TYPE_NONE : mate.Invited
            ? eMATE_EMPLOY_TYPE.MATE_EMPLOY_TYPE_ITEM : eMATE_EMPLOY_TYPE.MATE_EMPLOY_TYPE_NORMAL;
        var isKnown = mate.MetAt > 0 || mate.Row?.IsUnique() == true;
        return b.SHIP_MATE_INFO(mate.Id, mate.Kind, AppearTime: isKnown ? mate.MetAt : mate.CameAt, AppearType: (int)how,
            LastAppearTime: mate.CameAt, LastAppearType: (int)how, EXP: mate.Exp, ShipID: mate.Ship, LastBatchTime: mate.ShipSince,
            MateLv: mate.Level, GreetingFlag: isKnown ? 1 : 0, GreetingTime: mate.MetAt, SkillLevel00: mate.SkillLevel(0),
            SkillLevel01: mate.SkillLevel(1), SkillLevel02: mate.SkillLevel(2), SkillLevel03: mate.SkillLevel(3),
            SkillLevel04: mate.SkillLevel(4), BorderType: mate.Border);
    }

    bool NavigatorsCome => Me.Navigators.Exists(mate => mate.Kind == SHIP_MATE_KIND_ROOK_VANNOR)
        && Me.Castle.Level >= TableConstData.Instance.CONST_MATE_LIMIT_CASTLE_LEVEL;

    static long VisitPeriod => TableConstData.Instance.CONST_MATE_VISIT_TIME * 60L;

    /// <summary>Somebody comes by himself once in each period, and leaves before it is over.</summary>
    bool IsAtTheDoor => NavigatorsCome && LocalServer.Now / VisitPeriod != Me.GuestAt / VisitPeriod
        && LocalServer.Now % VisitPeriod <= VisitPeriod - TableConstData.Instance.CONST_MATE_VISIT_OUT_TIME * 60L;

    void GS_SHIP_MATE_INVITE_NORMAL_REQ(Fb.GS_SHIP_MATE_INVITE_NORMAL_REQ request)
    {
        if (IsAtTheDoor) LetIn();
    }

    /// <summary>The first time somebody comes whenever the lesson is held.</summary>
    void GS_SHIP_MATE_INVITE_TUTORIAL_REQ(Fb.GS_SHIP_MATE_INVITE_TUTORIAL_REQ request)
    {
        const int lesson = (int)eTUTORIAL_TYPE.SHIP_MATE_INVITE;
        if (!IsAtTheDoor && (!NavigatorsCome || Me.Tutorials.GetValueOrDefault(lesson) != 0)) return;
        Me.Tutorials[lesson] = 1;
        LetIn();
    }

    void GS_SHIP_MATE_GREETING_SET_REQ(Fb.GS_SHIP_MATE_GREETING_SET_REQ request)
    {
        if (Me.Navigator(request.MateID) is not { } mate) return;
        if (mate.MetAt == 0) mate.MetAt = LocalServer.Now;
        Send(b => b.GS_SHIP_MATE_GREETING_SET_ACK(Me.Uid, mate.Id, Info(b, mate)));
    }

    void LetIn()
    {
        if (Judge(R_OK) != 0) return;
        Me.GuestAt = LocalServer.Now;
        Visit(least: 0, item: 0);
    }

    /// <summary>An invitation brings somebody; a sealed one somebody famous.</summary>
    internal void Invite(int ticket)
    {
        if (!NavigatorsCome || IsAtTheDoor || Me.Navigators.Exists(mate => mate.MetAt == 0 && mate.Row?.IsUnique() != true))
        {
            At<BagDesk>().Refuse(ticket);
            return;
        }
        Spend(ticket, 1);
        Visit(ticket == SHIP_MATE_SPECIAL_VISIT_ITEM_KIND2 ? TableConstData.Instance.CONST_MATE_SPECIAL_START_TEAR : 0, ticket);
    }

    /// <param name="least">The lowest tier that may come.</param>
    void Visit(int least, int item)
    {
        var guests = TableShipMateVisitInfo.Instance.GetAll().Values
            .Where(row => row.mateRate > 0 && TableShipMateInfo.Instance.Get(row.mateKind) is { } mate && !mate.IsUnique()
                && mate.mateGrade >= least).ToList();
        bool IsNew(NrShipMateVisitInfo row) => !Me.Navigators.Exists(mate => mate.Kind == row.mateKind);
        if (item > 0 && guests.Exists(IsNew)) guests.RemoveAll(row => !IsNew(row));   // who is invited shall not be here already
        if (guests.Count == 0) return;
        var draw = Server.Chance.NextInt64(guests.Sum(row => row.mateRate));
        var kind = guests.First(row => (draw -= row.mateRate) < 0).mateKind;
        var mate = Me.Navigators.Find(mate => mate.Kind == kind);
        var knows = mate != null;
        if (mate == null) Me.Navigators.Add(mate = new() { Id = Server.State.NextId(), Kind = kind });
        (mate.CameAt, mate.Invited) = (LocalServer.Now, item > 0);

        // Who has nothing more to learn brings a present instead.
        var gift = knows && IsGrown(mate) ? TableShipMateGiftInfo.Instance.Get(kind, mate.Level)?.giftItems.FirstOrDefault() : null;
        var exp = knows && gift == null ? Talk * mate.Row!.mateGrade : 0;
        mate.Exp += exp;
        if (gift != null) Gain(gift.kind, gift.num);
        Send(b => b.GS_SHIP_MATE_INVITE_ITEM_USE_NFY(mate.Id, Info(b, mate), LastMateVisitTime: LocalServer.Now, UseItemKind: item,
            UseItemCount: item > 0 ? 1 : 0, AddExp: exp, GetItem: gift == null ? default : [b.ITEM(gift.kind, gift.num)],
            IsReturnVisit: (short)(knows ? 1 : 0)));
        Count(eEVENTCONDITION_TYPE.SHIP_MATE_INVITE, kind, 1);
        if (!knows && mate.Row!.mateGrade >= TableConstData.Instance.CONST_MATE_SPECIAL_START_TEAR)
            Server.Chat.Say(Chat.All, null, "", $"{kind}&{Me.Name}&{Myself.Alliance}", eCHAT_TYPE.CHATTYPE_SHIPMATE);
    }

    static bool IsGrown(Navigator mate) => mate.Row is { } row
        && mate.Level >= TableShipMateExpInfo.Instance.GetMaxLevel(row.mateExpTableKind);

    /// <summary>
    /// Presents come out of the bag. For a whole level gold stands in for those that are missing, and the first ones are the lesson's.
    /// </summary>
    void GS_SHIP_MATE_GIFT_SET_REQ(Fb.GS_SHIP_MATE_GIFT_SET_REQ request)
    {
        const int lesson = (int)eTUTORIAL_TYPE.SHIP_MATE_GIFT;
        var (mate, count, gold) = (Me.Navigator(request.MateID), request.PresentCount, request.UseGold);
        var gift = mate == null || IsGrown(mate) ? null : TableShipMateGiftInfo.Instance.Get(mate.Kind, mate.Level);
        var isTaught = request.TutorialKind == lesson && Me.Tutorials.GetValueOrDefault(lesson) == 0;
        var result = Judge(gift == null || count is < 1 or > 1000 ? R_FAIL_COMMON_WRONG_REQ
            : isTaught || gold != 0 ? IsLevel() ? R_OK : R_FAIL_COMMON_WRONG_REQ
            : Holds(gift.giftItems.Select(item => (item.kind, item.num * count))) ? R_OK : R_FAIL_PRODUCT_CONDITION_ITEM);
        if (result == 0 && gold != 0 && !isTaught) result = Pay(new(Gold: gold));
        if (result != 0)
        {
            Send(b => b.GS_SHIP_MATE_GIFT_SET_ACK(result, Me.Uid, request.MateID));
            return;
        }
        if (isTaught) Me.Tutorials[lesson] = 1;
        else
            foreach (var item in gift!.giftItems)
                if (Math.Min(item.num * count, Me.Items.GetValueOrDefault(item.kind)) is > 0 and var given) Spend(item.kind, given);
        var before = mate!.Level;
        mate.Exp += gift!.addExp * count;
        int[] kinds = [.. gift.giftItems.Select(item => item.kind)];
        IEnumerable<Offset<Fb.ITEM>> Given(FlatBufferBuilder b) => gift.giftItems.Select(item => b.ITEM(item.kind, item.num * count));
        if (mate.Level > before)
            Send(b => b.GS_SHIP_MATE_HIRE_SET_ACK(0, Me.Uid, MateID: mate.Id, MateInfo: Info(b, mate), UseItemCur: Items(b, kinds),
                UseItem: Given(b), Gold: Me.Gold));
        else Send(b => b.GS_SHIP_MATE_GIFT_SET_ACK(0, Me.Uid, mate.Id, Info(b, mate), Items(b, kinds), Given(b)));
        Count(eEVENTCONDITION_TYPE.SHIP_MATE_GIFT, mate.Kind, count);

        bool IsLevel() => count == NavigatorGift.Count(gift!, NavigatorGift.Missing(mate!.Row!, mate.Exp))
            && (isTaught || gold == NavigatorGift.Gold(gift!, count, kind => Me.Items.GetValueOrDefault(kind)));
    }

    /// <summary>Whether somebody can take the wheel of a ship now, or nobody for null.</summary>
    internal bool MaySteer(Ship ship, Navigator? mate)
    {
        static bool Stays(Navigator? mate) => mate?.Row is { mateFixBatch: not 0 };
        if (Stays(mate) || Stays(Me.NavigatorOn(ship)) || Me.FleetOf(ship) != null) return false;
        return mate == null
            || ship.Row?.IsMateBatchAble(mate.Kind) == true && (Me.Ship(mate.Ship) is not { } other || Me.FleetOf(other) == null);
    }

    /// <summary>Whoever served there before goes ashore.</summary>
    internal void Steer(Ship ship, Navigator? mate)
    {
        if (Me.NavigatorOn(ship) is { } old) old.Ship = 0;
        if (mate == null) return;
        (mate.Ship, mate.ShipSince) = (ship.Id, LocalServer.Now);
        Count(eEVENTCONDITION_TYPE.SHIP_MATE_BATCH, mate.Kind, 1);
    }

    void GS_SHIP_MATE_BATCH_SET_REQ(Fb.GS_SHIP_MATE_BATCH_SET_REQ request)
    {
        var (mate, ship) = (Me.Navigator(request.MateID), Me.Ship(request.TargetID));
        var (old, left) = (ship == null ? null : Me.NavigatorOn(ship), mate?.Ship ?? 0);
        var result = Judge(mate == null || ship == null || mate == old ? R_FAIL_COMMON_WRONG_REQ
            : MaySteer(ship, mate) ? R_OK : R_FAIL_BUILD_CONDITION);
        if (result == 0) Steer(ship!, mate);
        Send(b => b.GS_SHIP_MATE_BATCH_SET_ACK(result, Me.Uid, BatchMateID: mate?.Id ?? 0, ClearMateID: old?.Id ?? 0,
            BatchShipID: ship?.Id ?? 0, ClearShipID: left, BatchTime: LocalServer.Now));
    }

    void GS_SHIP_MATE_BATCH_CLEAR_REQ(Fb.GS_SHIP_MATE_BATCH_CLEAR_REQ request)
    {
        var (mate, ship) = (Me.Navigator(request.ClearMateID), Me.Ship(request.ClearShipID));
        var result = Judge(mate == null || ship == null || mate.Ship != ship.Id ? R_FAIL_COMMON_WRONG_REQ
            : MaySteer(ship, null) ? R_OK : R_FAIL_BUILD_CONDITION);
        if (result == 0) Steer(ship!, null);
        Send(b => b.GS_SHIP_MATE_BATCH_CLEAR_ACK(result, Me.Uid, request.ClearMateID, request.ClearShipID));
    }
}
