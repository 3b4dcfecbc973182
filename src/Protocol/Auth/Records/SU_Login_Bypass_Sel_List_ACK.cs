/*
 * Takes 278 bytes in RawSerializer's form, of which charName at the end fills 258.
 */
namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_Login_Bypass_Sel_List_REQ"/>.</summary>
public sealed class SU_Login_Bypass_Sel_List_ACK
{
    public long userSN;
    public int worldID;
    public int charID;
    public int charLevel;
    [Length(129)] public string charName = "";
}
