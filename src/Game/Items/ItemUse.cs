using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What the use button of the bag does. The server decides; here the player is asked and told what can be known before.</summary>
public static class ItemUse
{
    static string Name(int kind) => Text(TableItemInfo.Instance.Get(kind)?.itemName ?? "");
    static void Toast(string key) => PublicUIMethod.SetPopUpAlarmMsg(Text(key));

    static readonly Dictionary<eTICKET_TYPE, Action<NrItemDataInfo, long>> _tickets = new()
    {
        [eTICKET_TYPE.TICKET_LORD_PORTRAIT] = (_, _) => UIFormManager.Instance.OpenUIForm<LordPortraitDlg>(),
        [eTICKET_TYPE.TICKET_LORD_NAME] = (_, _) => UIFormManager.Instance.OpenUIForm<LordReNameDlg>(),
        [eTICKET_TYPE.TICKET_TERRITORY_RANDOM_MOVE] = (item, _) => Drift(item),
        [eTICKET_TYPE.TICKET_TERRITORY_SPECIFIC_MOVE] = (_,
            _) => Toast(GameMain.IsStoryStage ? "ERROR_STORYMODE_ITEM_UNAVAILABLE" : "NOTICE_ITEM_USED_AT_SEA"),
        [eTICKET_TYPE.TICKET_LORD_SKILL_INIT] = ResetSkills,
        [eTICKET_TYPE.TICKET_DICE] = Send, [eTICKET_TYPE.TICKET_TRADECITY_QUOTES] = Send, [eTICKET_TYPE.TICKET_AUTO_BATTLE] = Send,
        [eTICKET_TYPE.TICKET_RUM] = SendAll, [eTICKET_TYPE.TICKET_EQUIP_PRESET_OPEN] = SendAll,
        [eTICKET_TYPE.TICKET_SHIP_BLUEPRINT] = (_, _) => UIFormManager.Instance.OpenUIForm<UpperShipMakingDlg>(),
        [eTICKET_TYPE.TICKET_SHIP_MATE_INVITE] = (item, _) =>
        {
            if (!PublicMethod.CheckShipMateUnLock()) Toast("ERROR_MATE_BATCH_LEVEL_LIMIT");
            else if (User.Instance.Navigators.ExistsNotGreetingMate()) Toast("ERROR_CITY_HAVE_NOT_GREETING_MATE");
            else if (User.Instance.Navigators.IsInviteMateNormal()) Toast("ERROR_MATE_CHECK_MATE");
            else Send(item, 1);
        },
    };

    static readonly Dictionary<eITEM_TYPE, Action<NrItemDataInfo, long>> _types = new()
    {
        [eITEM_TYPE.ITEM_TYPE_RESOURCE] = (item, count) =>
        {
            if (item.itemUseType == (int)eITEM_USE_TYPE.SELECT_PACKAGE) AskWhatToChoose(item.itemKind, count);
            else Send(item, count);
        },
        [eITEM_TYPE.ITEM_TYPE_POINT] = (item, count) =>
        {
            if (item.Resource == eRESOURCE_TYPE.eSTAMINA && User.Instance.LORD.IsFullStamina()) Say("ERROR_LORD_STAMINA_IS_ALREADY_FULL");
            else Send(item, count);
        },
        [eITEM_TYPE.ITEM_TYPE_SHIP_STAMINA] = (item, count) =>
        {
            if (User.Instance.Ships.GetUniqueShipByKind(item.TiredShip) is not { } ship
                || TableShipInfo.Instance.Get(ship.shipKind, ship.shipLevel) is not { } row) return;
            if (ship.SHIP_STAMINA >= row.ship_stamina) Say("ERROR_UNIQUESHIP_STAMINA_MAX");
            else Send(item, count);
        },
        [eITEM_TYPE.ITEM_TYPE_SHIP_BOTTLE] = (item, count) =>
        {
            if (User.Instance.Ships.GetUniqueShipByKind(item.ShipKind) == null) Send(item, count);
        },
        [eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE] = (item, _) => Rebuild(item, item.ShipKind),
        [eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_VULCAN] = (item, _) => Rebuild(item, item.ShipKind - 1),
        [eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_POSEIDON_GLORY] = (item, _) => Rebuild(item, item.ShipKind - 1),
        [eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_EYEOFSTORM] = (item, _) => Rebuild(item, item.ShipKind - 1),
        [eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE_BLUESIREN] = (item, _) => Rebuild(item, item.ShipKind - 1),
        [eITEM_TYPE.ITEM_TYPE_SHIP_GIFT] = (item, _) =>
        {
            if (PublicMethod.CanLaunchNormalShip() || PublicMethod.CanLaunchNormalShipToReservedDock())
                Ask(b => b.GS_ITEM_GETSHIP_USE_REQ(ItemKind: item.itemKind));
            else Toast("ERROR_ITEM_USE_DOCK_NOTIES");
        },
        [eITEM_TYPE.ITEM_TYPE_UNITUPGRADE] = (item, _) => Promote(item),
        [eITEM_TYPE.ITEM_TYPE_RAID_TICKET] = (item, _) => RaidMonsterCallDlg.OpenFor(item),
        [eITEM_TYPE.ITEM_TYPE_BUFF] = UseBuff,
        [eITEM_TYPE.ITEM_TYPE_TICKET] = (item, count) =>
        {
            if (_tickets.TryGetValue(item.GetTicketType(), out var use)) use(item, count);
            else if (item.itemKind == TableConstData.Instance.CONST_BATTLEROYAL_TICKET_ITEM_KIND && SeasRanking.IsOpen) SeasRanking.Visit();
            else if (item.itemKind == TableConstData.Instance.CONST_SEAOFDEATH_TICKET_ITEM_KIND
                && GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SEAOFDEATH)) ShowWayToSeaOfDeath();
            else PublicUIMethod.ShowAlarmERROR_NOT_DEVELOPMENT_CONTENTS();
        },
    };

    static void ShowWayToSeaOfDeath()
    {
        if (!PublicMethod.IsNormalServer())
        {
            PublicUIMethod.ShowAlarmUnsupportedFuncByBattleRoyal();
            return;
        }
        UIFormManager.Instance.CloseAllNonStatic();
        GameMain.Instance.Run(PublicMethod.CoSetMyLordCameraPos());
    }

    /// <summary>Such a ticket is used where it belongs: at the shipyard, or with Rook.</summary>
    public static bool Leads(NrItemDataInfo item) => item.itemType == (int)eITEM_TYPE.ITEM_TYPE_TICKET
        && (item.GetTicketType() == eTICKET_TYPE.TICKET_SHIP_MATE_INVITE || item.GetTicketType() == eTICKET_TYPE.TICKET_SHIP_BLUEPRINT
            && item.itemKind == SHIP_TIERUP_BLUEPRINT_KIND);

    static void GoThere(NrItemDataInfo item)
    {
        if (item.GetTicketType() == eTICKET_TYPE.TICKET_SHIP_MATE_INVITE && !PublicMethod.CheckShipMateUnLock())
        {
            PublicSoundMethod.PlayClickFail();
            Toast("ERROR_MATE_BATCH_LEVEL_LIMIT");
            return;
        }
        PublicSoundMethod.PlayClickCommon();
        UIFormManager.Instance.CloseAllNonStatic();
        GameMain.Instance.Run(item.GetTicketType() == eTICKET_TYPE.TICKET_SHIP_MATE_INVITE ? PublicMethod.CoSetRookCameraPos()
            : PublicMethod.CoSetTargetCameraPos(KIND_BUILD_SHIPYARD, 0, true));
    }

    public static void Use(NrItemDataInfo item, long count)
    {
        if (count < 1 || Inventory.Instance.GetItemKindNum(item.itemKind) < 1) return;
        if (PublicMethod.IsBattleRoyalServer() && TableProhibitedInfo.Instance.IsProhibited(item.itemKind))
            Toast(item.IsTruce ? "ERROR_COMBINE_SERVER_BATTLE_IMPOSSIBLE_PEACESHIELD" : "ERROR_COMBINE_SERVER_BATTLE_IMPOSSIBLE_ACTION");
        else if (!item.CanUseInInventory() && Leads(item)) GoThere(item);
        else _types.GetValueOrDefault((eITEM_TYPE)item.itemType, Send)(item, count);
    }

    /// <summary>Plans are for one kind of ship.</summary>
    static void Rebuild(NrItemDataInfo plans, int kind)
    {
        if (User.Instance.Ships.GetShipTierUpListFromShipKind(kind).Count > 0) ShipTierUpDlg.Use(plans.itemKind, kind);
        else if (User.Instance.Ships.GetShipCountFromShipKind(kind) > 0)
        {
            PublicSoundMethod.PlayClickFail();
            Toast("ERROR_ITEM_CONVERT_SHIP_1");
        }
        else
        {
            PublicSoundMethod.PlayClickFail();
            Toast("ERROR_SHIP_TIERUP_HIGHRANK_SHORTAGE");
        }
    }

    static void SendAll(NrItemDataInfo item, long count) => Send(item, Inventory.Instance.GetItemKindNum(item.itemKind));

    static void Send(NrItemDataInfo item, long count)
    {
        PublicSoundMethod.PlayUseItemSound(item.itemKind);
        SendBytes(b => b.GS_ITEM_USE_REQ(
            b.USE_ITEM(ItemKind: item.itemKind, ItemNum: count, ItemCurNum: Inventory.Instance.GetItemKindNum(item.itemKind))));
    }

    static void AskWhatToChoose(int kind, long count) => SendBytes(b =>
        b.GS_SELECT_PACKAGE_ITEM_INFO_GET_REQ(UserID: User.Instance.UID, SelectPackageKind: kind,
            SelectPackageCount: (int)Math.Min(count, int.MaxValue)));

    static void Say(string key) => PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text(key), Text("UI_COMMON_CONFIRM_CHECK"));

    /// <summary>The harbour lets itself be carried to some other place of the sea.</summary>
    static void Drift(NrItemDataInfo item)
    {
        if (PublicMethod.IsBattleRoyalServer()) ErrorNetworkHandler.OnError(R_FAIL_BATTLEROYAL_USE_ITEM);
        else if (GameMain.IsStoryStage) Toast("ERROR_STORYMODE_ITEM_UNAVAILABLE");
        else if (User.Instance.IsAssaulting) ErrorNetworkHandler.OnError(R_FAIL_ASSAULT_DONT_MOVE);
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"),
                ChallengesMethod.Warned(Text("UI_FIELD_MESSAGE_CONFIRM_RANDOM_TELEPORT")),
                Caption.Translate("Let it drift"), () =>
            {
                if (!User.Instance.CheckCanMoveToField()) return;
                void Send() => SendBytes(b =>
                    b.GS_FIELD_MOVE_ISLE_REQ(UseItemKind: item.itemKind, CurGold: User.Instance.Gold,
                        CurItemCount: Inventory.Instance.GetItemNum(item.itemKind)));
                MainItemDlg.Leave();
                if (GameMain.IsFieldStage)
                {
                    Send();
                    return;
                }
                Territory.Instance.ReserveFieldChangeEvent(Send, FieldEventType.eFieldOnUpdate);   // the player sees it drift
                GameMain.Instance.ChangeStage(typeof(FieldStage));
            }, Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    /// <summary>Troops rise to the next tier, which must be known, and have its barracks and, if it bears arms, its forge.</summary>
    static void Promote(NrItemDataInfo item)
    {
        const int Sublevels = 30;
        if (TableBarrackInfo.Instance.Get(item.Troops + 1) is not { } next) return;
        PublicSoundMethod.PlayClickCommon();
        var (level, armed) = (next.HireBarrackLevel, next.HireItemKind > 0);
        if (User.Instance.rsSkillTree.GetLevel(next.SkillKind) < next.SkillLevel) GoToResearch(next);
        else if ((!armed || Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_FORGE) >= level)
            && Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_BARRACK) >= level)
            UIFormManager.Instance.GetUIForm<ItemCombineDlg>()?.OpenWithCombineInfo(ItemCombineDlg.State.UNIT_TIER_UPGRADE, item.itemKind);
        else if (!armed)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ERROR_REQUIRE_MORE_LEVEL"),
                Text($"BUILDING_KIND_{KIND_BUILD_BARRACK}_NAME"), level));
        else
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(level > Sublevels ? "ERROR_ITEM_CONVERT_PIRATE_2_01"
                : "ERROR_ITEM_CONVERT_PIRATE_2"), level > Sublevels ? level % Sublevels : level));
    }

    static void GoToResearch(NrBarrackDataInfo troops) =>
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), string.Format(Text("ERROR_ITEM_CONVERT_PIRATE_3"), Text(troops.Name)),
            Text("UI_FIELD_MOVE"),
            () => MainRoyalTreeDlg.GoTo(troops.SkillKind), Text("UI_COMMON_CONFIRM_CANCEL"));

    static void ResetSkills(NrItemDataInfo item, long count)
    {
        var (lord, preset) = (User.Instance.LORD, User.Instance.Presets.m_CurSkillPresetNum);
        if (lord.GetLevel() < 2 || lord.RemainSkillPoint(preset) >= lord.GetTotalSkillPoint())
            Toast("ERROR_ABILITYINFO_RESET_FAIL_MESSAGE");
        else
            PublicUIMethod.SetMessageBox(Text("UI_ABILITYINFO_CONFRIM_RESET_TITLE"),
                string.Format(Text("UI_ABILITYINFO_CONFRIM_RESET"), PublicMethod.GetLordSkillPresetString(preset)),
                Text("UI_COMMON_CLEAR_SETTING"), () => Send(item, 1));
    }

    static void UseBuff(NrItemDataInfo item, long count)
    {
        if (item.IsTruce && Fleets.IsAttacking) ErrorNetworkHandler.OnError(R_FAIL_NOT_USE_SHIELD_ITEM);
        else if (!CityBuffs.Start(item, () => Send(item, 1))) PublicSoundMethod.PlayUseItemSound(item.itemKind);
    }
}
