/*
 * Holds one server as GameServers fills it from a tab-separated line, where an unreadable number
 * becomes 0.
 */
namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>One row of the server list.</summary>
public sealed class GAMESERVER_INFO
{
    public int m_iServID, m_iWorldID;
    public string m_strIP = "";
    public int m_iPort;
    public string m_strServerStatus = "";
    public int m_iCurrentUserNum, m_iMaxUserNum;
    public string m_strIsVisible = "";
    public int m_iOrdering, m_iCurrentDBUserNum, m_iMaxDBUserNum;
}
