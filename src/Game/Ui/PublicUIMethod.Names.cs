namespace GaleHarbour;

// Levels, names and labels.
public static partial class PublicUIMethod
{
    /// <summary>Gold levels count anew from 1.</summary>
    public static int GetConvertSLevel(int curLevel) => PublicMethod.IsGoldLevel(curLevel) ? curLevel - 30 : curLevel;
    public static string GetSLevelString(int curLevel, bool bFieldObject = false) => GetConvertSLevel(curLevel).ToString();
    /// <summary>The sign before a level.</summary>
    public static string GetLevelCommonString(int level) => Pending.Value("");
    public static string GetLevelString(int level) => Pending.Value(level.ToString());
    public static string GetBuildingLevelString(int level) => Pending.Value(level.ToString());
    public static string GetEquipmentLevelString(int level, short setType) => Pending.Value(level.ToString());
    public static string GetLevelBGString(int curLevel, bool bFieldObject) => Pending.Value("");
    public static string MergeMainAndSubLevelString(long value) =>
        value % 100 == 0 ? GetSLevelString((int)(value / 100)) : $"{GetConvertSLevel((int)(value / 100))}-{value % 100}";
    public static string GetLevelAndName(int level, string name) => $"{GetLevelString(level)} {name}";
    public static string GetSLevelAndName(int level, string name) => $"{GetLevelCommonString(level)}{GetConvertSLevel(level)} {name}";

    /// <summary>The guild's short name in brackets; 999 stands for no guild.</summary>
    public static string GuildName(string? guildName) => guildName is null or "" or "999" ? "" : $"[b][{guildName}][/b]";
    public static string MergeGuildAndLrodName(string? guildName, string lordName) => GuildName(guildName) + lordName;
    public static string GetGuildMessage(string guildMsg, string guildNickname) => Pending.Value(guildMsg);
    public static string GetServerName(int nServerID) => Pending.Value("");
    public static string GetServerFirstName(int nCombinationCount) => Pending.Value("");
    public static string GetShipMateName(int mateKind) => Pending.Value("");
    public static string GetBuffDescription(uint buffKind) => Pending.Value("");
    public static string MakeBuffString(NrBuffElemInfo buffElem, int level) => Pending.Value("");
    public static string AddGradeToCraftMaterialName(int itemKind) => Pending.Value("");
    public static string AddPrefixToEquipmentByMaterialKind(int materialKind, string equipname) => Pending.Value(equipname);

    public static string GetString_CombineCondition(eCOMBINE_EVENT_TYPE eventType, long value) => Pending.Value("");
    public static string GetString_CombinePoint(eCOMBINE_POINT_TYPE pointType, long value) => Pending.Value("");
    public static string GetGuildWorkText(eCOMMAND_TYPE workType, int workKind) => Pending.Value("");
    public static string GetKilometerString() => Pending.Value("");
    public static string GetVersionString() => Pending.Value("");
}
