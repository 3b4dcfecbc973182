namespace GaleHarbour;

/// <summary>One line of a chat. Every list and view that shows it holds the same object.</summary>
public sealed partial class CHAT_INFO
{
    /// <summary>In its list no other has it.</summary>
    public long ChatID;
    public int ServerID;
    /// <summary>On the server's clock.</summary>
    public long SendTime;
    public eCHAT_TYPE ChatType;
    /// <summary>As written, and in the player's language when that is known.</summary>
    public string Message = "", TransMessage = "", SourceLanguage = "";
    /// <summary>Shows the one that the player's options do not choose.</summary>
    public bool IsToggleTrans;
    public long GuildID, UserIDSender, userIDReceiver;
    public string LordNameSender = "", GuildNameSender = "", LordNameReceiver = "", GuildNameReceiver = "";
    public int LordImgIDSender, LordImgIDReceiver;
    /// <summary>What a line of the system, or a shared thing, tells of.</summary>
    public string Param = "";
    public short LordLevel, LordImage, VipLevel;

    public CHAT_INFO() { }

    public CHAT_INFO(Fb.CHAT_INFO_BASE chat)
    {
        ChatID = chat.ChatID;
        ServerID = chat.ServerID;
        GuildID = chat.GuildIDSender;
        SendTime = chat.SendTime;
        ChatType = (eCHAT_TYPE)chat.ChatType;
        Message = chat.Message;
        TransMessage = chat.TransMessage;
        Param = chat.Param;
        UserIDSender = chat.UserIDSender;
        LordNameSender = chat.LordNameSender;
        GuildNameSender = chat.GuildNameSender;
        userIDReceiver = chat.UserIDReceiver;
        LordNameReceiver = chat.LordNameReceiver;
        GuildNameReceiver = chat.GuildNameReceiver;
        (LordImgIDSender, LordImgIDReceiver) = (chat.LordImgIdxSend, chat.LordImgIdxReceiver);
        LordLevel = chat.LordLevel;
        LordImage = chat.LordImage;
        VipLevel = chat.VipLevel;
    }

    public static string MergeGuildAndLordName(string guildName, string lordName) =>
        guildName == "" ? lordName : $"[b][{guildName}][/b]{lordName}";

    /// <summary>Told by the system: nobody's name stands before it.</summary>
    public bool IsCityOccupationChat() => ChatType is >= eCHAT_TYPE.GUILD_JOIN and <= eCHAT_TYPE.CHATTYPE_SHIPMATE
        and not (eCHAT_TYPE.MAIL_SHARE or eCHAT_TYPE.COORD_SHARE or eCHAT_TYPE.CHATTYPE_FREEPACKAGE_GET
            or eCHAT_TYPE.CHATTYPE_SYSTEM_COMMON_TEXTKEY or eCHAT_TYPE.CHATTYPE_SYSTEM_COMMON or eCHAT_TYPE.CHATTYPE_DISASSEMBLE_CRITICAL
            or eCHAT_TYPE.CHATTYPE_EQUIPMENT_REFORGE or eCHAT_TYPE.CHATTYPE_PACKAGE_NOTICE_EQUIP or eCHAT_TYPE.CHATTYPE_TOWEROFCHALLENGE
            or eCHAT_TYPE.CHATTYPE_RALLY);
}
