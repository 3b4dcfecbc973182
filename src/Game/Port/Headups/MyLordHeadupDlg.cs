namespace GaleHarbour;

/// <summary>The sign over the player's lord: a gift of the day waits, or a reward for the day's or a season's work.</summary>
public sealed class MyLordHeadupDlg : PersonHeadupDlg
{
    public static MyLordHeadupDlg? Instance => HeadupDlgList.OfType<MyLordHeadupDlg>().FirstOrDefault(Ok);

    public override eGameEvent[] updateEventIDs => [eGameEvent.NPCDataUpdated, eGameEvent.GuildBattleGroundUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => UpdateState();

    protected override Sign? Offer() =>
        User.Instance.IsDailyBonusDay() ? new("Pic_DailyCheck", () => UIFormManager.Instance.OpenUIForm<DailyAttendanceDlg>())
        : User.Instance.vipInfo.HasPresent ? new("medal", () => UIFormManager.Instance.OpenUIForm<VIPBonusDlg2>())
        : EventManager.Instance.IsExistRewards() ? new("trophy", DailyEventDlg.Visit)
        : Meridia.Instance.Reward != null ? new("icon_MeridiaArena", SeasonRewardDlg.OpenArena)
        : GuildBattleGround.Instance.IsDue ? new("icon_GuildSmash", GuildMeleeDlg.Visit)
        : User.Instance.listTowerOfChallengeSeasonReward.Count > 0 ? new("skull", () => ChallengeSeasonRewardDlg.OpenNext()) : null;
}
