/*
 * Takes three bytes in RawSerializer's form, one for each flag.
 */
namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_Board_PGList_REQ"/>.</summary>
public sealed class SU_Board_PGList_ACK
{
    public bool notice;
    public bool eventNews;
    public bool result;
}
