using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.Server;

/// <summary>What the player's alliance builds at sea.</summary>
sealed partial class AllianceHousesDesk : Desk
{
    internal static Offset<Fb.FIELD_GUILD> AtSea(FlatBufferBuilder b, Alliance alliance, AllianceHouse house) => b.FIELD_GUILD(house.Id,
        OwnerUID: alliance.Id, CellX: (short)house.X, CellY: (short)house.Y, GuildID: alliance.Id, GuildNickName: alliance.Tag,
        GuildFlagInfo: AllianceDesk.FlagOf(b, alliance), GuildNation: alliance.NationalFlag, Kind: house.Kind, Level: house.Level,
        HP: house.Durability, Status: (sbyte)house.Status, Value1: house.Told, Value2: house.Loaded, Value3: house.Turned,
        IsGuildRegion: 1);

    /// <param name="who">Who has changed something there.</param>
    static Offset<Fb.FIELD_OBJECT_GUILD> Told(FlatBufferBuilder b, Alliance alliance, AllianceHouse house, Person? who = null) =>
        b.FIELD_OBJECT_GUILD(house.Id, UserNickName: who?.Name ?? "", GuildID: alliance.Id, CellX: (short)house.X, CellY: (short)house.Y,
            GuildNickName: alliance.Tag, Kind: house.Kind, FieldObjectID: house.Id, Level: house.Level, HP: house.Durability,
            Status: (sbyte)house.Status, Value1: house.Told, Value2: house.Loaded, Value3: house.Turned);

    /// <summary>All that alliances have built in the player's view.</summary>
    internal (Alliance Alliance, AllianceHouse House)[] HousesInView => [.. Server.Alliances.All.SelectMany(alliance => alliance.Houses,
        (alliance, house) => (alliance, house))
        .Where(each => each.house.Status != AllianceHouse.Stored && At<SeaDesk>().Sees(each.house.X, each.house.Y))];

    internal void SendHouse(Alliance alliance, AllianceHouse house) =>
        Send(b => b.GS_FIELD_WINDOW_GUILD_BROADCASTING_NFY(AtSea(b, alliance, house)));

    internal void SendRemoved(Alliance alliance, AllianceHouse house) => Send(b =>
        b.GS_FIELD_WINDOW_GUILD_REMOVE_BROADCASTING_NFY(alliance.Id, house.Kind, (short)house.X, (short)house.Y, FieldObjectID: house.Id));

    static Offset<Fb.ASSET> Brought(FlatBufferBuilder b, AllianceHouse house) =>
        b.ASSET(house.Brought[0], house.Brought[1], 0, house.Brought[3]);

    internal void SendHouses(Alliance mine)
    {
        Send(b => b.GS_GUILD_BUILD_LIST_NFY((short)mine.Houses.Count, mine.Houses.Select(house => Told(b, mine, house))));
        // Also where nothing lies any more: the client may still know what was brought for the last level
        Send(b => b.GS_GUILD_REQUIRE_ASSET_LIST_NFY(mine.Houses
            .Select(house => b.GUILD_REQUIRE_ASSET(mine.Id, GuildTerms.ForHouses, house.Kind, house.Id, Requirement: Brought(b, house)))));
    }

    internal void TellMended(Alliance alliance, AllianceHouse[] houses) => Send(b => b.GS_GUILD_BUFF_REPAIR_BUILD_NFY(0, alliance.Id,
        houses.Select(house => b.FIELD_OBJECT_REPAIR_INFO(house.Id, house.Durability, (short)house.X, (short)house.Y))));

    /// <summary>How a building of the alliance is now.</summary>
    /// <param name="who">Whose doing it is, if it is a member's.</param>
    internal void TellHouse(Alliance mine, AllianceHouse house, bool isGone, Person? who = null)
    {
        const short ComesToo = 0, NothingBrought = -1;
        if (isGone) Send(b => b.GS_GUILD_BUILD_DELETE_NFY(house.Id, house.Kind, (short)house.X, (short)house.Y));
        else Send(b => b.GS_GUILD_BUILD_UPDATE_ACK(0, house.Id, GuildID: mine.Id, BuildKind: house.Kind,
            CellX: (short)house.X, CellY: (short)house.Y, Level: house.Level, Durability: house.Durability, Status: (sbyte)house.Status,
            RelocationPoint: Alliances.Points(mine), RelocationTime: mine.PointsAt,
            AssetIndex: house.Brought.All(good => good == 0) ? ComesToo : NothingBrought, UserNickName: who?.Name ?? ""));
    }

    void GS_GUILD_BUILD_UPDATE_REQ(Fb.GS_GUILD_BUILD_UPDATE_REQ request)
    {
        var (mine, takesDown) = (MyAlliance, request.Status == AllianceHouse.Stored);
        var result = Judge(!May(eGUILD_AUTH_LOCK_REQUIRE_BUILDING) ? R_FAIL_GUILD_BUILD_AUTH : R_OK);
        if (result == 0)
            result = takesDown ? Server.Alliances.TakeDown(mine!, Myself, request.FieldObjectID)
                : Server.Alliances.Place(mine!, Myself, request.BuildKind, request.FieldObjectID, request.CellX, request.CellY);
        if (result != 0) Send(b => b.GS_GUILD_BUILD_UPDATE_ACK(result, request.FieldObjectID, mine?.Id ?? 0, request.BuildKind));
    }

    /// <summary>The amounts are the table's, whatever the request says; it only names the good.</summary>
    internal void BringForHouse(Fb.GS_GUILD_REQUIRE_ASSET_UPDATE_REQ request, int good)
    {
        const int Enough = -1;
        var mine = MyAlliance;
        var house = mine?.Houses.Find(house => house.Id == request.FieldObjectID);
        var lacks = house != null && good >= 0 && Alliances.Needs(mine!, house, good);
        var needs = lacks ? Alliances.Goal(mine!, house!)!.sRESOURCE[good] : default;
        var terms = lacks ? StudiesDesk.TermsOf(mine!.Members[Me.Uid], good) : default;
        var unit = lacks ? terms.Takes(needs.DONATION_AMOUNT, needs.TOTALRESOURCE - house!.Brought[good]) : 0;
        var damaged = house != null && Alliances.IsDamaged(house);
        var mends = house != null && IsForMending(request, house) && (damaged || request.SupportAsset?.Silver != unit);
        if (damaged && mends)
        {
            Mend(request, mine!, house!);
            return;
        }
        var result = Judge(house == null || good < 0 ? R_FAIL_COMMON_WRONG_REQ : damaged ? R_FAIL_BUILD_CONDITION
            : mends || !lacks ? Enough
            : mine!.Members[Me.Uid].BuildWaits - LocalServer.Now > GuildGift.LongestWait ? R_FAIL_GUILD_ASSETSUPPORT_VALIDTIME
            : R_OK);
        if (result == 0) result = At<StudiesDesk>().PayGift(terms, good, unit, request.UserSubAsset);
        if (result != 0)
        {
            Send(b => b.GS_GUILD_REQUIRE_ASSET_UPDATE_ACK(result, mine?.Id ?? 0, UserID: Me.Uid, Type: request.Type,
                FieldObjectID: request.FieldObjectID, Kind: request.Kind, UserAsset: Stocks(b)));
            return;
        }
        var member = mine!.Members[Me.Uid];
        member.BuildWaits = Math.Max(LocalServer.Now, member.BuildWaits) + GuildGift.Wait;
        Me.Honour += needs.HONOR_POINT;
        Server.Alliances.Give(mine, Myself, house!, good, terms.Arrives(unit), terms.Present);
        At<StudiesDesk>().EndOffer(member, terms);
        Count(eEVENTCONDITION_TYPE.DONATION_GUILD, 0, 1);
    }

    /// <summary>Somebody may still see it whole, or damaged: only its price tells a gift from mending.</summary>
    static bool IsForMending(Fb.GS_GUILD_REQUIRE_ASSET_UPDATE_REQ request, AllianceHouse house) =>
        house.Status == AllianceHouse.Built
        && request.SupportAsset?.Silver == TableGuildBuildingInfo.Instance.Get(house.Kind, house.Level)!.REPAIR_COUNT;

    /// <summary>Mending takes silver alone, and as often as somebody likes.</summary>
    void Mend(Fb.GS_GUILD_REQUIRE_ASSET_UPDATE_REQ request, Alliance mine, AllianceHouse house)
    {
        var result = Judge(R_OK);
        if (result == 0) result = Pay(new(Silver: TableGuildBuildingInfo.Instance.Get(house.Kind, house.Level)!.REPAIR_COUNT));
        if (result != 0)
        {
            Send(b => b.GS_GUILD_REQUIRE_ASSET_UPDATE_ACK(result, mine.Id, UserID: Me.Uid, Type: request.Type, FieldObjectID: house.Id,
                Kind: house.Kind, UserAsset: Stocks(b)));
            return;
        }
        TellGift(mine, Myself, house);
        Server.Alliances.Mend(mine, Myself, house);
        Count(eEVENTCONDITION_TYPE.DONATION_GUILD, 0, 1);
    }

    internal void TellGift(Alliance alliance, Person giver, AllianceHouse house, int present = 0)
    {
        var member = alliance.Members[giver.Id];
        var now = LocalServer.Now;
        Send(b => b.GS_GUILD_REQUIRE_ASSET_UPDATE_ACK(0, alliance.Id, UserID: giver.Id, Type: GuildTerms.ForHouses, FieldObjectID: house.Id,
            Kind: house.Kind, SupportAsset: Brought(b, house), UserAsset: Stocks(b), UserHonorPoint: Me.Honour,
            MemberContribution: member.Contribution, GuildHonor: alliance.Honour, BuildCoolTime: Math.Max(0, member.BuildWaits - now),
            BuildLastCoolTime: now, SkillCoolTime: Math.Max(0, member.Waits - now), SkillLastCoolTime: now, RewardItemKind: present,
            BuffSkillCoolTime: Math.Max(0, member.SkillWaits - now), BuffSkillLastCoolTime: now));
    }
}
