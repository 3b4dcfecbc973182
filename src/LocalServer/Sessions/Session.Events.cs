using static GaleHarbour.GameDefine;

namespace GaleHarbour.Server;

/// <summary>Events of all servers: each week the scholars hurry in another field, and the builders at another house.</summary>
public sealed partial class Session
{
    const int Festival = 1, Week = 7 * 24 * 3600;
    const long ResearchSaving = 2000, BuildSaving = 1000;   // in ten-thousandths

    static readonly NrRoaySocietyDataInfo.Group[] _fields =
        [NrRoaySocietyDataInfo.Group.ARMY, NrRoaySocietyDataInfo.Group.RESOURCE, NrRoaySocietyDataInfo.Group.MANAGEMENT, NrRoaySocietyDataInfo.Group.FLEET];
    static readonly int[] _houses = [KIND_BUILD_SHIPYARD, KIND_BUILD_DEPOT, KIND_BUILD_HOSPITAL, KIND_BUILD_EMBASSY, KIND_BUILD_WAREHOUSE];

    static long ThisWeek => LocalServer.Now / Week;
    static int Field => (int)_fields[ThisWeek % _fields.Length];
    static int House => _houses[ThisWeek % _houses.Length];

    /// <summary>No mission runs.</summary>
    void GS_EVENT_MISSION_LIST_GET_REQ(Fb.GS_EVENT_MISSION_LIST_GET_REQ request) =>
        Send(b => b.GS_EVENT_MISSION_LIST_GET_ACK(Judge(Refusal.None)));

    void SendEvents() => Send(b =>
    {
        (eCOMBINE_EVENT_TYPE Type, string Name, string Icon, int Target, long Saving)[] events =
            [(eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH, "UI_FESTIVAL_EVENT_RESEARCH", "potion", Field, ResearchSaving), (eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD, "UI_FESTIVAL_EVENT_BUILD", "hammer", House, BuildSaving)];
        var start = ThisWeek * Week;
        var told = events.Select((each, i) => b.COMBINE_COMP_LOGIN_EVENT(Group: Festival, Order: i, CompID: i + 1, EventST: start,
            EventET: start + Week, Season: (int)ThisWeek, IconKey: each.Name, IconPath: each.Icon, HelpKey: $"{each.Name};{each.Name}_HELP",
            EventTarget: [each.Target], EventValue: [each.Saving])).ToArray();
        var group = b.COMBINE_COMP_LOGIN(Group: Festival, IconKey: "UI_FESTIVAL_EVENT_GROUP", IconPath: "flag",
            TitleKey: "UI_FESTIVAL_EVENT_GROUP", Event: told);
        return b.GS_COMBINE_LOGIN_DATA_NFY([group],
            events.Select((each, i) => b.COMBINE_COMP_STATE(CompID: i + 1, CompType: (int)each.Type)));
    });
}
