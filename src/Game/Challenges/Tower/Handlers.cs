using static GaleHarbour.GameDefine.eTOWER_OF_CHALLENGE_DIFFICULTY;

namespace GaleHarbour;

// The cave with its floors.
public sealed partial class NrReceiveGame
{
    static ChallengeTower Tower => User.Instance.Tower;

    void GS_TOWEROFCHALLENGE_SEASON_STARTED_NFY(Fb.GS_TOWEROFCHALLENGE_SEASON_STARTED_NFY nfy)
    {
        var season = Tower.TowerOfChallengeSeasonInfo;
        season.Season = nfy.Season;
        season.StartTime = nfy.StartTime;
        season.CompleteTime = nfy.CompleteTime;
        GameEventController.Instance.updatedEvent = eGameEvent.ChallengesUpdated;
    }

    void GS_TOWEROFCHALLENGE_SEASON_COMPLETE_NFY(Fb.GS_TOWEROFCHALLENGE_SEASON_COMPLETE_NFY nfy)
    {
        Tower.ClearChallengeInfo();
        Tower.TowerOfChallengeSeasonInfo.Clear();
        GameEventController.Instance.updatedEvent = eGameEvent.ChallengesUpdated;
    }

    void GS_TOWEROFCHALLENGE_GET_ACK(Fb.GS_TOWEROFCHALLENGE_GET_ACK ack)
    {
        Tower.ClearChallengeInfo();
        foreach (var floor in ack.ChallengeInfo) Tower.AddChallengeInfo(floor);
        ChallengesMethod.Powers.Clear();
        foreach (var floor in ack.BattlePower) ChallengesMethod.Powers[floor.Stage] = floor.BattlePower;
    }

    void GS_TOWEROFCHALLENGE_STAGE_SET_NFY(Fb.GS_TOWEROFCHALLENGE_STAGE_SET_NFY nfy)
    {
        foreach (var floor in nfy.ChallengeInfo) Tower.AddChallengeInfo(floor);
    }

    void GS_TOWEROFCHALLENGE_STAGE_DELETE_SET_NFY(Fb.GS_TOWEROFCHALLENGE_STAGE_DELETE_SET_NFY nfy)
    {
        foreach (var floor in nfy.Stage) Tower.RemoveChallengeInfo(floor);
    }

    /// <summary>How a fight has ended. What it brings is settled now, also for a player who skips the battle.</summary>
    void GS_TOWEROFCHALLENGE_SET_NFY(Fb.GS_TOWEROFCHALLENGE_SET_NFY nfy)
    {
        Tower.UpdateChallengeNightmareRank(nfy.CurRank);
        ChallengesMethod.Gain? gain = null;
        if (nfy is { Result: 0, ChallengeInfo: { Grade: > 0 } won }
            && TableTowerOfChallengeInfo.Instance.Get(Tower.TowerOfChallengeSeason, won.Stage) is { } row)
        {
            var before = Tower.GetChallenges((eTOWER_OF_CHALLENGE_DIFFICULTY)row.Difficulty)
                .Find(floor => floor.Stage == won.Stage)?.Grade ?? 0;
            if (row.Difficulty == (int)NIGHTMARE) gain = new(won.Stage, 0, 0, won.Point);
            else if (won.Grade > before) gain = new(won.Stage, before, won.Grade, 0);
            Tower.UpdateChallengeInfo(won)?.Grade = Math.Max(before, won.Grade);
        }
        const int Lesson = -1;
        if (nfy.BattleID == Lesson) BattleReplay.Watch(Practice.Of(ships: 4, port: true, seed: 7));
        else ChallengesMethod.PlayReplay(BattleReplay.Read(nfy.BattleData.Span, nfy.OriginalSize), gain, nfy.ChallengeInfo?.BuffUID ?? 0,
            nfy.ChallengeInfo?.BuffLevel ?? 0);
    }

    // ---- the nightmare's season

    void GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_GET_NFY(Fb.GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_GET_NFY nfy)
    {
        Tower.UpdateChallengeNightmareRank(nfy.CurRank);
        Tower.listTowerOfChallengeSeasonReward.Clear();
        Tower.listTowerOfChallengeSeasonReward.AddRange(nfy.Infos
            .Where(result => TableTowerOfChallengeNightmareSeasonRewardInfo.Instance.GetRewards(result.Season, result.Rank) != null)
            .Select(result => new TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO(result)));   // other places bring nothing to fetch
    }

    void GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_COMPLETE_ACK(Fb.GS_TOWEROFCHALLENGE_NIGHTMARE_REWARD_COMPLETE_ACK ack)
    {
        if (ack.Result != 0) return;
        var open = Tower.listTowerOfChallengeSeasonReward;
        if (open.Find(result => result.IsSame(ack.Season, ack.UserID, ack.Rank, ack.AccPoint)) is { } taken) open.Remove(taken);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_ABYSSAL_CAVE_STAGE_NIGHTMARE_SEASON_REWARD_GET"));
    }
}
