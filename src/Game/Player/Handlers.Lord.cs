namespace GaleHarbour;

// The lord: name, level, battle power, stamina, and the skills that points and research bring.
public sealed partial class NrReceiveGame
{
    static Lord MyLord => User.Instance.LORD;
    static LordSkillTree? SkillsOf(int preset) => User.Instance.lordSkillTree.ElementAtOrDefault(preset);

    static void LordChanged() =>
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.UserLordInfoUpdated, (long)eGameEvent.LordInfo_All);

    void GS_LORD_BASE_SET_ACK(Fb.GS_LORD_BASE_SET_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            if (ack.Result is LordNameResult.Taken or LordNameResult.Forbidden)
                Box(Text(ack.Result == LordNameResult.Taken ? "ERROR_LORD_DUPLICATION_CHECK_NAME" : "UI_LORD_NAME_FORMAT_DESC"));
            else PublicUIMethod.SetPopUpAlarmMsg(Text("UI_LORD_NAME_FORMAT_DESC"));
            return;
        }
        var name = ack.Name;
        if (GuildManager.Instance.GetGuild()?.GetMemberInfoFromPersonID(ack.UserID) is { } member)
            (member.m_iFaceCharKind, member.m_strCharName) = (ack.ImageID, name);
        if (ack.UserID != User.Instance.UID) return;

        if (User.Instance.isReadTuto_Intro == User.IntroStatus.PORTRAIT)   // the first name costs nothing
        {
            if (MyLord.GetName() != name) PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_LORD_NAME_CHANGE_SUCCESS_MESSAGE"), name));
            Bag.SetItemNum(ItemTrace.LordChanged, ack.UseItemKind, ack.UseCount);
            User.Instance.assets.Set(eAsset.Gold, ack.GoldCur);
        }
        MyLord.SetImage(ack.ImageID);
        Rename(name);
        if (GameMain.IsTerritoryStage) TerritoryUnit_MyLord.UpdateUnitInstance();
    }

    static void Rename(string name)
    {
        MyLord.SetName(name);
        LordChanged();
        FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(User.Instance._field_Pos_X, User.Instance._field_Pos_Y)?.Rename(name);
    }

    void GS_LORD_BATTLEPOWER_NFY(Fb.GS_LORD_BATTLEPOWER_NFY nfy)
    {
        if (nfy.BattlePower is not { } power) return;
        MyLord.SetAllBattlePower(power.BattlePower, power.ShipPower, power.StrikingPower, power.HousePower, power.LordPower,
            power.MakingPower, power.ReserchEPower);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BattlePowerUpdated, 0);
    }

    void GS_LORD_LEVELUP_ACK(Fb.GS_LORD_LEVELUP_ACK ack)
    {
        if (ack.Result != 0) return;
        PopUpBattlePowerDlg.Tell(ack.Exp - MyLord.GetExp(), PopUpBattlePowerDlg.BattlePowerType.eExp);
        if (TableItemInfo.Instance.Get(ack.UseItemKind) is { } used)
        {
            PopUpAlarmDlg.Tell(string.Format(Text("UI_ITEM_USE_SUCCESS_MESSAGE"), Text(used.itemName),
                Math.Max(1, Bag.GetItemKindNum(ack.UseItemKind) - ack.UseCount)), used.itemIcon, UICom_AlarmInfo.ALARM_TYPE.ICON,
                used.atlasName);
            Bag.SetItemNum(ItemTrace.LordRaised, ack.UseItemKind, ack.UseCount);
        }

        List<QuestReward> gains = [];
        foreach (var (kind, count) in ack.AddItemKind.Zip(ack.AddItemCount))
        {
            Bag.set_item_update_newitem(kind, Bag.GetItemKindNum(kind) + count);
            gains.Add(new(kind, count));
        }
        foreach (var unit in ack.TotalUnits) Territory.Instance.SetUnitData(unit);
        if (ack.AddAsset is { } more) User.Instance.assets.Add(more.Bread, more.Wood, more.Silver, more.Gold);
        MyLord.SetLevel(ack.Level);
        MyLord.SetExp(ack.Exp);
        LordChanged();
        if (gains.Count > 0) EventDirectionQueueManager.Instance.Add(new LordLevelUpDirection(gains));
    }

    void GS_LORD_STAMINA_UPDATE_ACK(Fb.GS_LORD_STAMINA_UPDATE_ACK ack)
    {
        if (ack.Result == 0) MyLord.SetStamina(ack.Stamina);
    }

    void GS_LORD_SACK_UPDATE_ACK(Fb.GS_LORD_SACK_UPDATE_ACK ack)
    {
        if (ack.Result == 0) MyLord.SetSack(ack.Sack);
    }

    void GS_LORD_SACK_NOTIFY_NFY(Fb.GS_LORD_SACK_NOTIFY_NFY nfy)
    {
        if (nfy.UIType == 1) PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_LORD_PLUNDER_USE_POINT_MESSAGE"), nfy.SackConsume));
    }

    void GS_LORD_PRIVACY_SET_ACK(Fb.GS_LORD_PRIVACY_SET_ACK ack) { }   // the switch has moved already

    // ---- skill points and skills

    /// <summary>What a preset has left, one number for each category.</summary>
    static void SetSkillPoints(int preset, Numbers<short> points)
    {
        for (var category = 0; category < Math.Min(TableLordSkillInfo.Categories, points.Count); category++)
            MyLord.SetSkillPoint(preset, category, points[category]);
    }

    /// <summary>The buffs follow the preset in force, whichever has changed.</summary>
    static void SkillsChanged()
    {
        SkillsOf(User.Instance.Presets.m_CurSkillPresetNum)?.RefreshTable();
        LordChanged();
    }

    void GS_LORD_SKILLPOINT_SET_ACK(Fb.GS_LORD_SKILLPOINT_SET_ACK ack)
    {
        const int SkillTutorial = 33;
        if (ack.Result != 0) return;
        foreach (var points in ack.SkillPoint)
            MyLord.SetSkillPoint(points.SkillPresetNum, points.SkillPointIdx, points.SkillPoint);
        LordChanged();
        if (TableLordInfo.Instance.Get(MyLord.GetLevel()) == null) return;
        if (MyLord.HasLearnt(User.Instance.Presets.m_CurSkillPresetNum)) TutorialManager.Instance.OnCompleteTutorial(SkillTutorial);
        else TutorialManager.Instance.OnNewTutorial(SkillTutorial);
    }

    void GS_LORD_SKILLUPGRADE_ACK(Fb.GS_LORD_SKILLUPGRADE_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        MyLord.SetSkillPoint(ack.SkillPresetNum, ack.SkillCategory, ack.SkillPoint);
        SkillsOf(ack.SkillPresetNum)?.AddSkill(ack.SkillKind, ack.SkillLevel);
        SkillsChanged();
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_LORD_SKILL_UPGRADE_MESSAGE"));
    }

    void GS_LORDSKILL_INIT_GOLD_ACK(Fb.GS_LORDSKILL_INIT_GOLD_ACK ack)
    {
        if (ack.Result is R_FAIL_NOTFOUND_BUFF or R_FAIL_NO_GOLD)
        {
            LogRefusal(ack, ack.Result);
            PublicUIMethod.WarningEnoughGold();
            return;
        }
        if (Refused(ack, ack.Result)) return;
        AudioManager.Instance.PlayUI(null, "event_gambling_dice_4", AudioManager.ePlayType.OVERLAP);
        User.Instance.assets.Set(eAsset.Gold, ack.CurUserGold);
        foreach (var kind in ack.SkillKind) SkillsOf(ack.SkillPresetNum)?.AddSkill(kind, 0);
        SetSkillPoints(ack.SkillPresetNum, ack.SkillPoint);
        SkillsChanged();
        PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_ABILITYINFO_CONFRIM_RESET_COMPLET"),
            PublicMethod.GetLordSkillPresetString(ack.SkillPresetNum)));
    }

    void GS_GM_LORDSKILL_INIT_ACK(Fb.GS_GM_LORDSKILL_INIT_ACK ack)
    {
        if (ack.Result != 0) return;
        foreach (var tree in User.Instance.lordSkillTree) tree.Clear();
        SetSkillPoints(ack.SkillPresetNum, ack.SkillPoint);
        LordChanged();
    }

    // ---- presets of skills

    static void SetSkillPreset(int max, int current, long coolTime)
    {
        User.Instance.Presets.MaxSkillPresetCount = (byte)max;
        User.Instance.Presets.m_CurSkillPresetNum = (byte)current;
        User.Instance.Presets.m_nSkillPresetCoolTime = coolTime;
    }

    void GS_LORD_SKILL_PRESET_INFO_GET_NFY(Fb.GS_LORD_SKILL_PRESET_INFO_GET_NFY nfy)
    {
        if (nfy.Result != 0) return;
        SetSkillPreset(nfy.MaxPresetCount, nfy.CurPresetNum, nfy.SkillPresetCoolTime);
        SkillsChanged();
    }

    void GS_LORD_SKILL_PRESET_INFO_INIT_NFY(Fb.GS_LORD_SKILL_PRESET_INFO_INIT_NFY nfy)
    {
        if (nfy.Result != 0) return;
        SetSkillPreset(nfy.MaxPresetCount, nfy.CurPresetNum, nfy.SkillPresetCoolTime);
        for (var preset = 1; preset < LORD_SKILL_PRESET_MAX; preset++) SetSkillPoints(preset, nfy.SkillPoint);
        LordChanged();
    }

    void GS_LORD_SKILL_PRESET_NUM_SET_ACK(Fb.GS_LORD_SKILL_PRESET_NUM_SET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        SetSkillPreset(User.Instance.Presets.MaxSkillPresetCount, ack.PresetNum, ack.SkillPresetCoolTime);
        SkillsChanged();
        EventDirectionQueueManager.Instance.Add(new PopUpSetBuffDlgDirection(
            string.Format(Text("NOTICE_CAPTAIN_NATURE_CHANGE_COMPLETE"), PublicMethod.GetLordSkillPresetString(ack.PresetNum)),
            Text("NOTICE_CAPTAIN_NATURE_CHANGE")));
    }

    /// <summary>An item has opened one more preset.</summary>
    void GS_LORD_SKILL_PRESET_COUNT_SET_ACK(Fb.GS_LORD_SKILL_PRESET_COUNT_SET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        Bag.SetItemNum(ItemTrace.SkillPresetBought, ack.ItemKind, ack.ItemCount);
        User.Instance.Presets.MaxSkillPresetCount = ack.MaxPresetCount;
        if (TableEndlessItemInfo.Instance.Get(ack.ItemKind) is { } row)
            EventDirectionQueueManager.Instance.Add(new EndlessBuffDirection(Text(row.Title), Text(row.Content),
                Text("UI_ENDLESS_BUFF_EFFECT_ETERNALLY"), TableItemInfo.Instance.Get(ack.ItemKind)));
        LordChanged();
    }

    // ---- research

    void GS_LORD_ROYALSOCIETY_SET_ACK(Fb.GS_LORD_ROYALSOCIETY_SET_ACK ack)
    {
        if (ack.Result != 0) return;
        var research = User.Instance.rsSkillTree;
        if (research.AddSkill(ack.SkillKind, ack.SkillLevel) is { } node)
        {
            node.WorkID = 0;
            PublicUIMethod.AddPopUpAlarmMsg(Text("PUSH_MESSAGE_RESEARCH_COMPLETE"));
        }
        research.RefreshTable();
        Territory.PushBuildingUpdated(KIND_BUILD_ROYALSOCIETY);
    }

    void GS_GM_ROYALSOCIETY_SKILL_INIT_ACK(Fb.GS_GM_ROYALSOCIETY_SKILL_INIT_ACK ack)
    {
        if (ack.Result != 0) return;
        User.Instance.rsSkillTree.Clear();
        Territory.PushBuildingUpdated(KIND_BUILD_ROYALSOCIETY);
    }

    void GS_GM_HONORPOINT_SET_ACK(Fb.GS_GM_HONORPOINT_SET_ACK ack)
    {
        if (ack.Result != 0) return;
        PopUpBattlePowerDlg.Tell(ack.HonorCur - User.Instance.assets.honor, PopUpBattlePowerDlg.BattlePowerType.eHonorPoint);
        User.Instance.assets.Set(eAsset.Honor, ack.HonorCur);
    }
}
