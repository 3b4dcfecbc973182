namespace GaleHarbour;

// Members of the alliance who visit the harbour.
public sealed partial class NrReceiveGame
{
    void GS_GUILD_MEMBER_EVENT_ALL_NFY(Fb.GS_GUILD_MEMBER_EVENT_ALL_NFY nfy)
    {
        if (nfy.Result != 0) return;
        var visitors = User.Instance.guildMemberEvent_UIDList;
        Array.Clear(visitors);
        foreach (var (slot, member) in nfy.SlotIndex.Zip(nfy.GuildMemberUID))
            if (slot >= 0 && slot < visitors.Length) visitors[slot] = member;
        TerritoryUnit_GuildMember.UpdateGuildMember();
    }

    void GS_GUILD_MEMBER_EVENT_REWARD_ACK(Fb.GS_GUILD_MEMBER_EVENT_REWARD_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        Bag.SetItemNum(ItemTrace.VisitorsPresent, ack.ItemKind, ack.ItemCountSrv);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.Items, 0);
        if (ack.MemberSlotIndex >= 0 && ack.MemberSlotIndex < User.Instance.guildMemberEvent_UIDList.Length)
            User.Instance.guildMemberEvent_UIDList[ack.MemberSlotIndex] = 0;
        TerritoryUnit_GuildMember.GetGuildMember(ack.MemberSlotIndex)?.PlayGoodBye(ack.ItemKind, ack.ItemCountAdd);
    }
}
