namespace GaleHarbour;

/// <summary>Somebody in a room of the chat.</summary>
public sealed record ChatRoomMember(long UserID, string GuildName, string LordName, int MemberLordImgID, short MemberVipLevel)
{
    public ChatRoomMember(Fb.CHATROOMMEMBER member)
        : this(member.UserID, member.GuildName, member.LordName, member.LordImgID, member.VipLevel) { }
}
