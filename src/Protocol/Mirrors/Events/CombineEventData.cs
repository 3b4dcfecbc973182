/*
 * Holds the settings, schedule and progress of one competition without any logic of its own. Lists
 * and texts start empty and not null, so they can be read before isLoaded is set.
 */
namespace PROTOCOL.COMMON;

/// <summary>One competition between servers.</summary>
public sealed class CombineEventData
{
    public int EventID;
    public GameDefine.eCOMBINE_EVENT_TYPE EventType;
    public int Group, Order, Season;
    public List<long> TargetValues = [], EventValues = [];
    public int MaxRepeatCnt, CurRepeatCnt;
    public long StartTime, EndTime, RewardStart, RewardEnd;
    public string TitleKey = "", IconImageName = "", HelpKey = "", BackImageName = "";
    public int ImageVer, RecieveCount, OpenCastleLevel;
    public long CurCount;

    /// <summary>Whether the details have arrived.</summary>
    public bool isLoaded;
}
