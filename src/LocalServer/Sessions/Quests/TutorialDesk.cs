using System.Numerics;

namespace GaleHarbour.Server;

/// <summary>Which tutorials the player has seen.</summary>
sealed class TutorialDesk : Desk
{
    void GS_TUTORIAL_SET_REQ(Fb.GS_TUTORIAL_SET_REQ request)
    {
        var (kind, status) = (request.Kind, Learn(request.Kind, request.Status));
        if (status is { } known) Send(b => b.GS_TUTORIAL_SET_NFY(0, kind, known));
    }

    /// <summary>A lesson that is done stays done: some are paid for.</summary>
    /// <returns>How far it is now; nothing when there is no such lesson.</returns>
    internal byte? Learn(int lesson, byte status) =>
        !Enum.IsDefined((eTUTORIAL_TYPE)lesson) && !IsFirstRecruit(lesson) && !StoryOrder.IsMark(lesson) ? null
            : Me.Tutorials[lesson] = Math.Max(status, Me.Tutorials.GetValueOrDefault(lesson));

    /// <summary>Each tier of troops is greeted once; only the first and the last have names.</summary>
    static bool IsFirstRecruit(int lesson) =>
        (eTUTORIAL_TYPE)lesson is >= eTUTORIAL_TYPE.UNIT_FIRST_RECRUIT_TIER_1 and <= eTUTORIAL_TYPE.UNIT_FIRST_RECRUIT_TIER_13;

    void GS_TUTORIAL_UPDATE_REQ(Fb.GS_TUTORIAL_UPDATE_REQ request)
    {
        var (kind, status) = (request.Kind, Learn(request.Kind, request.Status));
        if (status is { } known) Send(b => b.GS_TUTORIAL_UPDATE_NFY(0, kind, known));
    }

    /// <summary>Something near the harbour that a beginner's first fleet beats.</summary>
    void GS_TUTORIAL_FIELD_MONSTER_CREATE_REQ(Fb.GS_TUTORIAL_FIELD_MONSTER_CREATE_REQ request)
    {
        const int monsters = 0, first = 1;
        var weak = At<SeaDesk>().Find(monsters, [(int)Math.Max(first, request.MonsterKind)], 1);
        Send(b => b.GS_TUTORIAL_FIELD_MONSTER_CREATE_ACK((short)(weak?.X ?? -1), (short)(weak?.Y ?? -1)));
    }

    /// <summary>The shipwrights work through a night, once: for whoever is asked to build a fleet.</summary>
    void GS_TUTORIAL_WORK_COMPLETE_REQ(Fb.GS_TUTORIAL_WORK_COMPLETE_REQ request)
    {
        const int aSmallFleet = 780;
        var (id, kind) = (request.WorkID, request.TutorialKind);
        var work = Me.Works.Find(work => work.Id == id);
        var result = Judge(work is { Type: eCOMMAND_TYPE.SHIP_TYPE } && kind == (int)eTUTORIAL_TYPE.BUILD_SHIP_WAIT
            && Me.Tutorials.GetValueOrDefault(kind) == 0 && Me.Quests.ContainsKey(aSmallFleet) ? R_OK : R_FAIL_BUILD_CONDITION);
        if (result == 0)
        {
            work!.End = LocalServer.Now;
            At<WorksDesk>().EndWorks();
        }
        Send(b => b.GS_TUTORIAL_WORK_COMPLETE_ACK(result, id, kind));
    }

    // ---- the first haul

    internal bool IsFirstCatch
    {
        get
        {
            const int fishingGrounds = 806;
            return Me.Quests.GetValueOrDefault(fishingGrounds, -1) == 0
                && !Me.Fleets.Exists(fleet => fleet is { Command: eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, GoesHome: true });
        }
    }

    /// <summary>While the client says that time has passed, the fleet arrives, gathers and comes home.</summary>
    void GS_TUTORIAL_WORK_FIELD_COMPLETE_REQ(Fb.GS_TUTORIAL_WORK_FIELD_COMPLETE_REQ request)
    {
        var id = request.ShipGroupID;
        var fleet = Me.Fleets.Find(fleet => fleet.Id == id);
        if (!IsFirstCatch || fleet is not { GoesOut: true, Command: eFIELD_COMMAND_TYPE.RESOURCE_COLLECT }) return;
        Pass();
        if (fleet.IsGathering) Pass();
        if (fleet.GoesHome) Pass();

        void Pass()
        {
            (fleet.Covered, fleet.End) = (1, LocalServer.Now);
            At<FleetsDesk>().SailOn();
        }
    }

    /// <summary>
    /// Somebody else wants it: one boat that leaks, with a wet gun and one man. Nobody is hurt, and the player gets a report that he can
    /// watch.
    /// </summary>
    internal void DefendFirstCatch(Fleet fleet, SeaThing spot)
    {
        if (At<RalliesDesk>().Aboard(fleet) is not { } me || TableShipInfo.Instance.Get(1, 1) is not { } row) return;
        var boat = new ReportShip(1, row.shipKind, 1, ShipStats.Of(row), Sound: 0.2,
            ReportTroops.Of([KeyValuePair.Create(1, 1)])) { Manned = 0 };
        var guard = new ReportLord(0, "", 1, [boat]) { Castle = 1 };
        var battle = Server.Battles.Fight([guard], [me]);
        if (!battle.AttackerWins)
            At<AttacksDesk>().TellOfBattle(battle, eBATTLE_TYPE.RESOURCE_DEFENCE, won: true, guard,
                eMAIL_TYPE.MAIL_TYPE_BATTLE_CITY_TUTORIAL, spot);
    }

    // ---- presents of the advisers

    bool IsDue(NrTanseyData present) => (Me.Advised & present.Kind) == 0 && Me.Castle.Level >= present.CastleLevel
        && (present.QuestKind == 0 || Me.QuestsDone.Contains(present.QuestKind));

    /// <summary>What the player has been told of since he came; his question may still be on its way.</summary>
    readonly HashSet<int> _offered = [];

    /// <summary>The player is told of it first, and then asks for it.</summary>
    internal void OfferPresents()
    {
        if (!Session.Hears) return;
        foreach (var present in TableTanseyInfo.Instance.GetAll().Values.Where(present => IsDue(present) && _offered.Add(present.Kind)))
            Push(() => Send(b => b.GS_TUTORIAL_REWARD_NFY(Me.Uid, BitOperations.TrailingZeroCount(present.Kind))));
    }

    void GS_USERINFO_TUTORIAL_SET_REQ(Fb.GS_USERINFO_TUTORIAL_SET_REQ request)
    {
        var present = TableTanseyInfo.Instance.Get(request.TutorialStatus);
        var result = Judge(present == null || !IsDue(present) ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0)
        {
            Me.Advised |= (uint)present!.Kind;
            if (present.Reward.kind > 0) Gain(present.Reward.kind, present.Reward.num);
        }
        var kind = result == 0 ? present!.Reward.kind : 0;
        Send(b => b.GS_USERINFO_TUTORIAL_SET_ACK(result, Me.Uid, result == 0 ? present!.Kind : 0, kind,
            (int)Me.Items.GetValueOrDefault(kind)));
    }
}
