namespace GaleHarbour;

/// <summary>The watchtower's head-up: the player's stars have earned a reward.</summary>
public sealed class HeadupDlg_WatchTower : BuildingHeadupDlg
{
    protected override Sign[] Signs => [new(State.STAR_REWARD, "Pic_Star", () => LordAchieveDlg.OpenAsked(forStars: true)), Free,
        Guild, Unlock];

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated, eGameEvent.QuestsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => SetControl();

    protected override State Conditions(TerritoryBuilding building) =>
        StarReward.Of(LordAchieveDlg.STATE.MONSTER).Concat(StarReward.Of(LordAchieveDlg.STATE.MERCHANTSHIP)).Any(reward => reward.IsDue)
            ? State.STAR_REWARD : State.NONE;
}
