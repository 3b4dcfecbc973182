namespace GaleHarbour;

/// <summary>A conversation in the list of all: with a player, or in a room.</summary>
public sealed record ChatTalk(ChatCategory Category, string Name, CHAT_INFO? Last, int New, int Face, string Members)
{
    public static ChatTalk Of(Conversation talk) => new(new(eCHAT_CATEGORY.PERSONAL, talk.Partner),
        PublicUIMethod.MergeGuildAndLrodName(talk.GuildName, TableAINameInfo.Instance.Parse(talk.LordName)),
        talk.LastChat is { } said && BlockList.Instance.HasBlocked(said.UserIDSender) ? null : talk.LastChat, talk.NewCnt,
        talk.LastChat is not { } last ? 0 : last.UserIDSender != talk.Partner ? last.LordImgIDReceiver : last.LordImage, "");

    public static ChatTalk Of(ChatRoom room) =>
        new(new(eCHAT_CATEGORY.GROUP, room.ChatRoomID), Markup.Escape(room.Title), room.lastChat, room.newCount,
        room.lastChat is { LordImage: > 0 and var face } ? face : User.Instance.LORD.GetImage(), room.memberCount.ToString());
}
