using System.Globalization;

namespace GaleHarbour.Server;

/// <summary>The week's work: each day something else counts, and all days count together.</summary>
sealed partial class FestivalsDesk : Desk
{
    const int MissionType = 1, RememberedWeeks = 4, WeekSeconds = 7 * OneDay;

    static Festival WholeWeek => FestivalCalendar.WeekOfWork(FestivalCalendar.WeekOf(LocalServer.Now));
    static Festival WorkOf(int day) =>
        day is >= 1 and <= FestivalCalendar.WorkDays
            ? FestivalCalendar.DayOfWork(FestivalCalendar.WeekOf(LocalServer.Now), day) : WholeWeek;
    static int WorkDay => FestivalCalendar.WorkDay(LocalServer.Now);

    void ScoreWork(Festival festival, long points)
    {
        var (day, week) = (Mine(festival), Mine(WholeWeek));
        week.Points += points - day.Points;
        day.Points = points;
        Push(() => Send(b => b.GS_RANKING_DAILY_SET_ACK((int)day.Points, (int)week.Points)));
    }

    void GS_DAILY_EVENT_DATA_GET_REQ(Fb.GS_DAILY_EVENT_DATA_GET_REQ request) => SendWork((int)request.ShowUI);

    internal void SendWork(int opens)
    {
        var today = Mine(WorkOf(WorkDay));
        int RankOn(int day) => day > WorkDay || Known(WorkOf(day)) == null ? 0 : PlaceIn(WorkOf(day));
        Send(b => b.GS_DAILY_EVENT_DATA_GET_ACK(Enumerable.Range(1, FestivalCalendar.WorkDays).Select(day => Work(b, day)), opens,
            CurWeek: WorkDay, DailyPoint: (int)today.Points, RewardStep: today.Paid.Select(step => step + 1),
            WeeklyPoint: (int)Mine(WholeWeek).Points,
            DayRankInfo: Enumerable.Range(1, FestivalCalendar.WorkDays).Select(day => b.DAILY_RANK_DATA((short)day, RankOn(day))),
            WeeklyRank: PlaceIn(WholeWeek)));
    }

    Offset<Fb.DAILY_EVENT_DATA> Work(FlatBufferBuilder b, int day)
    {
        var festival = WorkOf(day);
        festival = festival.For(Known(festival)?.Castle ?? Me.Castle.Level);
        Offset<Fb.DAILY_EVENT_EXPLAIN>[] Say(string what) => [b.DAILY_EVENT_EXPLAIN($"{festival.Name}_{what}")];
        return b.DAILY_EVENT_DATA(MissionType, day, PointGrade: festival.Steps.Select(step => (int)step.Points), Name: festival.Name,
            Desc: $"{festival.Name}_HELP",
            Rewards: festival.Steps.Select((step, i) => b.DAILY_EVENT_REWARD(i + 1, step.Gifts.Select(gift => gift.Kind),
                step.Gifts.Select(gift => gift.Count))), PointDetail: Say("DETAIL"), ImageUrl: festival.Picture, Explains: Say("HELP"),
            SubTitleExplain: [b.DAILY_EVENT_EXPLAIN(festival.Name)], TopTextName: festival.Name,
            OpenCastleLevel: festival.Opens);
    }

    /// <summary>A step that is not there to be taken is answered with none.</summary>
    void GS_DAILY_EVENT_POINT_REWARD_SET_REQ(Fb.GS_DAILY_EVENT_POINT_REWARD_SET_REQ request)
    {
        var (day, step, festival) = (request.EventType, request.RewardStep, WorkOf(WorkDay));
        var mine = Mine(festival);
        var pays = Judge(day == WorkDay && step >= 1 && step <= festival.Steps.Length && IsReady(festival, step - 1) ? R_OK
            : R_FAIL_BUILD_CONDITION) == 0;
        (int Kind, int Count)[] gifts = pays ? festival.For(mine.Castle).Steps[step - 1].Gifts : [];
        if (pays) mine.Paid.Add(step - 1);
        Gain(gifts.Select(gift => new QuestReward(gift.Kind, gift.Count)));
        Send(b => b.GS_DAILY_EVENT_POINT_REWARD_SET_ACK(day, pays ? step : 0, (int)mine.Points,
            gifts.Select(gift => b.ITEM(gift.Kind, gift.Count))));
    }

    void GS_DAILY_EVENT_RANKINFO_GET_REQ(Fb.GS_DAILY_EVENT_RANKINFO_GET_REQ request)
    {
        var (category, opens) = (request.EventRankCategory, request.ShowUI);
        var festival = WorkOf(category);
        var result = Judge(category <= FestivalCalendar.WorkDays ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        var ranking = result == 0 && festival.Start <= LocalServer.Now ? Ranking(festival) : [];
        Send(b => b.GS_DAILY_EVENT_RANKINFO_GET_ACK(result, category, UserRank: ranking.FindIndex(ranked => ranked.Who.Id == Me.Uid) + 1,
            EventRankerInfos: ranking.Select(ranked => b.RANKERINFO(ranked.Who.Id, ranked.Who.AllianceId, ranked.Who.Name,
                ranked.Who.Alliance, ranked.Who.Face, Point: ranked.Value, VipLevel: PatronLevelOf(ranked.Who.Id))),
            PrevRankInfos: Enumerable.Range(1, RememberedWeeks).Select(ago => b.PREV_RANK_INFOS(
                WeekOfYear(festival.Start - ago * WeekSeconds), Past(festival.Id, festival.Start - ago * WeekSeconds).Select(leader =>
                    b.RANKERINFO(leader.Uid, 0, leader.Name, leader.Alliance, leader.Face, Point: leader.Points,
                        VipLevel: PatronLevelOf(leader.Uid))))),
            GetPrevRank: 0, ShowUI: opens));
    }

    static int WeekOfYear(long time) => ISOWeek.GetWeekOfYear(DateTimeOffset.FromUnixTimeSeconds(time).DateTime);

    /// <summary>The best of a past week. Where no player took part, it is what the neighbours had.</summary>
    IEnumerable<PastRound.Leader> Past(int id, long start) => (Server.State.BestOf(id, start)
        ?? (FestivalCalendar.Find(id, start) is { } festival ? Ranking(festival).Select(PastRound.Leader.Of) : [])).Take(PastRound.Shown);
}
