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
    void GS_EVENT_MISSION_LIST_GET_REQ(Fb.GS_EVENT_MISSION_LIST_GET_REQ request) => Send(b => Fb.GS_EVENT_MISSION_LIST_GET_ACK.CreateGS_EVENT_MISSION_LIST_GET_ACK(b, Judge(Refusal.None)));

    void SendEvents() => Send(b =>
    {
        (eCOMBINE_EVENT_TYPE Type, string Name, string Icon, int Target, long Saving)[] events =
            [(eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH, "UI_FESTIVAL_EVENT_RESEARCH", "potion", Field, ResearchSaving), (eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD, "UI_FESTIVAL_EVENT_BUILD", "hammer", House, BuildSaving)];
        var start = ThisWeek * Week;
        var told = events.Select((each, i) => Fb.COMBINE_COMP_LOGIN_EVENT.CreateCOMBINE_COMP_LOGIN_EVENT(b, Group: Festival, Order: i, CompID: i + 1, EventST: start, EventET: start + Week, Season: (int)ThisWeek,
            IconKey: Text(each.Name), IconPath: Text(each.Icon), HelpKey: Text($"{each.Name};{each.Name}_HELP"),
            EventTarget: Fb.COMBINE_COMP_LOGIN_EVENT.CreateEventTargetVector(b, [each.Target]), EventValue: Fb.COMBINE_COMP_LOGIN_EVENT.CreateEventValueVector(b, [each.Saving]))).ToArray();
        var group = Fb.COMBINE_COMP_LOGIN.CreateCOMBINE_COMP_LOGIN(b, Group: Festival, IconKey: Text("UI_FESTIVAL_EVENT_GROUP"), IconPath: Text("flag"), TitleKey: Text("UI_FESTIVAL_EVENT_GROUP"),
            Event: Fb.COMBINE_COMP_LOGIN.CreateEventVector(b, told));
        return Fb.GS_COMBINE_LOGIN_DATA_NFY.CreateGS_COMBINE_LOGIN_DATA_NFY(b, Fb.GS_COMBINE_LOGIN_DATA_NFY.CreateCompClientVector(b, [group]),
            Fb.GS_COMBINE_LOGIN_DATA_NFY.CreateCompStateVector(b, [.. events.Select((each, i) => Fb.COMBINE_COMP_STATE.CreateCOMBINE_COMP_STATE(b, CompID: i + 1, CompType: (int)each.Type))]));

        VectorOffset Text(string text) => Session.Text(b, text);
    });
}
