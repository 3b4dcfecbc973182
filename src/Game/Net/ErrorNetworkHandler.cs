using System.Collections;
using System.Collections.Frozen;

namespace GaleHarbour;

/// <summary>Tells the player why the server refused something.</summary>
public static partial class ErrorNetworkHandler
{
    const string Friends = "icon_Facebook", Window = "Atlas_ZephWindow", Menu = "Atlas_Icon_Menu";

    /// <summary>The notice that belongs to a result; without one the caller's own action, or else that it did not work.</summary>
    public static void OnError(int result, ParamDefault? param = null)
    {
        if (_toasts.TryGetValue(result, out var toast)) Toast(toast);
        else if (_boxes.TryGetValue(result, out var box))
            Box(Text(box), _explained.Contains(result) ? "UI_COMMON_INFO" : "UI_COMMON_NOTICE");
        else if (Special(result, param ?? new())) { }
        else if (param?.customFunc is { } other) other();
        else
        {
            Log.Warning($"Nobody has words for {NameOf(result)}");
            Box(Text("ERROR_SYSTEM_FAILED"));
        }
    }

    /// <summary>A result as developers know it.</summary>
    public static string NameOf(int result) => _names.GetValueOrDefault(result) ?? result.ToString();

    static readonly FrozenDictionary<int, string> _names = typeof(eRESULT).GetFields()
        .ToFrozenDictionary(field => (int)field.GetRawConstantValue()!, field => field.Name);

    /// <summary>Results that need values, or do more than tell.</summary>
    static bool Special(int result, ParamDefault param)
    {
        var forms = UIFormManager.Instance;
        switch (result)
        {
            case R_FAIL_LACK_GOLD when GameFramework.Instance.ShopStatus: PublicUIMethod.WarningEnoughGold(); break;
            case R_FAIL_LACK_GOLD: Toast("ERROR_NOT_ENOUGH_CASH"); break;
            case R_FAIL_LACK_STAMINA: MessageBoxDlg.Open_LackStamina(); break;
            case R_FAIL_GUILD_APPLY_CONDITION_LEVEL:
                GuildDemands("ERROR_GUILD_JOIN_CONDITION_LIMIT_CASTLE",
                    ByLevel(param.errorValue1, "UI_BUILDING_INFO_SLEVEL_01", "UI_ACCOUNTSHIFT_CASTLE_LEVEL_FORMAT"));
                break;
            case R_FAIL_GUILD_APPLY_CONDITION_POINT:
                GuildDemands("ERROR_GUILD_JOIN_CONDITION_LIMIT_POWER", Text("UI_ACCOUNTSHIFT_BATTLE_POWER_FORMAT", param.errorValue2));
                break;
            case R_FAIL_GUILD_DISTRIBUTION_FUNDS_ZERO or R_FAIL_GUILD_DISTRIBUTION_CONTRIBUTION_ZERO:
                Box(Text("ERROR_GUILD_FUND_DEVIDEND_CONDITION", Constants.CONST_GUILD_DEVIDEND_CONDITION_CONTRIBUTON,
                    Constants.CONST_GUILD_DEVIDEND_CONDITION_FUND));
                break;
            case R_FAIL_LOW_KILL_MONSTER_LEVEL:
                Box(ByLevel(param.errorValue1, "UI_FIELD_MESSAGE_MONSTER_CONDITION_FORMAT_S", "UI_FIELD_MESSAGE_MONSTER_CONDITION_FORMAT"),
                    "UI_COMMON_INFO");
                break;
            case R_FAIL_LIMIT_SHIP_SUPPORT_COUNT:
                Box(param.errorValue1 > 0 ? Text("ERROR_REINFORCEMENT_ROOM", param.errorValue1) : Text("ERROR_REINFORCEMENT_ENOUGH_FLEET"));
                break;
            case R_FAIL_TUTORIAL_MONSTER: PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SAILING_ALREADY_MONSTER")); break;
            case R_FAIL_TUTORIAL_RESOURCE: PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SAILING_ALREADY_RESOURCE_ISLAND")); break;
            case R_FAIL_EXCEED_UNITCOUNT or R_FAIL_EXCEED_UNITCOUNT_CAVE or R_FAIL_FULL_CAVESTORAGE:
                OfferMealPlace("UI_MEALPLACE_TROOP_FULL_MESSAGE", "UI_MEALPLACE_TROOP_FULL_MESSAGE_05", ShowHospital);
                break;
            case R_FAIL_EXCEED_IMMORTALUNITCOUNT or R_FAIL_EXCEED_IMMORTALUNITCOUNT_CAVE or R_FAIL_FULL_IMMORTAL_CAVESTORAGE:
                OfferMealPlace("UI_MEALPLACE_TROOP_FULL_MESSAGE_06", "UI_MEALPLACE_TROOP_FULL_MESSAGE_07", null);
                break;
            case R_FAIL_NOT_EXIST_1ST_WORK:
                PublicSoundMethod.PlayClickFail();
                Toast("ERROR_TREASURE_SKILL_KIND_1_START_CONSTRUCT");
                break;
            case R_FAIL_PLATFORM_RECOMMEND_FRIEND_GET: Friend("ERROR_TRY_AGAIN_LATER"); break;
            case R_FAIL_PLATFORM_REWARD_GET or R_FAIL_PLATFORM_INVALID_REWARD: Friend("ERROR_SYSTEM_WRONG_ITEM"); break;
            case R_FAIL_PLATFORM_FULL_STAMINA: Friend("ERROR_LORD_STAMINA_IS_ALREADY_FULL"); break;
            case R_FAIL_PLATFORM_SEND_PRESENT_COOLTIME: Friend("ERROR_FACEBOOK_SEND_GIFT_YET"); break;
            case R_FAIL_PLATFORM_MAX_COUNT: Friend("ERROR_FACEBOOK_ENOUGH_GET_GIFT"); break;
            case R_FAIL_PLATFORM_ALREADY_RECEIVE: Friend("ERROR_FACEBOOK_ALREADY_GET_GIFT"); break;
            case R_FAIL_TRADECITY_OCUPPY_LIMIT:
                forms.CloseUIForm<AssembleDetailDlg>();
                Friend("ERROR_MAX_TRADECITY_OCCUPY", GuildManager.Instance.GetGuild().GetOccupyTradecityLimit());
                break;
            case R_FAIL_NOT_USE_SHIELD_ITEM_PLUNDER_EQUIP: Toast("ERROR_PLUNDERER_CANNNOT_USE_SHIELD", 200); break;
            case R_FAIL_MAX_EQUIPMENT: Toast("ERROR_EQUIPMENT_MAX_COUNT", 200); break;
            case R_FAIL_CHAT_CASTLELEVEL: Toast("ERROR_NO_USE_SERVER_CHAT", Constants.CONST_CHAT_BLOCK_MIN_LEVEL); break;
            case R_FAIL_GUILD_LEAVE_LIMIT_TIME: Say(GuildManager.Instance.GuildJoinLimitTimeMsg(User.Instance.Limits.GetUserLimitRefreshTime(3000))); break;
            case R_FAIL_GUILD_RESOURCE_COLLECT_MAX_COUNT:
                Toast(param.errorValue1 == KIND_BUILD_GUILD_FORTRESS ? "ERROR_GUILD_FORTRESS_PLACE_MAX_SHIP"
                    : "ERROR_GUILD_BUOY_PLACE_MAX_SHIP");
                break;
            case R_FAIL_TORPEDO_NO_ITEM: Toast("ERROR_MONSTER_SHARK_NO_GOT", Torpedo); break;
            case R_FAIL_TORPEDO_ATTACK_ONCE_AT_ONE_GO: Toast("ERROR_MONSTER_SHARK_ATTACK_ALONE", Torpedo); break;
            case R_FAIL_TORPEDO_TARGET_USER_IN_GUILD_REGION: Toast("ERROR_MONSTER_SHARK_ATTACK_TERRITORY", Torpedo); break;
            case R_FAIL_TORPEDO_LIMIT_DISTANCE_OVER: Toast("ERROR_MONSTER_SHARK_ATTACK_RANGE_OVER", Torpedo,
                User.Instance.m_TorpedoAttackMaxDistance); break;
            case R_FAIL_TORPEDO_ATTACK_MIN_LEVEL: Toast("ERROR_MONSTER_SHARK_ATTACK_IMPOSSIBLE_LEVEL",
                Constants.CONST_TORPEDO_ATTACK_TARGET_LEVEL, Torpedo); break;
            case R_FAIL_GUILD_BATTLEGROUND_BATTLE_LOCK: CloseBattle("NOTICE_ALLIANCE_BATTLE_LOCK"); break;
            case R_FAIL_GUILD_BATTLEGROUND_BATTLE_EMPTY_FLAG: CloseBattle("UI_MESSAGE_ALLIANCE_BATTLE_4"); break;
            case R_FAIL_EMPTY_BLOCK:
                FieldObject.RemoveCurrent();
                Box(Text("ERROR_SYSTEM_WRONG_TARGET"), "UI_COMMON_INFO");
                break;
            // What these report the player cannot change; the dialogs already show how things stand.
            case R_FAIL_DISCORD_ASSET or R_FAIL_DISCORD_ITEM or R_FAIL_EQUIP_PROBABILITY_NOT_HUNDRED
                or R_FAIL_PRESET_SLOT_INVALID or R_FAIL_PRESET_EQUIP_INVALID or R_FAIL_PRESTE_UNEQUIP_INVALID:
                Log.Warning($"The server reports {NameOf(result)}");
                break;
            case R_FAIL_SHIP_IS_SAILING or R_FAIL_LORDSKILL_PRECONDITION or R_FAIL_SEASON_EVENT_FREE_ITEM_TIME_WRONG
                or R_FAIL_GUILD_RESOURCE_CHANGE_AUTH or R_FAIL_GUILD_RESOURCE_CHANGE_OTHER:
                break;
            default: return false;
        }
        return true;

        void CloseBattle(string key)
        {
            forms.CloseUIForm<GuildBattleReadyDlg>();
            Toast(key);
        }
    }

    static TableConstData Constants => TableConstData.Instance;
    static string Torpedo =>
        TableItemInfo.Instance.Get(User.Instance.m_LastAttackTorpedoKind) is { } item ? Text(item.itemName)
        : Text("UI_FIELD_MENU_MONSTER_SHARK");

    static string Text(string key, params object[] values) =>
        values.Length == 0 ? NTextManager.Instance.GetText(key) : string.Format(NTextManager.Instance.GetText(key), values);
    static string ByLevel(long level, string gold, string ordinary) =>
        PublicMethod.IsGoldLevel((int)level) ? Text(gold, PublicUIMethod.GetConvertSLevel((int)level)) : Text(ordinary, level);

    static void Toast(string key, params object[] values) => Say(Text(key, values));
    static void Say(string text, string icon = PopUpAlarmDlg.RoundAlarm, string atlas = Window) =>
        PopUpAlarmDlg.Tell(text, icon, UICom_AlarmInfo.ALARM_TYPE.ICON, atlas);

    static void Friend(string key, params object[] values)
    {
        Say(Text(key, values), Friends, Menu);
    }

    static void Box(string message, string title = "UI_COMMON_NOTICE") =>
        PublicUIMethod.SetMessageBox(Text(title), message, Text("UI_COMMON_CONFIRM_CHECK"));

    static void GuildDemands(string contents, string requirement) => UIFormManager.Instance.OpenUIForm<MessageBoxDlg>()?
        .SetGuildJoinErrorPopup(Text("UI_COMMON_NOTICE"), Text(contents), $"[FFF400FF]{requirement}[-]", Text("UI_COMMON_CONFIRM_CHECK"));

    /// <summary>No room for troops: a larger meal place would help, if there is one.</summary>
    static void OfferMealPlace(string question, string full, Action? onExit)
    {
        if (!PublicMethod.IsUpgradeableBuilding(KIND_BUILD_MEALPLACE)) Toast(full);
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text(question), Text("UI_SHIP_BUTTON_MOVE"),
                () => GameMain.Instance.Run(_co_focus_mealplace()), onExit: onExit);
    }

    static void ShowHospital()
    {
        if (TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_HOSPITAL) is { } hospital)
            TerritoryBuildingHeadupDlgFactory.Show(KIND_BUILD_HOSPITAL, hospital.BuildingData?.posIndex ?? 0, hospital.Node);
    }

    /// <summary>Takes the player to the meal place, from the sea as well.</summary>
    public static IEnumerator _co_focus_mealplace()
    {
        var forms = UIFormManager.Instance;
        forms.CloseAllNonStatic();

        static bool AtSea() => GameMain.IsFieldStage || GameMain.IsStoryStage;
        if (AtSea())
        {
            GameMain.Instance.ChangeStage(typeof(TerritoryStage));
            PublicUIMethod.BlockInputSecondary(true);
            for (var until = Clock.Now + 10; AtSea() && Clock.Now < until;) yield return null;
            PublicUIMethod.BlockInputSecondary(false);
            if (AtSea())
            {
                Log.Warning("The sea was not left, so the meal place is not shown");
                yield break;
            }
            PublicUIMethod.MainUI(true);
        }
        if (TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_MEALPLACE) is not { } building) yield break;
        building.OnClick();
        building._cbFocusComplete = () => forms.FindUIForm<MainBuildSelectDlg>()?.ShowEffect(2);
    }
}
