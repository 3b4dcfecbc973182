/*
 * Keeps a work and its count of supports apart from the received buffer. Set refills the object in
 * place, name array included, and Clone gives a copy that later calls of Set do not change.
 */
namespace PROTOCOL.COMMON;

/// <summary>A member's work that guild mates can support.</summary>
public sealed class GUILD_WORK_INFO
{
    public char[] LordName = new char[21];
    public long WorkID, GuildID, UserID;
    public short LordImage;
    public byte WorkType;
    public int WorkKind;
    public long StartTime, CompleteTime;
    public int SupportCount, MaxSupportCount;

    public void Set(Fb.GUILD_SUPPORT_WORK table)
    {
        TKString.StringChar(table.LordName, LordName);
        WorkID = table.WorkID;
        GuildID = table.GuildID;
        UserID = table.UserID;
        LordImage = table.LordImage;
        WorkType = (byte)table.WorkType;
        WorkKind = table.WorkKind;
        StartTime = table.StartTime;
        CompleteTime = table.CompleteTime;
        SupportCount = table.SupportCount;
        MaxSupportCount = table.MaxSupportCount;
    }

    public GUILD_WORK_INFO Clone()
    {
        var copy = (GUILD_WORK_INFO)MemberwiseClone();
        // MemberwiseClone copies only the reference to the array, so without this line a refill of
        // one object would also rename the other.
        copy.LordName = (char[])LordName.Clone();
        return copy;
    }
}
