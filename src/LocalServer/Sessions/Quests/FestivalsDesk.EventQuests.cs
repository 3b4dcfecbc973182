namespace GaleHarbour.Server;

/// <summary>Event quests: a few for each week, the same for all. Who does one finds its reward in the mail.</summary>
sealed partial class FestivalsDesk : Desk
{
    const int QuestIsPaid = 0, QuestRuns = 2;

    static IEnumerable<Festival> EventQuests => Festivals.Where(festival => festival.Group == FestivalCalendar.Quests);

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
            return b.EVENT_MISSION_ITEM(quest.Id, i, quest.End, isDone ? goal.Points : mine.Points, goal.Points,
                goal.Gifts.Select(gift => b.ITEM(gift.Kind, gift.Count)), quest.Name, $"{quest.Name}_TEXT", quest.Icon, isDone ? 1 : 0, 1,
                0, isDone ? 1 : 0,
                (int)quest.Deeds[0].What, isDone ? QuestIsPaid : QuestRuns);
        })));
    }
}
