using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What an event of all harbours is about this time: a house, a field of research, a thing to use, packages.</summary>
public static class EventAim
{
    public static string Names(eCOMBINE_EVENT_TYPE type, IEnumerable<long> aims) =>
        string.Join(", ", aims.Select(aim => Name(type, (int)aim)).Where(name => name != ""));

    /// <summary>The castle level from which on one can make use of it.</summary>
    public static int Opens(eCOMBINE_EVENT_TYPE type, IEnumerable<long> aims) => type switch
    {
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD => aims.Select(aim => Opening.OfHouse((int)aim)).DefaultIfEmpty().Min(),
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH => Opening.OfHouse(KIND_BUILD_ROYALSOCIETY),
        _ => 0,
    };

    static string Name(eCOMBINE_EVENT_TYPE type, int aim) => type switch
    {
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD => Text(TableBuildingInfo.Instance.Get(aim)?.buildingName),
        eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH =>
            TableRoyalSocietyUIInfo.Instance.GetAll().Values.FirstOrDefault(row => (int)row._group == aim)?.GetGroupName2() ?? "",
        eCOMBINE_EVENT_TYPE.EVENT_USE_ITEM => Text(TableItemInfo.Instance.Get(aim)?.itemName),
        eCOMBINE_EVENT_TYPE.EVENT_PAYBACK_RESOURCE or eCOMBINE_EVENT_TYPE.EVENT_REPEAT_PURCHASE_IMMEDIATE =>
            Text(TableShopPackageInfo.Instance.Get(aim)?.Title),
        _ => "",
    };

    static string Text(string? key) => key == null ? "" : NTextManager.Instance.GetText(key);
}
