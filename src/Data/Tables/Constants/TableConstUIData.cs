namespace GaleHarbour;

/// <summary>Numbers and names of the client's own screens.</summary>
public sealed class TableConstUIData : ConstTable<TableConstUIData>
{
    public int CONST_SIZE_FONT_NOTICE = 18;
    /// <summary>Item kinds that are shown without a maximum, joined by ;.</summary>
    public string CONST_NO_MAX_COUNT_ITEM_KIND = "";
    public int CONST_STANDARD_UPPER_LEVEL = 30;
    public string CONST_EVENT_MISSION_IMG_URL = "";
    public int CONST_RUM_CHECK_TERM = 10, CONST_RUM_SHOW_SHOP = 5, CONST_RUM_ITEM_KIND = 200, CONST_RUM_MAX_BUFF_PERCENT = 500;
    public int CONST_PEACEBUFF_INDEX;
    public string CONST_COMBINE_EVENT_IMG_URL = "";
    public int CONST_WEB_ATTEND_ORDERNUM = 2;
    public string CONST_WEB_ATTEND_ICONIMAGE = "gift", CONST_WEB_ATTEND_ICONTITLE = "UI_SPECIAL_ATTENDANCE_TITLE";
    public int CONST_PERIOD_EVENT_ORDERNUM = 3;
    public string CONST_PERIOD_EVENT_ICONIMAGE = "cart", CONST_PERIOD_EVENT_ICONTITLE = "UI_EVENT_LINK_TITLE";
    public int CONST_EVENT_MISSION_ORDERNUM = 4;
    public string CONST_EVENT_MISSION_ICONIMAGE = "scroll", CONST_EVENT_MISSION_ICONTITLE = "UI_EVENTMISSION_TITLE_MENU";
    public int CONST_TIERUP_SHOW_FORTRESS_LEVEL = 9, CONST_IMMOTAL_TIERUP_SHOW_FORTRESS_LEVEL = 21, CONST_SWIPE_BANNER_MAX_COUNT = 5;

    public const int NOVICEGUIDE_LEVEL_MAX = 15;

    List<int>? _noMaxItems;

    TableConstUIData() { }

    public override void Load(string ndtfile, bool useMD5)
    {
        _noMaxItems = null;
        base.Load(ndtfile, useMD5);
    }

    public List<int> ListNoMaxItemKind =>
        _noMaxItems ??= [.. CONST_NO_MAX_COUNT_ITEM_KIND.Split(TableConst.SEMICOLON)
            .Select(kind => int.TryParse(kind, out var number) ? number : 0).Where(kind => kind != 0)];

    public bool IsDontMaxCount(int itemKind) => ListNoMaxItemKind.Contains(itemKind);
}
