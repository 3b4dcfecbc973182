namespace GaleHarbour;

// The isles of players, and of lords whom the server plays.
public static partial class FieldMenu
{
    /// <summary>Up to this castle level the player is asked whether he knows what he attacks.</summary>
    const int Careless = 5;

    static IEnumerable<MenuButton?> Isle(FieldObject target)
    {
        var there = target.foBuild;
        if (there.uid == User.Instance.UID) return Own(there).Concat(Rally(there));
        if (User.Instance.HasGuild() && GuildManager.Instance.GetMemberInfoFromPersonID(there.uid) != null)
            return Rally(there).Concat(OfAlly(there));
        return there.assalutState == AssalutState.MainIsle ? AwayFromHome(target) : OfStranger(target);
    }

    /// <summary>One that gathers there can be looked at and joined.</summary>
    static IEnumerable<MenuButton?> Rally(FieldObjBuilder there)
    {
        if (User.Instance.Marches.RallyAt(there) is { } rally)
            yield return new("UI_FIELD_MENU_ATTACK_RALLY", "icon_DeclareWar", () => AssembleDetailDlg.OpenFor(rally.rallyID));
    }

    static MenuButton? Info(FieldObjBuilder there) => new("UI_LORD_DETAIL_INFO", "icon_CaptainInfo", () =>
    {
        if (AIInfoDlg.MayLookAt(there)) AIInfoDlg.OpenFor(there);
        else GuildLordInfoDlg.OpenOf(there.uid);
    });

    static IEnumerable<MenuButton?> Own(FieldObjBuilder there)
    {
        yield return new("UI_FIELD_MENU_ENTER_TRADE_CITY", "icon_admission", () =>
        {
            PublicSoundMethod.PlayChangeStage(PublicSoundMethod.NEXT_STAGE.TERRITORY);
            GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        });
        yield return new("UI_BUILDING_CITY_BUFF", "icon_BaseBuff", () => Open<BaseBuffDlg>());
        yield return new("UI_FIELD_MENU_CITY_SUPPORT_FLEET", "icon_SupportShip", () => FleetSupportDlg.OpenFor(there));
        if (there.assalutState == AssalutState.AssalutIsle)
            yield return new("UI_FIELD_MENU_ASSULT_RETREAT", "icon_Retreat", () => SailHome(there));
    }

    /// <summary>Another guild may have claimed the waters at home meanwhile.</summary>
    static void SailHome(FieldObjBuilder there)
    {
        void Send() => SendBytes(b => b.GS_FIELD_ASSAULT_RETREAT_REQ(User.Instance.Field_StoryID(there.fieldType), there.x, there.y));
        if (FieldMapManager.Get(there.fieldType) is { } map)
            N3DWorkInfoDlg.IntoWaters(map, new(User.Instance._field_Pos_X, 0, User.Instance._field_Pos_Y), Send);
        else Send();
    }

    static IEnumerable<MenuButton?> OfAlly(FieldObjBuilder there)
    {
        if (there.assalutState != AssalutState.MainIsle)
            yield return new("UI_LORD_INFO_BUTTON_REINFORCEMENT", "icon_SupportShip", () => FleetSupportDlg.OpenFor(there));
        yield return Info(there);
        if (GuildManager.Instance.GetMemberInfoFromPersonID(there.uid) is { } ally)
            yield return new("MASTER_BUFF_SUPPORT", "icon_MasterBuff", () => MasterLvDlg.OpenFor(ally));
    }

    /// <summary>Its lord has sailed out with it; a chain keeps it from coming back.</summary>
    static IEnumerable<MenuButton?> AwayFromHome(FieldObject target)
    {
        var there = target.foBuild;
        yield return new("UI_FIELD_MENU_ASSULT_BLOCK", "icon_admission", () => BlockAssault(there));
        if (!there.IsEmpireNPC) yield return Info(there);
    }

    /// <summary>A chain is taken from the bag, or bought.</summary>
    static void BlockAssault(FieldObjBuilder there)
    {
        if (!HasFleet() || TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_ASSAULT_BLOCK) is not { } chain) return;
        var held = Inventory.Instance.GetItemKindNum(chain.itemKind);
        void Send() => new FieldOrder(eFIELD_COMMAND_TYPE.ASSAULT, eFIELD_MOVE_GOTO.GOTO_ASSAULT_BLOCK, there.x, there.y,
            Value: [User.Instance.Gold, held]).Send();
        var (question, deed) = (Text("UI_FIELD_MESSAGE_CONFIRM_BLOCK_ASSULT"), Text("UI_FIELD_MENU_ASSULT_BLOCK"));
        GivingUpTruce(there.fieldType == FieldType.PVP, () =>
        {
            if (held > 0)
                PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_COMMON_TAKES_ONE",
                    question, Text(chain.itemName)), deed, Send, Text("UI_COMMON_CONFIRM_CANCEL"));
            else
                Open<MessageBoxDlg>()?.SetPurchase(Text("UI_COMMON_NOTICE"), question,
                    chain.GoldPrice, eRESOURCE_TYPE.eGOLDMINE, deed, Send);
        });
    }

    static IEnumerable<MenuButton?> OfStranger(FieldObject target)
    {
        var (there, ai) = (target.foBuild, target.foBuild.IsEmpireNPC);
        yield return new("UI_FIELD_MENU_ATTACK", "icon_Attcak",
            () => Attack(target, () => ChooseFleet(ai ? ePRESET_ADVICE_TYPE.ATTACK_NPC : ePRESET_ADVICE_TYPE.ATTACK_USER)));
        if (User.Instance.HasGuild())
            yield return RallyAgainst(there.x, there.y, () => Attack(target, () => Open<AssembleTimeDlg>()));
        if (!ai)
            yield return new("UI_FIELD_MENU_MONSTER_SHARK", "icon_Torpedo",
                () =>
                {
                    if (!KeepsTruce(target) && !IsTooSmall(there))
                        GivingUpTruce(there.fieldType == FieldType.PVP, () => Open<TorpedoAttackDlg>());
                });
        yield return new("UI_FIELD_MENU_SCOUT", "icon_Scout", () =>
        {
            if (!ai || MessageBoxDlg.Check_Stamina_Scouting()) FieldScoutDlg.OpenRequest();
        });
        if (!ai || AIInfoDlg.MayLookAt(there)) yield return Info(there);
    }

    static void Attack(FieldObject target, Action attack)
    {
        var there = target.foBuild;
        if (!HasFleet() || KeepsTruce(target)) return;
        GivingUpTruce(there.fieldType == FieldType.PVP, () => KnowingIt(there, () =>
        {
            if (CanFight(there)) attack();
        }));
    }

    /// <summary>Nobody may attack him; the player hears it.</summary>
    static bool KeepsTruce(FieldObject target)
    {
        var cell = target.foBuild.cell;
        if (!cell.shield || cell.assault && target.occupancy == Occupancy.Isle) return false;
        PublicSoundMethod.PlayClickFail();
        ErrorNetworkHandler.OnError(R_FAIL_ISLE_SHIELD_STATE);
        return true;
    }

    /// <summary>No torpedo sails against a small harbour; the player hears it.</summary>
    static bool IsTooSmall(FieldObjBuilder there)
    {
        if (there.level >= TableConstData.Instance.CONST_TORPEDO_ATTACK_TARGET_LEVEL) return false;
        PublicSoundMethod.PlayClickFail();
        ErrorNetworkHandler.OnError(R_FAIL_TORPEDO_ATTACK_MIN_LEVEL);
        return true;
    }

    /// <summary>Beginners do better to scout first.</summary>
    static void KnowingIt(FieldObjBuilder there, Action attack)
    {
        if (Port.GetCastleLevel() > Careless || there.fieldType == FieldType.STORY
            || User.Instance.mailBox.GetReconMail(there, SCOUT_REFRESH_SEC) != null) attack();
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("UI_SHIP_ORGANIZATION_ALERT_SCOUT"), Text("UI_FIELD_MENU_ATTACK"),
                attack, Text("UI_FIELD_MENU_SCOUT"), FieldScoutDlg.OpenRequest,
                MessageBoxDlg.DlgTypeFlag.NoButtonGray | MessageBoxDlg.DlgTypeFlag.YesButtonRed);
    }

    /// <summary>Lords whom the server plays are fought for a ticket, and not by ports that are much weaker.</summary>
    static bool CanFight(FieldObjBuilder there)
    {
        if (!there.IsEmpireNPC) return true;
        if (TableAITicketInfo.Instance.GetbyLevel(there.level) is not { } ticket) return false;
        if (Inventory.Instance.GetItemKindNum(ticket.itemKind) < 1)
        {
            if (TableItemInfo.Instance.Get(ticket.itemKind) is { } item)
                PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_NPC_MESSAGE_ENOUGHTICKET"), Text(item.itemName)));
            return false;
        }
        var (castle, rules) = (Port.GetCastleLevel(), TableConstData.Instance);
        if (there.IsNotoriousPirate || castle >= there.level || castle > Math.Max(0, rules.CONST_KVL_PROTECT_BASE_LEVEL)
            || castle + Math.Max(0, rules.CONST_KVL_LIMIT_LEVEL) > there.level) return true;
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"),
            string.Format(Text("UI_MESSAGE_TOO_HARD_KVL_LEVEL10"), castle + rules.CONST_KVL_LIMIT_LEVEL - 1),
            Text("UI_COMMON_CONFIRM_CHECK"));
        return false;
    }
}
