using static GaleHarbour.AudioManager;

namespace GaleHarbour;

/// <summary>The sounds of the interface by what they mean.</summary>
public static class PublicSoundMethod
{
    public enum NEXT_STAGE { TERRITORY, FIELD }
    public enum SKILL_CONDITION { START, COMPLETE }

    /// <summary>What selecting a building sounds like; others have a clip named by their kind.</summary>
    static readonly Dictionary<int, string> _buildings = new()
    {
        [KIND_BUILD_CASTLE] = "SFX_T_Fortress", [KIND_BUILD_FARM] = "SFX_T_Farm", [KIND_BUILD_LUMBERMILL] = "SFX_T_LumberMill",
        [KIND_BUILD_SILVERMINE] = "SFX_T_SilverMine", [KIND_BUILD_BARRACK] = "SFX_T_Pub", [KIND_BUILD_SHIPYARD] = "SFX_T_Shipyard",
        [KIND_BUILD_DOCK] = "SFX_T_Dock", [KIND_BUILD_DEPOT] = "SFX_T_Depot", [KIND_BUILD_EMBASSY] = "SFX_T_PirateHall",
        [KIND_BUILD_WAREHOUSE] = "SFX_T_WareHouse", [KIND_BUILD_REPOSITORIUM] = "SFX_T_CaveofTreasure",
        [KIND_BUILD_WATCHTOWER] = "SFX_T_LightHouse",
        [KIND_BUILD_RAMPART] = "SFX_T_Gates", [KIND_BUILD_ROYALSOCIETY] = "SFX_T_LoreCollection", [KIND_BUILD_POWCAMP] = "SFX_T_PrisonCamp",
        [KIND_BUILD_HOSPITAL] = "SFX_T_HealersHut", [KIND_BUILD_GAMBLINGHOUSE] = "SFX_T_CrowNextInn",
        [KIND_BUILD_FORGE] = "SFX_C_CompleteWorkshop",
        [KIND_BUILD_BOOMHOUSE] = "SFX_C_CompleteWorkshop", [KIND_BUILD_WORKSHOP] = "SFX_C_CompleteForge",
        [KIND_BUILD_MEALPLACE] = "SFX_T_Tavem",
        [KIND_BUILD_TRADING_DELEGATION] = "SFX_T_Market", [KIND_BUILD_NOTICEBOARD] = "SFX_T_BulletinBoard",
        [KIND_BUILD_CAVE] = "SFX_T_Lair",
    };

    static readonly PerWorld<int> _played = new(() => 0);

    static void Play(string clip, ePlayType playType = ePlayType.OVERLAP, Node? go = null, float delay = 0)
    {
        _played.Value++;
        AudioManager.Instance.PlayUI(go, clip, playType, delay);
    }

    /// <summary>Does what a tap asks for. It clicks, unless that has a sound of its own, such as of gold or of a refusal.</summary>
    public static void Tap(Action act)
    {
        var before = _played.Value;
        act();
        if (_played.Value == before) PlayClickCommon();
    }

    public static void PlayClickCommon(Node? go = null, ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_SelectClick", playType, go);
    public static void Play_CommonN3DIcon(Node? go = null, ePlayType playType = ePlayType.OVERLAP) => PlayClickCommon(go, playType);
    public static void Play_SelectIcon(Node? go = null, ePlayType playType = ePlayType.OVERLAP) => PlayClickCommon(go, playType);
    public static void PlaySliderMoveing(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_Slider", playType);
    public static void PlayBuyGold(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_UseGold", playType);
    public static void PlayCompleteBuild(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_CompleteBuild", playType);
    public static void PlayForge(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_CompleteWorkshop", playType);
    public static void PlayWorkshop(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_CompleteForge", playType);
    public static void PlayShipMakeOrRepair(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_CompleteShip", playType);
    public static void PlayClickGuildButtonSound(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_Flag", playType);
    public static void PlaySelectShip(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_Sail", playType);
    public static void PlayGoingToWar(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_Sailing", playType);
    public static void PlayCheckSound(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_Check", playType);
    public static void PlayClickReceive(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_Click01", playType);
    public static void PlayNewNote() => Play("SFX_C_NewNote", ePlayType.OVERLAP);
    public static void PlayDeletion(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_Deletion", playType);
    public static void PlayClickFail(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_Click03", playType);
    public static void PlaySubLevelHighLight(ePlayType playType = ePlayType.OVERLAP) => Play("SFX_C_Acceleration", playType, delay: 0.1f);
    public static void PlaySummonTorpedoSound() => Play("SFX_C_Complete");
    public static void PlayTorpedoBuildingClickSound() => Play("SFX_C_SwitchFiled");
    public static void PlayBlockSound(bool bBlock) => Play(bBlock ? "SFX_C_CutOff" : "SFX_C_CutOffUndo");
    public static void PlayChangeStage(NEXT_STAGE next, ePlayType playType = ePlayType.OVERLAP) =>
        Play(next == NEXT_STAGE.FIELD ? "SFX_C_SwitchFiled" : "SFX_C_SwitchTerritory", playType);
    public static void PlaySkillSound(SKILL_CONDITION condition, ePlayType playType = ePlayType.OVERLAP) =>
        Play(condition == SKILL_CONDITION.COMPLETE ? "SFX_C_CompleteSkill_End" : "SFX_C_CompleteSkill", playType);
    public static void PlayBarrackTrainSound(int armyTier) =>
        Play(armyTier is 2 or 5 or 9 ? "SFX_C_CompleteArmyWomanHire" : "SFX_C_CompleteArmyHire");
    public static void PlaySelectOrAttackMonster(int MonsterKind, ePlayType playType = ePlayType.OVERLAP) =>
        Play(MonsterKind is 71 or 1001 or 1002 ? "SFX_C_Sail" : $"SFX_F_Monster{MonsterKind:d2}", playType);

    public static void PlaySelectBuilding(int BuildingKind, ePlayType playType = ePlayType.OVERLAP)
    {
        if (_buildings.TryGetValue(BuildingKind, out var clip)) Play(clip, playType);
        else Play($"Select_T_Build_{BuildingKind}");
    }

    public static void PlayResource(eRESOURCE_TYPE type, Node? go = null, ePlayType playType = ePlayType.OVERLAP)
    {
        var clip = type switch
        {
            eRESOURCE_TYPE.eBREAD => "SFX_C_FoodDonation",
            eRESOURCE_TYPE.eWOOD => "SFX_C_WoodDonation",
            eRESOURCE_TYPE.eSILVERMINE => "SFX_C_SilverCoinDonation",
            eRESOURCE_TYPE.eGOLDMINE => "SFX_C_GoldCoinDonation",
            _ => "",
        };
        if (clip != "") Play(clip, playType, go);
    }

    /// <summary>Places to gather from are heard when their menu has asked the server, and those of a story not at all.</summary>
    public static void PlayFieldObject_Select(Occupancy what)
    {
        if (what is not (Occupancy.Resource or Occupancy.StoryIsle)) PlayClickCommon();
    }

    /// <summary>The sea with its music.</summary>
    public static void PlayFieldSounds()
    {
        if (!GameFramework.Instance.audioState) return;
        AudioManager.Instance.StopSound_BGM_AMB();
        AudioManager.Instance.PlayAMB("AMB_F_Sea", 0.3f);
        AudioManager.Instance.PlayBGM("BGM_Field", 0.5f);
    }

    public static void PlayTradeCity_BGM() => AudioManager.Instance.PlayBGM("BGM_TradeCity", 0.5f);

    public static void PlayAMB_InsideBuilding(int buildKind)
    {
        if (Inside(buildKind) is { } clip) AudioManager.Instance.PlayAMB(clip);
    }

    public static void StopAMB_InsideBuilding(int buildKind)
    {
        if (Inside(buildKind) is { } clip) AudioManager.Instance.StopAMB(clip);
    }

    static string? Inside(int buildKind) =>
        buildKind switch { KIND_BUILD_GAMBLINGHOUSE => "AMB_T_Pub", KIND_BUILD_WORKSHOP => "AMB_F_Burn", _ => null };

    public static void PlayTroopsAMB(Node? go, bool bEnable, bool bHungry)
    {
        const string fed = "AMB_T_Troops", hungry = "AMB_T_Troops02";
        if (bEnable)
            AudioManager.Instance.Play3DSound(go, bHungry ? hungry : fed, true, 0, 15, 0.6f, AudioManager.eType.AMB, false,
                Falloff.Linear);
        else
            foreach (var clip in (string[])[fed, hungry]) AudioManager.Instance.StopLoop3DSound(go, clip, AudioManager.eType.AMB);
    }

    /// <summary>A work of the port is done.</summary>
    public static void PlayWorkDone() => Play("SFX_C_Complete");
    public static void PlayResearchDone() => Play("SFX_C_CompleteSkill_End");
    public static void PlayHealers() => Play("SFX_T_HealersHut");

    /// <summary>With a check, many kinds that come in heaps are passed over.</summary>
    public static void PlayUseItemSound(int itemkind = 0, int ItemType = 0, bool bCheck = true)
    {
        if (PublicMethod.IsShieldItem(itemkind)) return;
        var row = itemkind == 0 ? null : TableItemInfo.Instance.Get(itemkind);
        if (row != null && bCheck
            && itemkind is < 1000 or > 50000 or (>= 2000 and <= 2799) or (>= 3700 and <= 3704) or (>= 6100 and <= 6700) or (>= 10000 and <= 39999)) return;
        var type = ItemType > 0 || row == null ? ItemType : row.itemType;
        Play(type switch
        {
            _ when row == null => "SFX_C_UseItem",
            (int)eITEM_TYPE.ITEM_TYPE_BUFF => "SFX_C_UseBuff",
            1 when row.itemUseType == 1 => row.Resource switch
            {
                eRESOURCE_TYPE.eBREAD => "SFX_C_FoodDonation", eRESOURCE_TYPE.eWOOD => "SFX_C_WoodDonation",
                eRESOURCE_TYPE.eSILVERMINE => "SFX_C_SilverCoinDonation", eRESOURCE_TYPE.eGOLDMINE => "SFX_C_UseGold",
                _ => "SFX_C_UseItem",
            },
            _ => "SFX_C_UseItem",
        });
    }
}
