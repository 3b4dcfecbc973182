namespace GaleHarbour;

/// <summary>What comes anew each day, how much of it the player has done, and the way there.</summary>
public static class DailyActivity
{
    enum Kind { Present = 1, Tasks = 2, WeeksWork = 3, Arena = 4, SecretOrder = 5, UrgentOrder = 6, RollCall = 7, Lookout = 8, Hunt = 9,
        BattleRoyal = 10, FirstHunts = 50 }

    /// <param name="Count">What is done, of how much.</param>
    /// <param name="End">When it begins anew or ends, by the server's clock.</param>
    /// <param name="Stock">What is left of something that does not come anew.</param>
    sealed record Progress((long Done, long Most)? Count, long End, Action Go, long Stock = 0)
    {
        public bool IsDone => Count is var (done, most) && done >= most;
    }

    static User Me => User.Instance;
    static EventManager Work => EventManager.Instance;
    static long Tomorrow => ServerClock.Now + OneDay - ServerClock.Utc % OneDay;

    static bool HasLookout => Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_WATCHTOWER) > 0;

    static Progress? Of(Kind kind) => kind switch
    {
        Kind.Present => new((Me.DailyBonus.IsDailyBonusDay() ? 0 : 1, 1), Tomorrow,
            () => InPort(() => UIFormManager.Instance.OpenUIForm<DailyAttendanceDlg>())),
        Kind.Tasks when TableDailyPointInfo.Instance.GetMaxPoint(Territory.Instance.GetCastleLevel()) is var most =>
            new((Math.Min(Me.DPoint.CurrentPoint, most), most), Tomorrow, () => InPort(() => UIFormManager.Instance.OpenUIForm<TansyDlg>()?.Click_Daily())),
        Kind.WeeksWork when Work.GetDailyEventData(Work.CurrentWeekDay) is { IsOpen: true, Steps: [.., var last] } =>
            new((Math.Min(Work.Points, last.Points), last.Points), ServerClock.Now + Work.TimeLeft, () => InPort(DailyEventDlg.Visit)),
        Kind.Arena when Meridia.IsOpen && Meridia.Instance is { IsSeason: true, Fights: var fights }
            && GD_Reward.Ref.CONST_FREE_FIGHT_COUNT is var most =>
            new((Math.Max(0, most - fights), most), Tomorrow, () => InPort(BattleOfMeridiaDlg.Enter)),
        Kind.SecretOrder => Of(SECRETMISSION_TYPE.SECRET_MISSION_BEGIN),
        Kind.UrgentOrder => Of(SECRETMISSION_TYPE.SECRET_MISSION_URGENT),
        Kind.RollCall when GuildManager.Instance.GetGuild().GetMemberInfoFromPersonID(Me.UID) is { } member
            && member.IsJoinedOverOneDay(ServerClock.Utc) =>
            new((member.AttendsOn(ServerClock.Utc) ? 1 : 0, 1), Tomorrow, GuildAttendanceDlg.OpenRoll),
        Kind.Lookout when HasLookout && Math.Min(Me.WatchTower_SearchCount, Me.WatchTower_Free_SearchCount) is var made =>
            new((made, Me.WatchTower_Free_SearchCount + Me.WatchTower_ExtraCount), Tomorrow,
                () => InPort(() => LordAchieveDlg.OpenAsked())),
        Kind.Hunt when Me.Limits.GetUserLimitCount((int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_AUTO_BATTLE) is > 0 and var hunts =>
            new(null, 0, ToPrey, hunts),
        Kind.BattleRoyal when SeasRanking.IsOpen && PublicMethod.IsNormalServer() && PublicMethod.IsInProgressBattleRoyal() =>
            new((Me.BattleUserStatus > eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_COPY_COMPLETE ? 1 : 0, 1),
                ServerClock.Now + ServerClock.UtcLeft(Me.m_SeaOfDeathSeasonInfo.CompleteTime), () => InPort(SeasRanking.Visit)),
        Kind.FirstHunts when Me.KillMonsterLevel > 0 && TableConstData.Instance.CONST_MONSTER_ITEMDROP_JACKPOT_COUNT is var most =>
            new((Math.Min(Me.BonusFindsToday, most), most), Tomorrow, ToPrey),
        _ => null,
    };

    static void ToPrey() => new PreyIndicator(eMONSTER_CATEGORY.MONSTER_MONSTER).Help();

    static Progress? Of(SECRETMISSION_TYPE type) => QuestManager.Instance.NewSecretMissionList is var orders
        && orders.GetCurrentMissionInfo(type) is { Runs: true } run
        ? new((Math.Min(orders.GetCurrentMissionPoint(type), run.StepPoints[^1]), run.StepPoints[^1]), run.EndGameTime,
            SecretRequestDlg2.Visit) : null;

    /// <summary>What is done comes last.</summary>
    public static IEnumerable<WorkStatus> All =>
        from row in TableWorkPresentInfo.Instance.GetDicKeyList().Select(TableWorkPresentInfo.Instance.Get).OfType<NrWorkPresentInfo>()
        let activity = Of((Kind)row.order)
        where activity != null
        orderby activity.IsDone, row.order
        let title = (Kind)row.order == Kind.BattleRoyal ? SeasRanking.Title : row.titleName   // it has two forms, and one row
        select new WorkStatus(row.iconName, Text(title), activity.End, go: IsAway ? Deny : activity.Go)
        {
            Count = activity.Count, Stock = activity.Stock,
            StaysOpen = (Kind)row.order == Kind.BattleRoyal,   // who has come home may go back
        };

    /// <summary>How many still have something to offer.</summary>
    public static int Open => IsAway ? 0 : All.Count(activity => activity.Count is var (done, most) && done < most);

    /// <summary>What he did in the battle between servers would stay there.</summary>
    static bool IsAway => PublicMethod.IsBattleRoyalServer();
    static void Deny() => PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_COMBINE_SERVER_BATTLE_IMPOSSIBLE_ACTION"));

    static void InPort(Action act)
    {
        if (GameMain.IsTerritoryStage) act();
        else if (UIFormManager.Instance.FindUIForm<MainBottomDlg>() is { } bar)
        {
            bar.gotoTerritory();
            GameMain.Instance.Run(Then());
        }

        System.Collections.IEnumerator Then()
        {
            while (!GameMain.IsTerritoryStage || !TerritoryStage._InitComplete) yield return null;
            act();
        }
    }
}
