/*
 * Applies the server's messages about active skills, masters and operator buffs to the client's
 * state, then shows the player the outcome. The handlers keep nothing themselves: what they change
 * lives in shared singletons such as ActiveSkillManager, User and the territory. Answers to a
 * fired skill pass through Fired, which checks the result, stores the skill and its buff, and
 * tells the handler whether to go on to its own effect. Masters are written one by one into a
 * container, and UpdateBuff follows where a whole list was taken in.
 */
namespace GaleHarbour;

// Skills that the player fires by hand, masters, and buffs that operators give.
public sealed partial class NrReceiveGame
{
    static ActiveSkillManager Powers => ActiveSkillManager.Instance;

    static void TakePower(Fb.ACTIVE_SKILL_BASE skill) =>
        Powers.Update(skill.Kind, skill.Level, skill.StartTime, skill.ExpireTime, skill.CooldownTime);

    void GS_ACTIVE_SKILL_SET_NFY(Fb.GS_ACTIVE_SKILL_SET_NFY nfy)
    {
        // Updates level and times only; the buff is left alone, unlike in the GET notice below.
        if (nfy.Skill is { } skill) TakePower(skill);
    }

    void GS_ACTIVE_SKILL_GET_NFY(Fb.GS_ACTIVE_SKILL_GET_NFY nfy)
    {
        foreach (var skill in nfy.Skills)
        {
            TakePower(skill);
            // A buff needs both a level above 0 and time left. Level 3 with its ExpireTime already
            // past therefore goes to RemoveBuff, which clears a buff that was still standing.
            if (skill.Level > 0 && ServerClock.Left(skill.ExpireTime) > 0) Powers.AddBuff(skill.Kind, skill.Level);
            else Powers.RemoveBuff(skill.Kind);
        }
    }

    /// <summary>A skill was fired; false when the server refused.</summary>
    static bool Fired(Table ack, int result, Fb.ACTIVE_SKILL_BASE? skill)
    {
        // An accepted answer without a skill also gives false, and nothing is stored or played.
        // Callers may therefore use SkillBase without a null check once this method has returned
        // true.
        if (Refused(ack, result) || skill == null) return false;
        PublicSoundMethod.PlaySkillSound(PublicSoundMethod.SKILL_CONDITION.START);
        PublicUIMethod.SetPopUpAlarmMsg(Text("TREASURE_SKILL_USE"));
        TakePower(skill);
        Powers.AddBuff(skill.Kind, skill.Level);
        return true;
    }

    void GS_SKILL_COMMAND_OF_MASTER_USE_ACK(Fb.GS_SKILL_COMMAND_OF_MASTER_USE_ACK ack)
    {
        if (Fired(ack, ack.Result, ack.SkillBase)) Powers.PlayCommandOfYearEffect(ack.WorkID);
    }

    void GS_SKILL_BUMPER_YEAR_USE_ACK(Fb.GS_SKILL_BUMPER_YEAR_USE_ACK ack)
    {
        const int DepotsFull = -20;
        // Tested before Fired, so that full depots get their own dialog and never reach the
        // general refusal.
        if (ack.Result == DepotsFull)
        {
            PublicSoundMethod.PlayClickFail();
            MessageBoxDlg.Open_ResourceCapacityLimit();
            return;
        }
        if (!Fired(ack, ack.Result, ack.SkillBase)) return;
        TakeStocks(ack.TotalAsset);
        List<long> buildings = [];
        foreach (var id in ack.BuildID) buildings.Add(id);
        // The harvest effect gets the skill's start time from the answer, not the time at which
        // the answer arrived.
        Powers.ShowAllHarvestEffect(buildings, ack.SkillBase!.StartTime);
    }

    void GS_SKILL_SAIL_BACK_USE_ACK(Fb.GS_SKILL_SAIL_BACK_USE_ACK ack)
    {
        if (Fired(ack, ack.Result, ack.SkillBase)) Powers.ShowShipAccelEffect();
    }

    void GS_SKILL_FLEET_TACTICS_USE_ACK(Fb.GS_SKILL_FLEET_TACTICS_USE_ACK ack)
    {
        if (Fired(ack, ack.Result, ack.SkillBase)) Powers.ShowAttackUpEffect();
    }

    void GS_SKILL_SURVIVAL_STRATEGY_USE_ACK(Fb.GS_SKILL_SURVIVAL_STRATEGY_USE_ACK ack)
    {
        if (Fired(ack, ack.Result, ack.SkillBase)) Powers.ShowSurvivalStrategyEffect();
    }

    void GS_WORK_ACTIVE_SKILL_COMPLETE_ACK(Fb.GS_WORK_ACTIVE_SKILL_COMPLETE_ACK ack)
    {
        // With any other result the buff stays and the player is told nothing.
        if (ack.Result == 0) Powers.RemoveBuff(ack.SkillKind);
    }

    // ---- masters

    static MasterContainer MyMasters => User.Instance.MasterContainer;
    /// <summary>
    /// The name is read from the row of level 1, whatever level the master has.
    /// </summary>
    static string MasterName(int kind) => Text(TableMasterInfo.Instance.Get(kind, 1)?.MasterName ?? "");

    void GS_MASTER_LIST_GET_ACK(Fb.GS_MASTER_LIST_GET_ACK ack)
    {
        foreach (var master in ack.Masters)
            MyMasters.UpdateMaster(master.Kind, master.Level, master.Exp, false);
        // Called once after the loop, when all listed masters have their new levels.
        MyMasters.UpdateBuff();
    }

    void GS_MASTER_EXP_UP_ACK(Fb.GS_MASTER_EXP_UP_ACK ack)
    {
        // Written before CheckLevelUp is asked about the same master.
        MyMasters.UpdateMaster(ack.MasterKind, ack.LevelCur, ack.ExpCur, false);
        if (!MyMasters.CheckLevelUp(ack.MasterKind)) ObtentionDlg.PresentCrafted();   // otherwise the master's rise comes first
        if (ack.ConKind > 0)
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("MASTER_GET_EXP"), MasterName(ack.MasterKind), $"{ack.ExpAdd:N0}"));
    }

    void GS_MASTER_LEVEL_UP_ACK(Fb.GS_MASTER_LEVEL_UP_ACK ack)
    {
        if (ack.Result != 0) return;
        // These are the items that change the bag; entries without a kind are skipped.
        foreach (var item in ack.RewardCur?.Items ?? default)
            if (item.ItemKind > 0) Bag.SetItemNum(ItemTrace.MasterTaught, item.ItemKind, item.ItemNum);
        // The experience is read back from the container and written again unchanged, since only
        // the level comes from the answer here.
        MyMasters.UpdateMaster(ack.MasterKind, ack.MasterLevelCur, MyMasters.GetMasterExp(ack.MasterKind), true);
        // UnitCount is an increase, not a total: 200 troops at home and 50 in the answer make 250.
        // A kind not yet present starts from 0, and taking in the same answer twice would add
        // twice.
        foreach (var troops in ack.AddUnits)
            Territory.Instance.SetUnitData(troops.UnitKind, (Territory.Instance.GetUnitData(troops.UnitKind)?.i32Cnt
                ?? 0) + troops.UnitCount);
        if (ack.AddAsset is { } more) User.Instance.assets.Add(more.Bread, more.Wood, more.Silver, more.Gold);
        List<QuestReward> gains = [];
        // TotalItems only feeds the ceremony; the bag is not touched from this list.
        foreach (var item in ack.TotalItems)
            if (item is { ItemKind: > 0 }) gains.Add(new(item.ItemKind, (int)item.ItemNum));
        EventDirectionQueueManager.Instance.Add(new MasterLevelUpDirection(ack.MasterKind, gains));
    }

    /// <summary>A member of the guild lends the help of masters, to the player or in the player's name.</summary>
    void GS_MASTER_BUFF_GIVE_ACK(Fb.GS_MASTER_BUFF_GIVE_ACK ack)
    {
        var user = User.Instance;
        // UserID is the one who receives help and UserIDSupporter the one who gives it. A message
        // in which the player is neither changes nothing.
        if (ack.UserID == user.UID)
        {
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("MASTER_MSG_BUFF_RECEIVE"), ack.LordNameSupporter), true);
            // Lent masters go into a container of their own, with experience 0 and a start and end
            // time, so the player's own masters keep their levels.
            foreach (var lent in ack.MasterBuffs)
                user.SupportedMasters.UpdateMaster(lent.Kind, lent.Level, 0, false, lent.StartGameTime, lent.ExpireGameTime);
            user.SupportedMasters.UpdateBuff();
        }
        else if (ack.UserIDSupporter == user.UID)
        {
            // The helped member's entry stays with a count of 0; the next GS_GUILD_MASTERBUFF_NFY
            // replaces the whole map.
            user.guildMasterBuffData[ack.UserID] = 0;
            GuildChanged();
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("MASTER_BUFF_SUPPORT_GAIN_EXPERIENCE"), ack.MasterBuffs.Count));
        }
    }

    void GS_GUILD_MASTERBUFF_NFY(Fb.GS_GUILD_MASTERBUFF_NFY nfy)
    {
        var waiting = User.Instance.guildMasterBuffData;
        // The notice is a full list, so members it leaves out must disappear.
        waiting.Clear();
        foreach (var member in nfy.BuffData)
            waiting[member.GuildUserUID] = member.SurportCnt;
        GuildChanged();
    }

    /// <summary>The player has lent his masters to several allies at once.</summary>
    void GS_MASTER_BUFF_ALL_GIVE_ACK(Fb.GS_MASTER_BUFF_ALL_GIVE_ACK ack)
    {
        var helped = 0;
        foreach (var ally in ack.UserID)
        {
            // Ids of 0 or below are neither stored nor counted: 12, 0 and 15 give a message that
            // speaks of 2.
            if (ally <= 0) continue;
            User.Instance.guildMasterBuffData[ally] = 0;
            helped++;
        }
        GuildChanged();
        PublicUIMethod.SetPopUpAlarmMsg(Text("POPUP_MASTER_BUFF_SUPPORT_ALL_SUBTITLE_2", helped));
    }

    // ---- buffs for gold, and from operators

    void GS_CITY_BUFF_USE_GOLD_ACK(Fb.GS_CITY_BUFF_USE_GOLD_ACK ack)
    {
        // Both results end in the warning about gold, and are logged here because they return
        // before Refused.
        if (ack.Result is R_FAIL_NOTFOUND_BUFF or R_FAIL_NO_GOLD)
        {
            LogRefusal(ack, ack.Result);
            PublicUIMethod.WarningEnoughGold();
            return;
        }
        // Past this line the result is good and the item has a table row; otherwise the handler
        // ends before the bag changes.
        if (Refused(ack, ack.Result) || TableItemInfo.Instance.Get(ack.ItemKind) is not { } item) return;
        PopUpAlarmDlg.Tell(string.Format(Text("CITY_BUFF_USE_ITEM"), Text(item.itemName)), item.itemIcon, UICom_AlarmInfo.ALARM_TYPE.ICON,
            item.atlasName);
        if (item.itemType != (int)eITEM_TYPE.ITEM_TYPE_BUFF) return;
        // The replaced buff goes before the new one is set. In the other order, a replaced buff of
        // the same kind would take the new one with it.
        if (ack.DisuseBuffItemKind > 0) Bag.DeleteItemActiveBuffData(ack.DisuseBuffItemKind);
        Bag.SetItemActiveBuffData(ack.ItemKind, item.EffectLevel);
        PublicSoundMethod.PlayUseItemSound(ack.ItemKind, item.itemType, true);
    }

    /// <summary>
    /// Operator buffs share this contents type with the bread debuff, so only the uid tells them
    /// apart. TakeBuffs empties the whole type at login, and with it both sorts.
    /// </summary>
    const int OperatorBuffs = (int)eBUFF_CONTENTS_TYPE.BUFF_DEBUFF_BREAD;

    /// <summary>Hunger comes this way too; nobody needs to read of that.</summary>
    static void TellBuff(int uid, string text)
    {
        if (uid != TableConstData.Instance.CONST_SYSTEMBUFF_MEALPLACE) PublicUIMethod.AddPopUpAlarmMsg(text);
    }

    void GS_CHEATBUFF_SET_NFY(Fb.GS_CHEATBUFF_SET_NFY nfy)
    {
        // Dropping uids below 1 also keeps the casts to uint from wrapping a negative number into
        // a huge one.
        if (nfy.Uid < 1) return;
        var buffs = User.Instance.buffController;
        buffs.DeleteBuff(OperatorBuffs, (uint)nfy.Uid);   // it may be told again
        buffs.AddBuffs(OperatorBuffs,
            TableBuffElemInfo.Instance.MakeBuffUnitsByID(buffs.ownerID, buffs.ownerType, nfy.Level, [(uint)nfy.Uid]));
        TellBuff(nfy.Uid, $"CheatBuff SET {nfy.Uid} | LV.{nfy.Level}");
    }

    void GS_CHEATBUFF_REMOVE_NFY(Fb.GS_CHEATBUFF_REMOVE_NFY nfy)
    {
        // DeleteBuff runs only for a valid uid, and the message appears only if it reports true.
        if (nfy.Uid > 0 && User.Instance.buffController.DeleteBuff(OperatorBuffs, (uint)nfy.Uid))
            TellBuff(nfy.Uid, $"CheatBuff {nfy.Uid} REMOVED.");
    }

    void GS_CHEATBUFF_LIST_NFY(Fb.GS_CHEATBUFF_LIST_NFY nfy)
    {
        List<int> uids = [];
        // Uids 7 and 9 are shown as "7 9", with "Total 2 count." on the next line.
        foreach (var id in nfy.Buffuids) uids.Add(id);
        PublicUIMethod.SetMessageBox("Cheat Buff List", $"{string.Join(' ', uids)}\nTotal {uids.Count} count.", "OK");
    }
}
