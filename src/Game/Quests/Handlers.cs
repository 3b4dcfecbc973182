namespace GaleHarbour;

// Quests: lists, progress, rewards.
public sealed partial class NrReceiveGame
{
    static QuestManager Quests => QuestManager.Instance;

    /// <summary>A reward that was not paid; true when there is nothing to take over.</summary>
    static bool NotPaid(Table message, int result)
    {
        if (result == 0) return false;
        if (result is >= R_FAIL_MAX_BREAD and <= R_FAIL_MAX_SILVER)
        {
            LogRefusal(message, result);
            MessageBoxDlg.Open_ResourceCapacityLimit();
        }
        else Refused(message, result);
        return true;
    }

    static void SoundReward() => AudioManager.Instance.PlayUI(null, "SFX_C_QuestReward", AudioManager.ePlayType.FORCE);

    static void TakeStocks(Fb.ASSET? total, long? honor = null)
    {
        if (total != null) User.Instance.assets.Set(total.Bread, total.Wood, total.Silver, total.Gold, honor);
    }

    /// <summary>Counts that came as totals; answers what was gained.</summary>
    static List<QuestReward> TakeItems(ItemTrace trace, IEnumerable<Fb.ITEM> totals)
    {
        List<QuestReward> gains = [];
        foreach (var item in totals)
        {
            gains.Add(new(item.ItemKind, (int)Math.Clamp(item.ItemNum - Bag.GetItemKindNum(item.ItemKind), 0, int.MaxValue)));
            Bag.SetItemNum(trace, item.ItemKind, item.ItemNum);
        }
        return gains;
    }

    static List<QuestReward> StockGains(Fb.ASSET? total)
    {
        if (total == null) return [];
        var user = User.Instance;
        return ((QuestReward[])[new((int)eRESOURCE_TYPE.eBREAD, (int)(total.Bread - user.Bread)),
            new((int)eRESOURCE_TYPE.eWOOD, (int)(total.Wood - user.Wood)),
            new((int)eRESOURCE_TYPE.eSILVERMINE, (int)(total.Silver - user.Silver)),
            new((int)eRESOURCE_TYPE.eGOLDMINE, (int)(total.Gold - user.Gold))]).Where(gain => gain.Quantity > 0).ToList();
    }

    // ---- the player's own

    void GS_QUEST_LIST_NFY(Fb.GS_QUEST_LIST_NFY nfy)
    {
        Quests.InitQuestList();
        for (var i = 0; i < nfy.Quests.Count; i++) Quests.AddQuest(nfy.Quests[i], i == nfy.Quests.Count - 1);
    }

    /// <summary>What was counted while the connection was lost.</summary>
    static void TakeReconnectQuests(Fb.GS_RECONNECT_DATA_NFY now)
    {
        for (var i = 0; i < now.Quests.Count; i++) Quests.AddQuest(now.Quests[i], i == now.Quests.Count - 1);
        foreach (var quest in now.DailyQuests) Quests.UpdateDailyQuest(quest.QuestKind, quest.TotalValue, quest.RewardLevel);
        foreach (var quest in now.ChallengeQuests) Quests.UpdateChallengeQuest(quest.QuestKind, quest.TotalValue, quest.RewardLevel);
        foreach (var quest in now.GuildQuests) Quests.AddGuildQuest(quest);
    }

    void GS_QUEST_SET_NFY(Fb.GS_QUEST_SET_NFY nfy)
    {
        for (var i = 0; i < nfy.QuestKinds.Count; i++) Quests.AddQuest(nfy.QuestKinds[i], i == nfy.QuestKinds.Count - 1);
    }

    void GS_QUEST_INCREASECOUNT_NFY(Fb.GS_QUEST_INCREASECOUNT_NFY nfy)
    {
        if (nfy.Result != 0) return;
        var wasDone = Quests.NormalQuestList.Get(QuestCompleteType.COMPLETED, nfy.QuestKind) != null;
        Quests.UpdateQuest(nfy.QuestKind, nfy.ConditionKind, nfy.ConditioniValue, nfy.TotalValue, false);
        if (!wasDone && Quests.NormalQuestList.Get(QuestCompleteType.COMPLETED, nfy.QuestKind) != null)
        {
            TutorialManager.Instance.OnQuestComplete(nfy.QuestKind);
            TerritoryController.Instance?.UpdateBuldingEffect();
        }
    }

    void GS_QUEST_REWARD_SET_NFY(Fb.GS_QUEST_REWARD_SET_NFY nfy)
    {
        if (NotPaid(nfy, nfy.Result)) return;
        var items = TakeItems(ItemTrace.QuestReward, nfy.Rewards);
        List<QuestReward> gains = [.. StockGains(nfy.AsestTotal), .. items];
        if (TableQuestInfo.Instance.Get(nfy.QuestKind) is { ValidSwitch: FirstKillDirection.Quests } first)
        {
            TakeStocks(nfy.AsestTotal);
            EventDirectionQueueManager.Instance.Add(new FirstKillDirection(first));
            return;
        }
        Quests.AckQuestRewarded(nfy.QuestKind);
        TakeStocks(nfy.AsestTotal);
        if (UIFormManager.Instance.isShow<TansyDlg>()) TellGains(items);   // what goes into the purse is seen above the board
        else ShowGains(gains, TableQuestInfo.Instance.Get(nfy.QuestKind) is { } quest ? Text(quest.Subject) : null);
        SoundReward();
    }

    static void ShowGains(List<QuestReward> gains, string? title = null)
    {
        if (gains.Count > 0)
            PublicUIMethod.ShowGetItemPackageDlg([.. gains.Select(gain => gain.Kind)], [.. gains.Select(gain => gain.Quantity)], 0,
                eOPEN_PACKAGE_EFFECT_TYPE.NORMAL, title);
    }

    /// <summary>The same in passing.</summary>
    static void TellGains(List<QuestReward> gains)
    {
        if (gains.Count > 0 && TableItemInfo.Instance.Get(gains[^1].Kind) is { } item)
            PopUpAlarmDlg.Tell(string.Join("  ", gains.Select(gain => $"{Name(gain.Kind)} : +{gain.Quantity:N0}")), item.itemIcon,
                UICom_AlarmInfo.ALARM_TYPE.ICON, item.atlasName);
    }

    // ---- of the guild

    void GS_QUEST_GUILD_LIST_NFY(Fb.GS_QUEST_GUILD_LIST_NFY nfy)
    {
        Quests.GuildQuestList.Clear();
        foreach (var quest in nfy.Quests) Quests.AddGuildQuest(quest);
    }

    void GS_QUEST_GUILD_SET_NFY(Fb.GS_QUEST_GUILD_SET_NFY nfy)
    {
        foreach (var kind in nfy.QuestKinds) Quests.AddGuildQuest(kind);
    }

    void GS_QUEST_GUILD_INCREASECOUNT_NFY(Fb.GS_QUEST_GUILD_INCREASECOUNT_NFY nfy)
    {
        if (nfy.Result == 0) Quests.UpdateGuildQuest(nfy.QuestKind, nfy.ConditionKind, nfy.ConditioniValue, nfy.TotalValue, false);
    }

    void GS_QUEST_GUILD_REWARD_SET_NFY(Fb.GS_QUEST_GUILD_REWARD_SET_NFY nfy)
    {
        if (NotPaid(nfy, nfy.Result)) return;
        Quests.AckGuildQuestRewarded(nfy.QuestKind);
        TellGains(TakeItems(ItemTrace.GuildQuestReward, nfy.Rewards));
        TakeStocks(nfy.AsestTotal);
        SoundReward();
    }

    // ---- of the day

    void GS_QUEST_DAILY_LIST_NFY(Fb.GS_QUEST_DAILY_LIST_NFY nfy)
    {
        var points = User.Instance.DPoint;
        Quests.InitDailyQuestList(nfy.CastleLevel);
        points.Release();
        Quests.DailyQuestList.Refresh(nfy.MaxLevel switch { 1 => 9, 2 => 19, _ => 29 });   // a castle level that opens as many steps
        foreach (var quest in nfy.Quests)
            Quests.UpdateDailyQuest(quest.QuestKind, quest.TotalValue, quest.RewardLevel);
        points.UpdateDailytPoint(nfy.DailyPoint);
        foreach (var level in nfy.PointRewardLevel) points.AddRewardLevel(level, nfy.Time);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.QuestsUpdated, 0);   // also when the new day's list is empty
    }

    void GS_QUEST_DAILY_INCREASECOUNT_NFY(Fb.GS_QUEST_DAILY_INCREASECOUNT_NFY nfy) =>
        Quests.UpdateDailyQuest(nfy.QuestKind, nfy.TotalValue, nfy.RewardLevel);
    void GS_QUEST_DAILY_VALUE_SET_NFY(Fb.GS_QUEST_DAILY_VALUE_SET_NFY nfy) =>
        Quests.UpdateDailyQuest(nfy.QuestKind, nfy.Value, nfy.RewardLevel);

    void GS_QUEST_DAILY_REWARD_SET_NFY(Fb.GS_QUEST_DAILY_REWARD_SET_NFY nfy)
    {
        if (NotPaid(nfy, nfy.Result)) return;
        var user = User.Instance;
        Quests.StepRewarded(Quests.DailyQuestList, nfy.QuestKind, nfy.RewardLevel);
        user.DPoint.UpdateDailytPoint(nfy.DailyPointTotal);
        TakeStocks(nfy.AssetTotal, nfy.UserHonorPoint);
        TellGains(TakeItems(ItemTrace.DailyQuestReward, nfy.ItemTotal));
        if (user.HasGuild() && GuildManager.Instance.GetGuild() is { } guild)
        {
            guild.SetGuildHonor(nfy.GuildHonor);
            if (guild.GetMemberInfoFromPersonID(user.UID) is { } me) me.m_i64Contribution = nfy.MemberContribution;
            else NDebug.LogError($"GS_QUEST_DAILY_REWARD_SET_NFY user[{user.UID}]'s guild[{user.GUILDID}] is not null, but member is null");
        }
        SoundReward();
    }

    void GS_DAILY_POINT_REWARD_GET_ACK(Fb.GS_DAILY_POINT_REWARD_GET_ACK ack)
    {
        if (NotPaid(ack, ack.Result)) return;
        User.Instance.DPoint.Rewarded(ack.RewardLevel, ack.UTCTime);
        var gains = StockGains(ack.AssetTotal);
        TakeStocks(ack.AssetTotal);
        void Take(ItemTrace trace, Fb.ITEM item)
        {
            Bag.AddItemNum(trace, item.ItemKind, item.ItemNum);
            gains.Add(new(item.ItemKind, (int)item.ItemNum));
        }
        foreach (var add in ack.ItemAdd) Take(ItemTrace.DailyPointAdded, add);
        foreach (var reward in ack.CompleteReward) Take(ItemTrace.DailyPointReward, reward);
        ShowGains(gains);
        SoundReward();
    }

    // ---- feats

    void GS_QUEST_CHALLENGE_LIST_NFY(Fb.GS_QUEST_CHALLENGE_LIST_NFY nfy)
    {
        Quests.InitChallengeQuestList();
        foreach (var quest in nfy.Quests)
            Quests.UpdateChallengeQuest(quest.QuestKind, quest.TotalValue, quest.RewardLevel);
    }

    void GS_QUEST_CHALLENGE_INCREASECOUNT_NFY(Fb.GS_QUEST_CHALLENGE_INCREASECOUNT_NFY nfy) =>
        Quests.UpdateChallengeQuest(nfy.QuestKind, nfy.ValueTotal, nfy.RewardLevel);
    void GS_QUEST_CHALLENGE_VALUE_SET_NFY(Fb.GS_QUEST_CHALLENGE_VALUE_SET_NFY nfy) =>
        Quests.UpdateChallengeQuest(nfy.QuestKind, nfy.Value, nfy.RewardLevel);

    void GS_QUEST_CHALLENGE_REWARD_GET_ACK(Fb.GS_QUEST_CHALLENGE_REWARD_GET_ACK ack)
    {
        if (NotPaid(ack, ack.Result)) return;   // an answer without totals would empty the purse
        Quests.StepRewarded(Quests.ChallengeQuestList, ack.QuestKind, ack.RewardLevel);
        User.Instance.Fame = ack.FameTotal;
        User.Instance.assets.Set(eAsset.Gold, ack.GoldTotal);
        SoundReward();
    }

    // ---- the adviser's talks

    void GS_QUEST_STORY_GET_NFY(Fb.GS_QUEST_STORY_GET_NFY nfy)
    {
        Quests.RewardList.Init(Territory.Instance.GetCastleLevel());
        Quests.RewardList.Update([nfy.Item1, nfy.Item2, nfy.Item3, nfy.Item4, nfy.Item5, nfy.Item6]);
    }

    void GS_QUEST_STORY_SET_NFY(Fb.GS_QUEST_STORY_SET_NFY nfy)
    {
        if (NotPaid(nfy, nfy.Result)) return;
        Quests.RewardList.Update([nfy.Item1, nfy.Item2, nfy.Item3, nfy.Item4, nfy.Item5, nfy.Item6]);
        var gains = nfy.Item is { ItemKind: > 0 } ? TakeItems(ItemTrace.StoryQuestReward, [nfy.Item]) : StockGains(nfy.AssetTotal);
        if (nfy.Item is not { ItemKind: > 0 }) TakeStocks(nfy.AssetTotal);   // beside an item the totals say nothing
        TellGains(gains);
    }

    void GS_QUEST_STORY_REWARD_GET_ACK(Fb.GS_QUEST_STORY_REWARD_GET_ACK ack)
    {
        if (!Refused(ack, ack.Result)) SoundReward();
    }
}
