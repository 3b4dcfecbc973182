using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>Lures out of the bag: what the player calls with them, and what it leaves to those who beat it.</summary>
sealed class LuresDesk : Desk
{
    /// <summary>What each who has fought finds besides the ordinary spoils, by the beast's grade.</summary>
    static readonly (int Crates, int Hourglass, int Count)[] _bait = [(1, Hourglass5, 2), (2, Hourglass15, 2), (3, Hourglass15, 4)];

    void GS_RAID_TICKET_USE_REQ(Fb.GS_RAID_TICKET_USE_REQ request)
    {
        var (lure, x, y) = (request.TicketKind, request.PosX, request.PosY);
        var row = TableMonsterInfo.Instance.Get((int)request.SummonMonsterKind);
        var result = Judge(MyAlliance is not { } mine ? R_FAIL_SUMMON_RAID_NOT_GUILD
            : !mine.Houses.Exists(house => house is { Kind: KIND_BUILD_GUILD_FORTRESS, Status: AllianceHouse.Built })
                ? R_FAIL_SUMMON_RAID_GUILD_NO_FORTRESS
            : Me.Items.GetValueOrDefault(lure) < 1 ? R_FAIL_NOT_ENOUGH_ITEM
            : Server.Lures.All.Exists(beast => beast.Lord == Me.Uid) ? R_FAIL_RAID_MONSTER_ALREADY_EXISTS
            : row == null || lure < RAID_MONSTER_TICKET_1 || row.GetRaidGrade() != lure - RAID_MONSTER_TICKET_1 + 1
                || !Server.Sea.IsFree(x, y, LuredBeast.Size)
                || Server.Alliances.All.Any(other => other != mine && Alliances.Shelters(other, x, y, LuredBeast.Size))
                ? R_FAIL_SUMMON_RAID_CREATE_FAIL : R_OK);
        Send(b => b.GS_RAID_TICKET_USE_ACK(result, (int)request.SummonMonsterKind, x, y));
        if (result != 0) return;
        Spend(lure, 1);
        SendItem(lure);
        Server.Lures.Call(Me, MyAlliance!, row!, x, y);
    }

    /// <summary>The player sends home what he has called.</summary>
    internal void SendBeastHome(int x, int y)
    {
        if (Server.Lures.At(x, y) is { } beast && beast.Lord == Me.Uid) Server.Lures.End(beast, SeaDesk.MonsterIsSentHome);
    }

    internal void RewardForLure(NrMonsterDataInfo beast)
    {
        var (share, size) = (_bait[Math.Clamp(beast.GetRaidGrade(), 1, _bait.Length) - 1], Math.Min(5, beast.MonsterLevel / 15));
        At<MailDesk>().Deliver(new Mail
        {
            Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_LURE_TITLE", Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER",
            Text = "SYSTEM_MAIL_LURE_TEXT", Facts = [new(beast.MonsterName, true)],
            Present = { [PurseOfBread + size] = share.Crates, [PurseOfWood + size] = share.Crates, [share.Hourglass] = share.Count },
        });
    }
}
