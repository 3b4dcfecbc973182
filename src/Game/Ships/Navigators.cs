namespace GaleHarbour;

/// <summary>The navigators, hired or not, one of each kind, and when the next one calls.</summary>
public sealed class Navigators
{
    /// <summary>By kind.</summary>
    public readonly Dictionary<int, ShipMate> _dicMateInfo = [];
    public long LastMateHireTime { get; set; }
    public bool VaildShipMateAnimation { get; set; }
    public long LastNormalMateIN { get; set; }
    public long LastNormalMateOUT { get; set; }
    /// <summary>What the lessons of navigators point at.</summary>
    public TerritoryObjectController? shipMateTutorial;
    public void AddShipMate(ShipMate mate) => _dicMateInfo.TryAdd(mate.mateKind, mate);

    public int GetMateBorderTypeByMateID(long mateID) =>
        GetShipMateByUID(mateID)?.borderType ?? TableConstData.Instance.CONST_MATE_BORDER_TYPE_NONE;

    /// <summary>Navigators come once a period; for the last part of it they stay away.</summary>
    public long GetHireMateWaitTime() => VisitPeriod - ServerClock.Utc % VisitPeriod;

    public bool ValidVisitMateNormal(long compare)
    {
        var now = ServerClock.Utc;
        return now % VisitPeriod <= VisitPeriod - TableConstData.Instance.CONST_MATE_VISIT_OUT_TIME * 60L
            && now / VisitPeriod != compare / VisitPeriod;
    }

    /// <summary>Somebody stands at the door and can be let in.</summary>
    public bool IsInviteMateNormal() => PublicMethod.CheckShipMateUnLock() && !ExistsNotGreetingMate()
        && (IsTaughtToInvite || ValidVisitMateNormal(LastMateHireTime));

    /// <summary>For the lesson somebody comes at any time.</summary>
    public static bool IsTaughtToInvite =>
        TutorialManager.Instance.CurrentGuide is { IsRunning: true, Kind: (int)eTUTORIAL_TYPE.SHIP_MATE_INVITE };

    static long VisitPeriod => Math.Max(1, TableConstData.Instance.CONST_MATE_VISIT_TIME * 60L);

    /// <summary>Takes up what the server says of a navigator. Of each kind there is one.</summary>
    public ShipMate? SetShipMate(Fb.SHIP_MATE_INFO? info)
    {
        if (info == null) return null;
        var mate = OfKind(info.Kind);
        mate.mateID = info.MateID;
        mate.level = info.MateLv;
        mate.exp = info.EXP;
        mate.borderType = info.BorderType;
        mate.appearTime = info.AppearTime;
        mate.appearType = (eMATE_EMPLOY_TYPE)info.AppearType;
        mate.lastAppearTime = info.LastAppearTime;
        mate.lastAppearType = (eMATE_EMPLOY_TYPE)info.LastAppearType;
        mate.shipID = info.ShipID;
        mate.lastBatchTime = info.LastBatchTime;
        mate.levelUpTime = info.LevelUpTime;
        (mate.greetingFlag, mate.greetingTime) = ((short)info.GreetingFlag, info.GreetingTime);
        mate.skillLevel00 = info.SkillLevel00;
        mate.skillLevel01 = info.SkillLevel01;
        mate.skillLevel02 = info.SkillLevel02;
        mate.skillLevel03 = info.SkillLevel03;
        mate.skillLevel04 = info.SkillLevel04;
        User.Instance.Ships.RefreshShipStat();
        return mate;
    }

    /// <summary>A navigator whom the player does not have yet.</summary>
    public ShipMate? SetShipMateInit(int kind)
    {
        _dicMateInfo[kind] = new() { mateKind = kind, borderType = TableConstData.Instance.CONST_MATE_BORDER_TYPE_NONE };
        return OfKind(kind);
    }

    ShipMate OfKind(int kind)
    {
        if (!_dicMateInfo.TryGetValue(kind, out var mate)) _dicMateInfo[kind] = mate = new() { mateKind = kind };
        return mate;
    }

    IEnumerable<ShipMate> Mates => _dicMateInfo.Values;
    IEnumerable<ShipMate> Hired => Mates.Where(mate => mate.mateID != 0);

    public ShipMate? GetShipMateByKind(int kind) => _dicMateInfo.GetValueOrDefault(kind);
    public ShipMate? GetShipMateByUID(long mateID) => Mates.FirstOrDefault(mate => mate.mateID == mateID);
    /// <summary>Who came last; of two, the one that has not been greeted.</summary>
    public ShipMate? GetShipMateLast() => Hired.OrderByDescending(mate => mate.lastAppearTime).ThenBy(mate => mate.IsGreeting())
        .FirstOrDefault();
    public ShipMate? GetShipMateLastVisit(bool byItem) =>
        Mates.Where(mate =>
            mate.lastAppearType == (byItem ? eMATE_EMPLOY_TYPE.MATE_EMPLOY_TYPE_ITEM
                : eMATE_EMPLOY_TYPE.MATE_EMPLOY_TYPE_NORMAL)).MaxBy(mate => mate.lastAppearTime);
    public ShipMate? GetShipMateNotGreeting() => Hired.LastOrDefault(mate => !mate.IsGreeting());
    public bool ExistsNotGreetingMate() => GetShipMateNotGreeting() != null;
    public void SetGreetingMate(long mateID, int flag, long time) => GetShipMateByUID(mateID)?.SetGreeting(flag, time);

    /// <summary>How many navigators could serve on a ship.</summary>
    public int CountBatchableMates(long shipID)
    {
        if (User.Instance.Ships.GetShipFromShipID(shipID) is not { isShipSailing: false } ship
            || TableShipInfo.Instance.Get(ship.shipKind, 1) is not { } row) return 0;
        var unlocked = PublicMethod.CheckShipMateUnLock();
        static bool Stays(int kind) => TableShipMateInfo.Instance.Get(kind) is { mateFixBatch: not 0 };
        if (ship.shipMateKind > 0 && Stays(ship.shipMateKind)) return 1;
        return Hired.Count(mate => (unlocked || mate.mateKind == ship.shipMateKind) && mate.level > 0 && mate.IsGreeting()
            && (mate.shipID <= 0 || mate.shipID == shipID)
            && TableShipMateInfo.Instance.Get(mate.mateKind) != null && !Stays(mate.mateKind) && row.IsMateBatchAble(mate.mateKind));
    }

    /// <summary>Asks for the navigator whom a story brings.</summary>
    public void HireUniqueShipMate(int mateKind, int storyID)
    {
        // A story ends also for somebody whom he already sails with
        if (storyID > 0 ? User.Instance.Story.IsClearStory(storyID) : GetShipMateByKind(mateKind) is { mateID: > 0 } or { level: > 0 })
            return;
        SendBytes(b => b.GS_SHIP_MATE_HIRE_UNIQUE_REQ(MateKind: mateKind, StoryID: storyID));
    }
}
