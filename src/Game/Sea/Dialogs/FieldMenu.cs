namespace GaleHarbour;

/// <summary>Decides what the menu over something on the sea map offers.</summary>
public static partial class FieldMenu
{
    static T? Open<T>() where T : UIForm => UIFormManager.Instance.OpenUIForm<T>();
    static Territory Port => Territory.Instance;

    public static List<MenuButton> Of(FieldObject target) => [.. (target.occupancy switch
    {
        Occupancy.Resource => Spot(target),
        Occupancy.Isle or Occupancy.AssaultIsle => Isle(target),
        Occupancy.GuildBuild_1x1 or Occupancy.GuildBuild_2x2 => House(target),
        Occupancy.StoryIsle => Told(target.foBuild),
        _ => [],
    }).OfType<MenuButton>()];

    /// <summary>Leads to a form.</summary>
    static MenuButton To<T>(string text, string icon, Action? tap = null) where T : UIForm => new(text, icon, tap ?? (() => Open<T>()));

    /// <summary>Its level and name; an isle goes by its lord.</summary>
    public static string TitleOf(FieldObject target) =>
        target.foBuild is { guidNickName: var guild } there && target.occupancy is Occupancy.Isle or Occupancy.AssaultIsle
        ? PublicUIMethod.MergeGuildAndLrodName(guild, TableAINameInfo.Instance.Parse(there.title))
            : there.level == 0 ? there.title : PublicUIMethod.GetSLevelAndName(there.level, there.title);

    /// <summary>A rich place says how much more it yields; told in hundredths of a percent.</summary>
    public static string WithBonus(string place, int ratio) => ratio > 0 ? $"{place} +{Math.Ceiling(ratio / 100.0)}%" : place;

    /// <summary>Who gathers at a place, and what is left there.</summary>
    public static FieldResource SpotOf(FieldObject target)
    {
        var there = target.foBuild;
        return FieldMapManager.Get(there.fieldType)?.fManager.GetFieldResourceData(there.x, there.y)
            ?? new(there.fieldType, there.x, there.y);
    }

    /// <summary>What no fleet has taken yet.</summary>
    public static long LeftAt(FieldResource spot) =>
        Math.Max(0, spot.GetRemainCount() - spot.GetFleets(FleetState.Collect).Sum(fleet => fleet.Aim));

    /// <summary>What a fleet of the player's finds there: strangers are driven away with no more than they have aboard by now.</summary>
    public static long AwaitsAt(FieldResource spot) => spot.GetEnemyFleet(FleetState.Collect) == null ? LeftAt(spot)
        : Math.Max(0, spot.GetRemainCount() - spot.GetFleets(FleetState.Collect).Sum(fleet => (long)(fleet.Aim * fleet.Done)));

    /// <summary>Calls a rally, or leads to the one that allies have called already.</summary>
    static MenuButton RallyAgainst(int x, int y, Action call) => User.Instance.Marches.RallyAgainst(x, y) is { } rally
        ? new("UI_FIELD_MENU_ATTACK_RALLY", "icon_DeclareWar", () => AssembleDetailDlg.OpenFor(rally.rallyID)) { Urgent = true }
        : new("UI_FIELD_MENU_ATTACK_RALLY", "icon_DeclareWar", call);

    /// <summary>The story decides what can be done with its isles.</summary>
    static IEnumerable<MenuButton?> Told(FieldObjBuilder there)
    {
        const int Own = 100;
        var me = User.Instance;
        var actions = TableStoryTriggerInfo.Instance.GetMenuData(me.Story.m_story_ID, me.Story.m_story_STEP,
            there.uid == me.UID ? Own : there.uid);
        if ((actions & 1) != 0) yield return To<FieldScoutDlg>("UI_FIELD_MENU_SCOUT", "icon_Scout");
        if ((actions & 2) != 0)
            yield return new("UI_FIELD_MENU_ATTACK", "icon_Attcak", () =>
            {
                if (HasFleet()) ChooseFleet(ePRESET_ADVICE_TYPE.ATTACK_USER);
            });
        if ((actions & 4) != 0) yield return To<AssembleTimeDlg>("UI_FIELD_MENU_ATTACK_RALLY", "icon_DeclareWar");
        if ((actions & 8) != 0) yield return To<FleetSupportDlg>("UI_FIELD_MENU_REINFORCEMENT", "icon_SupportShip");
    }

    // ---- questions before a fleet sails

    /// <summary>Goes on at once, or when the player agrees.</summary>
    static void Ask(bool asks, string text, string deed, Action goOn)
    {
        if (asks)
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text(text), Caption.Translate(deed), goOn,
                Text("UI_COMMON_CONFIRM_CANCEL"));
        else goOn();
    }

    /// <summary>Whoever attacks other players gives up his own truce.</summary>
    internal static void GivingUpTruce(bool attacks, Action goOn) =>
        Ask(attacks && Port.Works.IsleStateShield(), "UI_ITEM_PROTECT_CONFIRM_CLEAR_ALERT", "Go on", goOn);

    static bool HasFleet()
    {
        if (MessageBoxDlg.Check_CreateFleet()) return true;
        PublicSoundMethod.PlayClickFail();
        return false;
    }

    /// <summary>The player puts a fleet together for what he has selected.</summary>
    static void ChooseFleet(ePRESET_ADVICE_TYPE advice)
    {
        Open<UnitOrganizationDlg2>();
        PublicMethod.CheckRecommandPreset(advice, true, false);
    }
}
