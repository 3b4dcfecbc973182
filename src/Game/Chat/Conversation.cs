namespace GaleHarbour;

/// <summary>A talk with one other player, with its last line and how many lines have not been read.</summary>
public sealed record Conversation(long Partner, CHAT_INFO? LastChat, int NewCnt)
{
    public long LastSendTime => LastChat?.SendTime ?? 0;

    bool FromPartner => LastChat?.UserIDSender == Partner;
    public string LordName => (FromPartner ? LastChat?.LordNameSender : LastChat?.LordNameReceiver) ?? "";
    public string GuildName => (FromPartner ? LastChat?.GuildNameSender : LastChat?.GuildNameReceiver) ?? "";
}
