namespace GaleHarbour.Server;

/// <summary>Event quests: a few for each week, the same for all. Who does one finds its reward in the mail.</summary>
sealed partial class FestivalsDesk : Desk
{
    const int QuestIsPaid = 0, QuestRuns = 2;

    IEnumerable<Festival> EventQuests => Festivals.Where(festival => festival.Group == FestivalCalendar.Quests && IsOpen(festival));

    bool IsOpen(Festival festival) => festival.Opens <= Me.Castle.Level;

    /// <summary>A quest that is done is none.</summary>
    internal bool IsNews(Festival festival) => IsOpen(festival)
        && !(festival.Group == FestivalCalendar.Quests && Known(festival) is { Paid.Count: > 0 });

    void ScoreQuest(Festival quest, long points)
    {
        var mine = Mine(quest);
        var goal = quest.For(mine.Castle).Steps[0];
        if (mine.Paid.Count > 0) return;
        mine.Points = Math.Min(points, goal.Points);
        if (mine.Points < goal.Points) return;
        mine.Paid.Add(0);
        var mail = new Mail { Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_QUEST_TITLE",
            Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER",
            Text = "SYSTEM_MAIL_QUEST_TEXT", Facts = { new(quest.Name, IsKey: true) } }.With(goal.Gifts);
        Push(() =>
        {
            At<MailDesk>().Deliver(mail);
            Send(b => b.GS_EVENT_MISSION_UPDATE_NFY(0, quest.End, Subject: quest.Name));
        });
    }

    internal void SendEventQuests() => Send(b => b.GS_EVENT_MISSION_LIST_NFY(EventQuests.Select(quest => quest.Id),
        EventQuests.Select(quest => quest.End),
        EventQuests.Select(quest => quest.Season)));

    void GS_EVENT_MISSION_LIST_GET_REQ(Fb.GS_EVENT_MISSION_LIST_GET_REQ request)
    {
        var result = Judge(R_OK);
        Send(b => b.GS_EVENT_MISSION_LIST_GET_ACK(result, result != 0 ? [] : EventQuests.Select((quest, i) =>
        {
            var mine = Mine(quest);
            var goal = quest.For(mine.Castle).Steps[0];
            var isDone = mine.Paid.Count > 0;
            return b.EVENT_MISSION_ITEM(quest.Id, i, EndDt: quest.End, TotalValue: isDone ? goal.Points : mine.Points,
                TargetValue: goal.Points, RewardItem: goal.Gifts.Select(gift => b.ITEM(gift.Kind, gift.Count)), Subject: quest.Name,
                Contents: $"{quest.Name}_TEXT", BackgroundImg: quest.Icon, CompleteCnt: isDone ? 1 : 0, RepeatCnt: 1, ProgressType: 0,
                HasRewarded: isDone ? 1 : 0, ConditionKind: (int)quest.Deeds[0].What, CompleteType: isDone ? QuestIsPaid : QuestRuns);
        })));
    }
}
