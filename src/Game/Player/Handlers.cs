/*
 * Rebuilds the client's state after a login by passing one message through the steps of _snapshot
 * in order. The first step clears what an earlier login left behind; the next ones take in skills,
 * territory, buffs and guild buildings; the last ones request further data, start timers and
 * notify the loader. Skills must be filed before buffs and works are told of changes, so a new
 * step has to be placed with care. TakeSkillsAnew uses the same filing of skills for a reconnect,
 * but empties the trees itself first.
 */
namespace GaleHarbour;

// The snapshot that follows each login.
public sealed partial class NrReceiveGame
{
    /// <summary>Who takes what from it, in order: works refer to research and buffs, and the login goes on after the last.</summary>
    static readonly Action<Fb.GS_ALL_OBJLIST_NFY>[] _snapshot =
    [
        _ => LeaveLastLogin(),
        TakeSkills, all => Territory.Instance.TakeSnapshot(all), TakeBuffs, TakeGuildBuildings,
        all => DelegationShop.Instance.Set([], all.TDShopRefreshDate, all.TDShopRefreshCount, false),
        _ => AskForTheRest(),
        _ => StartTimers(),
        _ => PromiseLoader.Instance.OnSnapshot(),
    ];

    void GS_ALL_OBJLIST_NFY(Fb.GS_ALL_OBJLIST_NFY all)
    {
        // The steps run one after another within this call, so an exception in one keeps the later
        // ones from running.
        foreach (var take in _snapshot) take(all);
    }

    /// <summary>
    /// These are totals that replace the present stocks, whereas the rewards of a master's level-up
    /// are added to them.
    /// </summary>
    void GS_ASSET_UPDATE_NFY(Fb.GS_ASSET_UPDATE_NFY stocks) =>
        User.Instance.assets.Set(stocks.Bread, stocks.Wood, stocks.Silver, stocks.Gold);

    static void LeaveLastLogin()
    {
        var user = User.Instance;
        (user.ForceField_Pos_X, user.ForceField_Pos_Y) = (-1, -1);
        user.SimpleClear();
        user.PackageShop.Drop();
        // Read before the territory takes this snapshot, so it speaks of an earlier one. On a
        // first login there are no queues or marches to clear, and the step ends here.
        if (!Territory.Instance.HadSnapshot) return;

        if (GameCameraController.Instance is { } camera) camera.LOCK = true;
        EventDirectionQueueManager.Instance.Clear();
        AlarmQueue.Instance.Clear();   // they were meant for another lord
        UserNoticeQueueManager.Instance.Clear();
        TutorialManager.Instance.Release();
        QuestManager.Instance.Clear();
        user.Marches.ClearWatchInfos();
        // The stage is changed to the territory although it is already the current one, so that it
        // is entered again for the new login.
        if (GameMain.IsTerritoryStage) GameMain.Instance?.ChangeStage(typeof(TerritoryStage));
    }

    static void TakeSkills(Fb.GS_ALL_OBJLIST_NFY all)
    {
        // Every skill is filed, but only research skills are also noted in checkSkillList, which
        // decides below whether the check is requested.
        foreach (var skill in all.SkillInfo)
            if (TakeSkill(skill) == ResearchSkills) User.Instance.checkSkillList[skill.SkillKind] = skill.SkillLevel;
        if (User.Instance.checkSkillList.Count > 0) User.Instance.Send_GS_CHECK_SKILL_INFO_REQ();
        RefreshSkills();
    }

    /// <summary>Points may have been given back or spent by another device while the connection was lost.</summary>
    static void TakeSkillsAnew(Fb.GS_RECONNECT_DATA_NFY now)
    {
        var user = User.Instance;
        // Filing only adds what the message contains, so a skill that was given back would survive
        // without this. All presets are emptied, not just the current one.
        foreach (var tree in user.lordSkillTree) tree.Unlearn();
        user.rsSkillTree.Unlearn();
        user.endlessSkillTree.Clear();
        foreach (var skill in now.SkillInfo) TakeSkill(skill);
        RefreshSkills();
        LordChanged();
    }

    const int ResearchSkills = 0, LordSkills = 10000, EndlessSkills = 30000;

    /// <summary>Files a skill in the tree of its group; the trees bring their buffs when they are refreshed.</summary>
    /// <returns>The group.</returns>
    static int TakeSkill(Fb.SKILL skill)
    {
        var user = User.Instance;
        // A skill without a table row gets -1, which matches no group, so it is filed nowhere. A
        // lord skill whose preset number has no tree is dropped as well.
        var group = TableCommonSkillInfo.Instance.Get(skill.SkillKind, skill.SkillLevel)?.skillGroupKind ?? -1;
        if (group == ResearchSkills) user.rsSkillTree.AddSkill(skill.SkillKind, skill.SkillLevel, false);
        else if (group == LordSkills)
            user.lordSkillTree.ElementAtOrDefault(skill.SkillPresetNum)?.AddSkill(skill.SkillKind, skill.SkillLevel, false);
        else if (group == EndlessSkills) user.endlessSkillTree.AddSkill(skill.SkillKind, skill.SkillLevel, false);
        return group;
    }

    static void RefreshSkills()
    {
        var user = User.Instance;
        // Only the tree of the current preset is refreshed; the other presets hold their skills
        // without bringing buffs.
        user.lordSkillTree.ElementAtOrDefault(user.Presets.m_CurSkillPresetNum)?.RefreshTable();
        user.rsSkillTree.RefreshTable();
        user.endlessSkillTree.RefreshTable();
    }

    static void TakeBuffs(Fb.GS_ALL_OBJLIST_NFY all)
    {
        var (user, guild, guildSkills) = (User.Instance, GuildManager.Instance, false);
        user.SupportedMasters.UpdateBuff();
        // The loop below only adds, so buffs of these two types that ended in the meantime must be
        // removed first.
        user.buffController.DeleteAllBuffsIn((int)eBUFF_CONTENTS_TYPE.BUFF_ITEM_PERIOD_CONSUMABLE);
        user.buffController.DeleteAllBuffsIn((int)eBUFF_CONTENTS_TYPE.BUFF_DEBUFF_BREAD);
        // Reads at most BuffCnt entries, even if the list is longer. Types without a case below
        // are passed over.
        foreach (var buff in all.BuffInfo.Take(all.BuffCnt))
        {
            switch ((eBUFF_CONTENTS_TYPE)buff.Type)
            {
                case eBUFF_CONTENTS_TYPE.BUFF_ITEM_PERIOD_CONSUMABLE or eBUFF_CONTENTS_TYPE.BUFF_SUBSCRIBER:
                    Inventory.Instance.SetItemActiveBuffData(buff.Kind, buff.BuffLevel);
                    break;
                case eBUFF_CONTENTS_TYPE.BUFF_TREASURE_SKILL_ACTIVE: ActiveSkillManager.Instance.AddBuff(buff.Kind, buff.BuffLevel); break;
                case eBUFF_CONTENTS_TYPE.BUFF_GUILD_SKILL_ACTIVE:
                    guild.AddActiveSkillBuff(buff.Kind, buff.BuffLevel);
                    guild.UpdateActiveSkillState(buff.Kind, buff.BuffLevel, buff.StartTime, buff.ExpirationTime, 0);
                    guildSkills = true;
                    break;
                case eBUFF_CONTENTS_TYPE.BUFF_DEBUFF_BREAD:
                    // The buff's Kind serves as the element id here, just as the uid does for
                    // operator buffs. If the controller has no table for the type, nothing is
                    // added.
                    user.buffController.GetTable(buff.Type)?.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnitsByID(user.UID,
                        (int)eBUFF_OWNERTYPE.USER, buff.BuffLevel, [(uint)buff.Kind]));
                    break;
            }
        }
        // Runs once after the last guild skill was added, and not at all if there was none.
        if (guildSkills) guild.RefreshActiveSkillBuffs();
        // Comes last because works refer to the buffs that were just set.
        RunningWorks.PushWorksUpdated();
    }

    static void TakeGuildBuildings(Fb.GS_ALL_OBJLIST_NFY all)
    {
        // As with the buffs, the count in the message limits how many entries are read.
        foreach (var build in all.GuildBuildInfo.Take(all.GuildBuildCnt)) GuildManager.Instance.AddBuildInfo(build);
        GuildPresent.Instance.Clear();
        GuildPresent.Instance.TotalCount = 0;
        User.Instance.Baggage_2ND_RewardTime = all.Baggage2NDRewardTime;
    }

    /// <summary>What the snapshot leaves out.</summary>
    static void AskForTheRest()
    {
        SendBytes<Fb.GS_WAREHOUSE_ITEM_GET_REQ>();
        User.Instance.SendGS_OPTION_GET_REQ();
        User.Instance.SendGS_USER_CUSTOMIZED_SHOP_TIME_GET_REQ();
        HttpRequest.RequestPopupStore();
        User.Instance.PackageShop.SetFree(null);   // it is offered anew
    }

    static void StartTimers()
    {
        // Switched on before the test for GameMain, so it is active even when the timers below
        // cannot start.
        CAutoRelogin.Instance.SetActive(true);
        if (GameMain.Instance is not { } main) return;
        // This step runs with every snapshot, so the two repeating checks are stopped before they
        // start, lest those of an earlier login run on beside them.
        main.StopMonthlyBonusList();
        main.StartMonthlyBonusList(1);
        main.StopNewMailCountNoti();
        main.StartNewMailCountNoti();
        main.StartSpecialWeatherFx();
    }
}
