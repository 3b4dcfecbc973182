namespace GaleHarbour;

// The adviser's line: what to do next, or a reward that waits.
public sealed partial class MainBottomDlg
{
    static readonly Color Waiting = Color.Hex("FFD978");

    Quest? _shown;
    TutorialGuide? _pointedAt;

    void BindQuestLine()
    {
        BindButton(Components.Button_Tansy, OnClick_Tansy);
        BindButton(Components.Sprite_TalkBox, OnClick_TansyText);
    }

    void WatchQuests(bool watch)
    {
        TutorialManager.Instance.OnChangeTutorial = watch ? PointAtQuest : null;
        if (!watch) return;
        UpdateQuestText();
        Call(PointAtQuest, 1);   // a lesson may wait since before the bar was there
    }

    void UpdateQuestText()
    {
        SetActive(Components.Sprite_TalkBox, !PublicMethod.IsBattleRoyalServer() && Stage <= eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_TERRITORY);
        var quest = QuestManager.Instance.RecommandQuest;
        SetText(Components.Label_Talk, quest == null ? Text("ERROR_QUEST_NO_MORE") : Describe(quest));
        var done = quest?.CompleteType == QuestCompleteType.COMPLETED;
        SetTextColor(Components.Label_Talk, done ? Waiting : Color.White);
        SetActive(Components.Sprite_Reward, done);
        ShowRewards();
        if (quest == _shown) return;
        _shown = quest;
        // The adviser has something new to say
        if (Node.OnInScene) DoScale(Components.Button_Tansy, new(0.6f), Vector3.One, 0.3f, Ease.OutBack, null);
    }

    /// <summary>The line tells of the player's own quests alone: rewards for others are counted on the way to the board.</summary>
    void ShowRewards()
    {
        var quests = QuestManager.Instance;
        var waiting = quests.DailyQuestList.CompleteCount() + User.Instance.DPoint.Waiting + quests.ChallengeQuestList.CompleteCount()
            + quests.GuildQuestList.CompleteCount();
        SetActive(Components.Notice_Quest, waiting > 0);
        SetText(Components.Label_Notice_Quest, waiting, false);
    }

    /// <summary>The guide that waits for this quest.</summary>
    static TutorialGuide? GuideOf(Quest? quest) =>
        quest is { CompleteType: not QuestCompleteType.COMPLETED }
            && TutorialManager.Instance.CurrentGuide is { State: TutorialGuide.TutorialState.WAIT } guide && guide.QuestKind == quest.Kind
            ? guide : null;

    /// <summary>Once for each: whoever has found the line, or sees to the quest in his own way, needs no arrow.</summary>
    void PointAtQuest()
    {
        if (GuideOf(QuestManager.Instance.RecommandQuest) is not { } guide || guide == _pointedAt) return;
        if (GetGameObject(Components.Sprite_TalkBox) is not { OnInScene: true } line) return;
        _pointedAt = guide;
        UIFormManager.Instance.GetUIForm<GuideArrowDlg>()?.Guide(line, GuideArrowDlg.Side.Right);   // above it people talk
    }

    static string Describe(Quest quest)
    {
        if (quest.CompleteType == QuestCompleteType.COMPLETED) return $"{quest.GetDesc()} [b]({Text("UI_QUEST_PROGRESS_COMPLETE")})[/b]";
        var (what, target) = (quest.GetDesc(), quest.GetTargetText().Replace('\u00A0', ' '));
        // Many say how high or how many themselves
        return target == "" || what.Contains(target, StringComparison.OrdinalIgnoreCase) ? what : $"{what}  {target}";
    }

    /// <summary>The adviser herself: her board, with the camera on her when she is about.</summary>
    void OnClick_Tansy()
    {
        if (PublicMethod.IsBattleRoyalServer())
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NOT_USING_RECORD"));
            return;
        }
        if (!PublicUIMethod.RepairRampartFirstCheck()) return;
        if (IsCalling(OpenBoard)) return;
        _lookedAt = null;
        if (GameMain.IsTerritoryStage && TerritoryUnit_Marsh.Instance is { } adviser)
        {
            _lookedAt = GameCameraController.Instance?.CamGroundPosition;
            adviser.Focus(0.3f, onlymove: true);
        }
        Call(OpenBoard, 0.3f);
    }

    Vector3? _lookedAt;

    void OpenBoard() => UIFormManager.Instance.OpenUIForm<TansyDlg>()?.ComesFrom = _lookedAt;

    /// <summary>Takes the reward that waits, else leads to where the quest is done.</summary>
    void OnClick_TansyText(Node tapped)
    {
        TellLesson(tapped);
        UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>();   // no lesson begins over the menu of another house
        if (QuestManager.Instance.RecommandQuest is not { } quest) return;
        QuestManager.Instance.SelectedQuest(quest);
        if (quest.CompleteType == QuestCompleteType.COMPLETED) quest.ReqRewardGet();
        // What it teaches cannot be done just now
        else if (GuideOf(quest) is not { } guide || guide.Start() == TutorialGuide.StartResult.CANCEL) quest.Help();
    }
}
