namespace GaleHarbour;

/// <summary>A building of the alliance at sea, or one that it could begin.</summary>
public sealed record GuildHouseLine(int Kind, FIELD_GUILD_INFO? House)
{
    public NrGuildBuildinglnfo? Row => TableGuildBuildingInfo.Instance.Get(Kind, Math.Max(1, House?.Level ?? 1));
    public eGUILDBUILDSTATUS? Status => (eGUILDBUILDSTATUS?)House?.Status;
    public bool IsSite => Status == eGUILDBUILDSTATUS.GUILDBUILDSTATUS_BUILDING;
    public bool IsStored => Status == eGUILDBUILDSTATUS.GUILDBUILDSTATUS_NORELOCATION;

    /// <summary>What a level more takes; none for the largest, and as long as something else has to be done first.</summary>
    public NrGuildBuildinglnfo? Next => Status != eGUILDBUILDSTATUS.GUILDBUILDSTATUS_BUILDED || IsDamaged
        || !HouseGrowth.HasRoom(Kind, House!.Level, Fortress) ? null : HouseGrowth.Next(Kind, House.Level);

    /// <summary>Of the one that stands; others grow only as far.</summary>
    static int Fortress => GuildManager.Instance.GetGuild().GetBuildInfoFromIndex(KIND_BUILD_GUILD_FORTRESS, 0)
        is { Status: (int)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_BUILDED } fortress ? fortress.Level : 0;

    public static string TitleOf(NrGuildBuildinglnfo row) =>
        row.LEVEL < 2 ? Text(row.NAME) : PublicUIMethod.GetSLevelAndName(row.LEVEL, Text(row.NAME));

    public bool IsDamaged => Status == eGUILDBUILDSTATUS.GUILDBUILDSTATUS_BUILDED && House!.HP < Row?.DURABILITY;

    /// <summary>Puts some stones back, for silver.</summary>
    public static void Mend(FIELD_GUILD_INFO house)
    {
        const byte ForBuilding = 1;
        if (TableGuildBuildingInfo.Instance.Get(house.Kind, house.Level) is not { } row) return;
        if (User.Instance.Silver < row.REPAIR_COUNT)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NOT_ENOUGH_SUPPORT_SILVER"));
            return;
        }
        SendBytes(b =>
        {
            var price = b.ASSET(Silver: row.REPAIR_COUNT);
            return b.GS_GUILD_REQUIRE_ASSET_UPDATE_REQ(ForBuilding, house.Kind, house.FieldObjectID,
                (short)GuildManager.Instance.GetGuild().GetBuildIndexFromFieldObjectID(house.Kind, house.FieldObjectID), price, price);
        });
    }

    /// <summary>How much of what it takes is there; of a building that stands, how whole it is.</summary>
    public float Share
    {
        get
        {
            if (House == null || Row is not { } row) return 0;
            if (!IsSite) return row.DURABILITY == 0 ? 1 : (float)House.HP / row.DURABILITY;
            var goods = GuildGift.Goods.Select(good => new GuildGiftLine(Kind, good, House.FieldObjectID)).ToArray();
            return goods.Sum(good => Math.Min(1f, good.Brought / (float)Math.Max(1, good.Most))) / goods.Length;
        }
    }
}
