namespace GaleHarbour;

// What the guild's fortress and buoys yield, and its skills that are called on from there.
public sealed partial class NrReceiveGame
{
    /// <summary>Fleets that were there for something else are on their way home.</summary>
    void GS_GUILD_BUILD_RESOURCE_UPDATE_ACK(Fb.GS_GUILD_BUILD_RESOURCE_UPDATE_ACK ack)
    {
        if (ack.FieldObjectGuild is not { } house || Refused(ack, ack.Result)) return;
        if (GuildManager.Instance.GetBuildInfoFromFieldObjectID(house.FieldObjectID) != null) GuildManager.Instance.AddBuildInfo(house);
        GuildChanged(eGameEvent.GuildInfo_BuildingResource);
        if (TableGuildBuildingInfo.Instance.Get(house.Kind) is not { } row) return;
        var (name, me) = (Text(row.NAME), User.Instance.UID);
        if (ack.Modifier == me)
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_GUILD_FORT_RESOURCE_SETING_CHANGE_RESULT"), name,
                ((eRESOURCE_TYPE)house.Value1).GetResourceTypeName2()));
        if (ack.WithdrawUsers.Contains(me))
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_GUILD_FORT_RESOURCE_SETING_CHANGE_SHIP_RETURN"), name));
    }

    /// <summary>A skill was called on: all see it at the fortress and the buoys.</summary>
    void GS_GUILD_BUFF_BUILDING_POS_ACK(Fb.GS_GUILD_BUFF_BUILDING_POS_ACK ack)
    {
        if (ack.UserID == 0) return;
        foreach (var place in ack.FieldPosInfo) HouseAt(0, place.CellX, place.CellY)?._AttachItemPeriodUsingEffect();
    }
}
