namespace GaleHarbour;

// What kind of server this is, and small rules about ids, names and places.
public static partial class PublicMethod
{
    static bool BySeaOfDeath => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SEAOFDEATH);

    public static bool IsSeaOfDeathServer(int serverID) =>
        serverID >= TableConstData.Instance.CONST_BATTLEROYAL_START_SERVER_ID
            && serverID <= TableConstData.Instance.CONST_BATTLEROYAL_END_SERVER_ID;

    public static bool IsBattleRoyalServer() =>
        BySeaOfDeath ? IsSeaOfDeathServer(User.Instance.m_ServerID) : User.Instance.m_ServerType == 1;
    public static bool IsNormalServer() => BySeaOfDeath ? !IsSeaOfDeathServer(User.Instance.m_ServerID) : User.Instance.m_ServerType == 0;
    public static int GetSeaOfDeathServerGrade(int serverID) =>
        TableSeaOfDeathConditionInfo.Instance.GetFromServerID(serverID)?._grade ?? 0;

    static int SeasonState => User.Instance.m_SeaOfDeathSeasonInfo.CurrentState;
    public static bool IsInProgressBattleRoyal() => BySeaOfDeath ? SeasonState is >= 6 and <= 8 : SeasonState is >= 3 and <= 5;
    public static bool IsStartBattleRoyal() => BySeaOfDeath ? SeasonState is >= 2 and <= 8 : SeasonState is >= 3 and <= 5;

    /// <summary>Tells a player who is out of the battle royal that this cannot be done any more.</summary>
    public static bool IsValidBattleRoyalUser()
    {
        if (!IsBattleRoyalServer() || User.Instance.BattleUserStatus != eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_OUT) return true;
        PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_COMBINE_SERVER_BATTLE_IMPOSSIBLE_ACTION_02"));
        return false;
    }

    /// <summary>Buildings that stand idle on a battle royal server.</summary>
    public static bool IsUnsupportedBuildingByBattleRoyal(int buildingKind) =>
        buildingKind is GameDefine.KIND_BUILD_WAREHOUSE or GameDefine.KIND_BUILD_WATCHTOWER or GameDefine.KIND_BUILD_GAMBLINGHOUSE
            or GameDefine.KIND_BUILD_WORKSHOP or GameDefine.KIND_BUILD_TRADING_DELEGATION or GameDefine.KIND_BUILD_NOTICEBOARD;

    public static bool IsEmpireNPC(long guildID) => guildID is >= GameDefine.GUILD_AI_ID_MIN and <= GameDefine.GUILD_AI_ID_MAX;
    public static bool IsNotoriousPirate(string lordname) => lordname.Contains('@') && lordname.Contains("_999_");
    public static bool IsNotoriousPirate(long guildID) => guildID == GameDefine.NOTORIOUS_PIRATE_GUILDID;
    /// <summary>How long what the player's guild has used still helps; 0 without it.</summary>
    public static long GetGuildBuffRemainTime(int buffkind) =>
        User.Instance.HasGuild() && GuildManager.Instance.GetGuild().GetBuffEnd(buffkind) is > 0 and var end
            ? Math.Max(0, ServerClock.Left(end)) : 0;

    public static bool IsMermaidIsle(int iPortID) =>
        iPortID is >= GameDefine.MERMAIDISLE_MAP_PORT_MIN and < GameDefine.MERMAIDISLE_MAP_PORT_MAX;
    public static bool IsBrackhaven(int iPortID) =>
        iPortID >= TableConstData.Instance.CONST_BRACKHAVEN_PORT_ID_MIN && iPortID < TableConstData.Instance.CONST_BRACKHAVEN_PORT_ID_MAX;

    public static bool UsingIsleFireFlag(uint status) => ((GameDefine.eFIELD_ISLE_STATUS)status
        & (GameDefine.eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_FIRE | GameDefine.eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_BIGFIRE_CASTLE | GameDefine.eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_FIRE_CASTLE)) != 0;

    public static bool IsArmyCommand(byte Command) =>
        (GameDefine.eCOMMAND_TYPE)Command is GameDefine.eCOMMAND_TYPE.ARMY_TYPE or GameDefine.eCOMMAND_TYPE.ARMY_TIERUP_TYPE;
    public static bool IsLoginBlock(int blockmode) => blockmode == 5;
    public static bool IsGuildResearch(int skillKind) => GuildLearning.IsResearch(skillKind);
    public static bool IsGuildActiveSkill(int skillKind) => skillKind < GameDefine.SKILL_GUILDSKILL_KIND;

    public static FieldType GetFieldType(int StoryID) => StoryID > 0 ? FieldType.STORY : FieldType.PVP;

    public static string GetLordSkillPresetString(int PresetNum) =>
        PresetNum is >= 0 and < GameDefine.LORD_SKILL_PRESET_MAX ? new[] { "I", "II", "III", "IV" }[PresetNum] : "";

    public static void Find_GuildList()
    {
        if (!User.Instance.HasGuild() && Territory.Instance.GetCastleLevel() < TableConstData.Instance.CONST_GUILD_REQUIREMENTS_TO_JOIN)
        {
            PublicSoundMethod.PlayClickFail();
            ErrorNetworkHandler.OnError(R_FAIL_GUILD_CONDITION_QUEST);
            return;
        }
        GuildListDlg.OpenList();
    }

    /// <summary>Asks for the player's arena fleet.</summary>
    public static void sendGetBattleDeck() => SendBytes<Fb.GS_BATTLEGROUND_DECK_GET_REQ>();
}
