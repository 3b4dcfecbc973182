namespace GaleHarbour;

/// <summary>Decides what the people of the port offer whom the player knows by name.</summary>
public static class PersonMenu
{
    static T? Open<T>() where T : UIForm => UIFormManager.Instance.OpenUIForm<T>();

    public static List<MenuButton> Of(TerritoryUnit person) =>
        [.. person switch { TerritoryUnit_MyLord => Lord(), TerritoryUnit_Rook => Rook(), _ => [] }];

    /// <summary>Presents of the day, and fights for fame.</summary>
    static IEnumerable<MenuButton> Lord()
    {
        var (castle, rules, switches) = (Territory.Instance.GetCastleLevel(), TableConstData.Instance, GameFramework.Instance);
        yield return new("UI_BUILDING_MENU_LORD_NPC_DAILY", "icon_DailyCheck", () => Open<DailyAttendanceDlg>());
        yield return new("UI_BUILDING_MENU_LORD_NPC_EVENT", "icon_DailyEvent", DailyEventDlg.Visit);
        if (Meridia.IsOpen)
            yield return new("UI_BUILDING_MENU_LORD_NPC_BATTLEFIELD", "icon_MeridiaArena", BattleOfMeridiaDlg.Enter)
                { Beckons = Meridia.Instance is { IsSeason: true, Fights: > 0 } };
        if (GuildBattleGround.Instance.IsOpen)
            yield return new("UI_ALLIANCE_BATTLE_BUTTON", "icon_GuildSmash", GuildMeleeDlg.Visit);
        if (castle >= rules.CONST_BATTLEROYAL_SHOW_FORTRESS_LEVEL
            && (switches.IsContentStateOn(GameDefine.CONTENT_BATTLE_ROYAL)
                || switches.IsContentStateOn(GameDefine.CONTENT_SEAOFDEATH)))
            yield return new(SeasRanking.Title, "icon_DeathSea", () =>
            {
                if (PublicUIMethod.RepairRampartFirstCheck()) SeasRanking.Visit();
            });
    }

    /// <summary>The story, and the navigators once they come to the port.</summary>
    static IEnumerable<MenuButton> Rook()
    {
        var goesOn = User.Instance.Story.m_story_STEP > 0;
        yield return new("UI_BUILDING_MENU_ROOK_STORYMODE", "icon_Story",
            () => StoryTalks.HearBefore(StoryTalks.Next, StoryTalks.Place.Harbour, CaveMainDlg2.Visit))
            {
                Quests = goesOn ? [eEVENTCONDITION_TYPE.STORYMODE_JOIN]
                    : [eEVENTCONDITION_TYPE.STORYMODE_JOIN, eEVENTCONDITION_TYPE.STORYMODE_CLEAR],
                Refuses = () => HasLesson() || IsAway(),
            };
        if (goesOn)
            yield return new("UI_BUILDING_MENU_ROOK_STORYCONTINUE", "icon_StoryLoad",
                () => CaveMainDlg2.BehindClouds(() => GameMain.Instance.ChangeStage(typeof(StoryStage))))
                { Quests = [eEVENTCONDITION_TYPE.STORYMODE_CLEAR], Refuses = IsAway };
        if (!PublicMethod.CheckShipMateUnLock()) yield break;
        yield return new("UI_BUTTON_MATE_TALK", "item_Navigator_Invitation", () => Open<NavigatorTalk2Dlg>())
            { Quests = [eEVENTCONDITION_TYPE.SHIP_MATE_INVITE] };
        yield return new("UI_BUTTON_MATE_MANAGER", "icon_Sailer_Management",
            () => Open<NavigatorManagementDlg2>()) { Quests = [eEVENTCONDITION_TYPE.SHIP_MATE_GIFT] };
        yield return new("UI_MATE_COLLECT_LIST_TITLE", "icon_NaviAtlas", () => Open<NavigatorBookDlg>());
    }

    /// <summary>A lesson of the story waits: it leads there.</summary>
    static bool HasLesson() => TutorialManager.Instance.StartWaiting(guide => guide.Kind is >= 2000 and <= 2018);

    /// <summary>Nobody can sail into the story now, and is told why.</summary>
    static bool IsAway()
    {
        if (!PublicMethod.IsBattleRoyalServer()) return !User.Instance.CheckCanMoveToField();
        PublicUIMethod.ShowAlarmUnsupportedFuncByBattleRoyal();
        return true;
    }
}
