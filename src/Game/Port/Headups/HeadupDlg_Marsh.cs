namespace GaleHarbour;

/// <summary>
/// The sign over Tobin Marsh: he has a story to tell, or a reward; else he is there for who wants to know what there is to do.
/// </summary>
public sealed class HeadupDlg_Marsh : PersonHeadupDlg
{
    static QuestManager Quests => QuestManager.Instance;

    protected override Sign? Offer() => StoryScriptManager.Instance.HasScript() ? new("Pic_Quest", Talk)
        : Array.Exists([Quests.NormalQuestList, Quests.DailyQuestList, Quests.ChallengeQuestList, Quests.GuildQuestList],
            list => list.HasCompletedQuest())
            ? new("gift", OpenBoard)
        : new("chat", OpenBoard);

    static void OpenBoard()
    {
        if (!PublicUIMethod.RepairRampartFirstCheck()) return;
        PublicSoundMethod.PlayClickCommon();
        UIFormManager.Instance.OpenUIForm<TansyDlg>();
    }

    void Talk()
    {
        if (!PublicUIMethod.RepairRampartFirstCheck()) return;
        var gift = Quests.RewardList.SelectIndexRandomly();
        if (StoryScriptManager.Instance.Read(present: gift >= 0) is not { } talk) return;
        AudioManager.Instance.PlayUI(null, "SFX_T_TobinMarsh", AudioManager.ePlayType.OVERLAP);
        UIFormManager.Instance.GetUIForm<Guide_BoxDlg>()?.Say([.. talk.Select(line =>
            new Guide_BoxDlg.Line(Guide_BoxDlg.Speaker.Tansy, line))], () =>
        {
            if (gift >= 0) SendBytes(b => b.GS_QUEST_STORY_REWARD_GET_REQ(gift));
        }, present: Quests.RewardList.GetStoryReward(gift) is { } present ? new Item(present.Kind, present.Quantity) : null);
        UpdateState();
    }
}
