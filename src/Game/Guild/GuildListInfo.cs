namespace GaleHarbour;

/// <summary>One guild in a list of guilds.</summary>
public sealed class GuildListInfo
{
    public long _id;
    public short _rank;
    public string _name = "", _nickname = "", _masterName = "";
    public int _point;
    public short _memberNum, _memberMax;
    public int _levelCondition, _PointCondition;
    public short _languageID, _flagID, _symbolID;
}
