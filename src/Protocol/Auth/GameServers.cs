/*
 * Takes the socket's answer apart: plain fields are copied, and the lines under "[List]" in its
 * text become GAMESERVER_INFO rows.
 */
namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_SERVERINFO_REQ"/> as the web gives it; the socket's answer is turned into it.</summary>
public sealed class GameServers
{
    const string Head = "[List]";

    public int LastConnected_serverID, serverListCount;
    public List<GAMESERVER_INFO> serverList = [];
    public string maintenance_msg = "";

    public GameServers() { }

    public GameServers(SU_SERVERINFO_ACK ack)
    {
        LastConnected_serverID = ack.LastConnected_serverID;
        // Copied as sent, not counted, so it can differ from the number of rows kept below.
        serverListCount = ack.serverListCount;
        maintenance_msg = ack.maintenance_msg;
        var lines = ack.serverList.Split('\n').Select(line => line.TrimEnd('\r'));
        // Rows run from the line after Head to the next line that begins with '['. Without Head
        // the list stays empty.
        foreach (var line in lines.SkipWhile(line => line != Head).Skip(1).TakeWhile(line => !line.StartsWith('[')))
        {
            // A row needs at least eleven columns; shorter ones, blank lines included, are
            // skipped, and further columns are ignored.
            if (line.Split('\t') is not [var id, var world, var host, var port, var status, var users, var most, var visible, var order,
                var known, var room, ..]) continue;
            serverList.Add(new()
            {
                m_iServID = Number(id), m_iWorldID = Number(world), m_strIP = host, m_iPort = Number(port), m_strServerStatus = status,
                m_iCurrentUserNum = Number(users), m_iMaxUserNum = Number(most), m_strIsVisible = visible,
                m_iOrdering = Number(order), m_iCurrentDBUserNum = Number(known), m_iMaxDBUserNum = Number(room),
            });
        }
    }

    static int Number(string text) => int.TryParse(text, out var number) ? number : 0;
}
