namespace GaleHarbour;

/// <summary>One guild in a list of guilds.</summary>
public sealed class GuildListInfo(Fb.GUILD_LIST table)
{
    public readonly long _id = table.GuildID, _battlePower = table.BattlePower;
    public readonly short _rank = table.Rank, _memberNum = table.CurGuildNum, _memberMax = table.MaxGuildNum;
    public readonly short _languageID = table.LanguageID;
    public readonly string _name = table.GuildName, _masterName = table.MasterName;
    public readonly string _nickname = table.GuildNickName is "" ? "Non" : table.GuildNickName;
    public readonly int _point = table.Point, _levelCondition = table.JoinConditionLevel, _PointCondition = table.JoinConditionPoint;
    public readonly int _masterFace = table.MasterCharID;
    public readonly short _flagID = table.FlagInfo?.FlagID ?? 0, _symbolID = table.FlagInfo?.SymbolID ?? 0;
    public readonly bool _immediateJoin = table.ImmediateJoin != 0;
}
