using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.Server;

/// <summary>The board of the player's alliance, its roll-call, and how its gains are shared out.</summary>
sealed class BoardDesk : Desk
{
    Offset<Fb.GUILD_NOTICE> Told(FlatBufferBuilder b, Alliance alliance, AllianceNotice notice) =>
        b.GUILD_NOTICE(notice.Id, alliance.Id, UserRank: (sbyte)notice.Rank, UserName: notice.Who, UserImg: notice.Face,
            Title: notice.Title, Contents: notice.Text, Time: notice.At, VipLevel: PatronLevelOf(notice.Writer));

    void GS_GUILD_NOTICE_BOARD_LIST_GET_REQ(Fb.GS_GUILD_NOTICE_BOARD_LIST_GET_REQ request) =>
        Send(b => b.GS_GUILD_NOTICE_BOARD_LIST_GET_ACK(request.NoticeID, request.Direction,
            MyAlliance is { } mine ? mine.Notices.Select(notice => Told(b, mine, notice)) : []));

    void GS_GUILD_NOTICE_BOARD_SET_REQ(Fb.GS_GUILD_NOTICE_BOARD_SET_REQ request)
    {
        var (mine, rules) = (MyAlliance, TableConstData.Instance);
        var fits = request.Title.Trim().Length is var title && title > 0 && title <= rules.CONST_MAIL_MAX_TEXT_COUNT_TITLE
            && request.Contents.Trim().Length is var text && text > 0 && text <= rules.CONST_MAIL_MAX_TEXT_COUNT_CONTENTS;
        var result = Judge(!May(eGUILD_AUTH_WRITE_NOTICE) ? R_FAIL_GUILD_BUILD_AUTH : fits ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result != 0)
        {
            Send(b => b.GS_GUILD_NOTICE_BOARD_SET_ACK(result, Me.Uid));
            return;
        }
        Server.Alliances.PinUp(mine!, Myself, request.Title.Trim(), request.Contents.Trim());
        Server.Alliances.Tell(mine!,
            session => session.Send(b => b.GS_GUILD_NOTICE_BOARD_SET_ACK(0, Me.Uid, Told(b, mine!, mine!.Notices[0]))));
    }

    void GS_GUILD_NOTICE_BOARD_DEL_REQ(Fb.GS_GUILD_NOTICE_BOARD_DEL_REQ request)
    {
        var mine = MyAlliance;
        var result = Judge(!May(eGUILD_AUTH_WRITE_NOTICE) ? R_FAIL_GUILD_BUILD_AUTH : R_OK);
        if (result == 0) mine!.Notices.RemoveAll(notice => notice.Id == request.NoticeID);
        if (result != 0) Send(b => b.GS_GUILD_NOTICE_BOARD_DEL_ACK(result, request.NoticeID));
        else Server.Alliances.Tell(mine!, session => session.Send(b => b.GS_GUILD_NOTICE_BOARD_DEL_ACK(0, request.NoticeID)));
    }

    // ---- roll-call

    void GS_GUILD_ATTENDANCETIME_GET_REQ(Fb.GS_GUILD_ATTENDANCETIME_GET_REQ request)
    {
        if (MyAlliance is not { } mine)
        {
            Send(b => b.GS_GUILD_ATTENDANCETIME_GET_ACK(R_FAIL_NOT_GUILD));
            return;
        }
        Server.Alliances.HandOut(mine);
        Send(b => b.GS_GUILD_ATTENDANCETIME_GET_ACK(0, mine.Id, Server.Alliances.Members(mine).Select(each =>
            b.GUILDMEMBER_ATTENDANCETIME(each.Person.Id, each.Person.Name, each.Member.Rank,
                Alliances.Answered(mine, each.Person, each.Member)))));
    }

    void GS_GUILD_MEMBER_ATTENDANCETIME_SET_REQ(Fb.GS_GUILD_MEMBER_ATTENDANCETIME_SET_REQ request)
    {
        const sbyte TooSoon = 1;
        var mine = MyAlliance;
        var result = Judge(mine != null && Alliances.MayAnswer(mine.Members[Me.Uid]) ? R_OK : R_FAIL_BUILD_CONDITION);
        if (result != 0)
        {
            Send(b => b.GS_GUILD_MEMBER_ATTENDANCETIME_SET_ACK(result, State: TooSoon, AttendanceUserID: Me.Uid));
            return;
        }
        Server.Alliances.Answer(mine!, Me);
        Server.Alliances.Tell(mine!, session => session.Send(b => b.GS_GUILD_MEMBER_ATTENDANCETIME_SET_ACK(0, LocalServer.Now, 0, Me.Uid)));
    }

    void GS_GUILD_ATTENDANCETIME_REQUEST_REQ(Fb.GS_GUILD_ATTENDANCETIME_REQUEST_REQ request)
    {
        var mine = MyAlliance;
        var result = Judge(!May(eGUILD_AUTH_CALL_ROLL) ? R_FAIL_GUILD_BUILD_AUTH
            : LocalServer.Now < mine!.RollCalled + TableConstData.Instance.CONST_GUILD_ATTENDANCETIME_REQUSET_LIMIT
                ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result != 0) Send(b => b.GS_GUILD_ATTENDANCETIME_REQUEST_ACK(result, mine?.Id ?? 0, Me.Uid, Me.Name));
        else
        {
            mine!.RollCalled = LocalServer.Now;
            Server.Alliances.Tell(mine, session => session.Send(b => b.GS_GUILD_ATTENDANCETIME_REQUEST_ACK(0, mine.Id, Me.Uid, Me.Name)));
        }
    }

    // ---- funds

    void GS_GUILD_FUNDS_DISTRIBUTION_REQ(Fb.GS_GUILD_FUNDS_DISTRIBUTION_REQ request)
    {
        var mine = MyAlliance;
        var result = Judge(!May(eGUILD_AUTH_DISTRIBUTE_FUNDS) ? R_FAIL_GUILD_COMMAND_NOT_ENOUGH_RANK : R_OK);
        if (result == 0) result = Server.Alliances.ShareOut(mine!, Math.Max(0, request.Tax), Math.Max(0, request.Point));
        if (result != 0) Send(b => b.GS_GUILD_FUNDS_DISTRIBUTION_ACK(result, LocalServer.Now, mine?.Id ?? 0));
    }

    internal void TakeShare(Alliance mine, long tax, GuildShare share, double part)
    {
        long Of(long whole) => (long)Math.Ceiling(whole * part);
        var (silver, bread, wood, tools) = (Of(tax), Of(share.Bread), Of(share.Wood), Of(share.Tools));
        var me = mine.Members[Me.Uid];
        me.SharedAt = LocalServer.Now;
        me.Share = new()
        {
            [0] = (int)silver, [(int)eRESOURCE_TYPE.eBREAD] = (int)bread, [(int)eRESOURCE_TYPE.eWOOD] = (int)wood,
            [GameDefine.CONST_BACKUP_TOOL_KIND] = (int)tools,
        };
        Me.Silver += silver;
        Me.Bread += bread;
        Me.Wood += wood;
        Send(b => b.GS_GUILD_FUNDS_DISTRIBUTION_ACK(0, LocalServer.Now, mine.Id, (int)mine.Tax, mine.Honour,
            me.Share.Select(fund => b.FUND_INFO(fund.Key, fund.Value))));
        At<MailDesk>().TellOfGoods("SYSTEM_MAIL_SHARE_TEXT", Server.Alliances.LeaderOf(mine)?.Name ?? mine.Name, bread, wood, silver,
            (GameDefine.CONST_BACKUP_TOOL_KIND, tools));
        if (tools == 0) return;
        Gain(GameDefine.CONST_BACKUP_TOOL_KIND, tools);
        SendItem(GameDefine.CONST_BACKUP_TOOL_KIND);
    }
}
