/*
 * Gives the guild its calls for notices, the log and the funds, each handed on to Pending without
 * its arguments. Calls that return nothing use Do, and those with a result use Value with the type
 * they return. No state is kept here.
 */
namespace GaleHarbour;

// The notice board, the log and the funds.
public sealed partial class Guild
{
    public void AddGuildNoticeBoardList(Fb.GS_GUILD_NOTICE_BOARD_LIST_GET_ACK ack) => Pending.Do();
    public void AddNoticeBoard(Fb.GUILD_NOTICE notice, bool isNew) => Pending.Do();
    public void SortNoticeList() => Pending.Do();
    public void DeleteNoticeBoard(long noticeID) => Pending.Do();
    public bool IsNewNotice(long noticeID) => Pending.Value<bool>();
    public void ReadNoticePrefs(long noticeID) => Pending.Do();

    public void AddGuildLogList(Fb.GS_GUILD_LOG_GET_ACK ack) => Pending.Do();
    public void AddGuildLog(Fb.GUILD_LOG log) => Pending.Do();
    public void SortGuildLogList() => Pending.Do();
    public void OnLanguageChange_GuildLog() => Pending.Do();

    public void AddGuildFunds(int fundKind, int amount) => Pending.Do();
    public int GetTaxFunds() => Pending.Value<int>();
    public void ClearGuildFunds() => Pending.Do();
    public void ClearFunds() => Pending.Do();
}
