namespace GaleHarbour;

// Quests: lists, progress, rewards.
public sealed partial class NrReceiveGame
{
    void GS_QUEST_LIST_NFY(Fb.GS_QUEST_LIST_NFY nfy)
    {
        var quests = QuestManager.Instance;
        quests.InitQuestList();
        for (var i = 0; i < nfy.QuestsLength; i++) quests.AddQuest(nfy.GetQuests(i), true, i == nfy.QuestsLength - 1);
    }
}
