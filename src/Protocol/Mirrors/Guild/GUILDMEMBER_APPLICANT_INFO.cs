/*
 * Describes one applicant, filled either from a received table or from single values. Both ways
 * write every field, but they treat the name's array differently.
 */
namespace PROTOCOL.COMMON;

/// <summary>A player who applied to join the guild.</summary>
public sealed class GUILDMEMBER_APPLICANT_INFO
{
    public long PersonID;
    public short Level;
    public long ApplicantDate;
    public int FaceCharKind;
    public short VipLevel;
    public byte IsOnline;
    public long BattlePower;
    public char[] CharName = new char[21];

    public void Set(Fb.GUILDMEMBER_APPLICANT table)
    {
        PersonID = table.PersonID;
        Level = table.Level;
        ApplicantDate = table.ApplicantDate;
        FaceCharKind = table.FaceCharKind;
        VipLevel = table.VipLevel;
        IsOnline = (byte)table.IsOnline;
        BattlePower = table.BattlePower;
        // Hands over the existing array to be filled, so whoever holds a reference to it sees the
        // new name.
        TKString.StringChar(table.CharName, CharName);
    }

    public void Set(long personid, short level, long applicantData, int faceCharKind, short viplevel, string charName, byte online,
        long battlepower)
    {
        PersonID = personid;
        Level = level;
        ApplicantDate = applicantData;
        FaceCharKind = faceCharKind;
        VipLevel = viplevel;
        IsOnline = online;
        BattlePower = battlepower;
        // Replaces the array with one as long as the name, so a name of five letters gives a
        // length of 5, not 21, and an empty one 0.
        CharName = charName.ToCharArray();
    }
}
