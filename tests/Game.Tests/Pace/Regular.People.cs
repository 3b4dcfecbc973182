/*
 * Sends the requests for what others give the player: presents in letters, rewards of the calendar
 * and the story, and the help of an alliance. One round asks for all of it at once, and
 * _askedAround keeps the next round at least 300 seconds away. The alliance's part begins at
 * castle level 4, and a player without one only applies in that round.
 */
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

// What others have for him: letters, allies, advisers and the calendar.
sealed partial class Regular
{
    const int AllianceFromCastle = 4, NextRound = 300;

    /// <summary>When he last went round.</summary>
    long _askedAround;

    Alliance? MyAlliance => _client.Server.State.Alliances.Find(alliance => alliance.Members.ContainsKey(Me.Uid));

    /// <summary>Every few minutes he takes what waits for him, helps his allies and lets them help.</summary>
    void AsksAround()
    {
        if (Now < _askedAround + NextRound) return;
        // Noted before any request, so that a round that ends early also waits its full time.
        _askedAround = Now;
        long[] letters = [.. (Me.Mails ?? []).Where(mail => mail.HasPresent && !mail.IsPaid).Select(mail => mail.Id)];
        if (letters.Length > 0) Tells(b => b.GS_MAIL_APPENDING_GET_REQ(letters));
        // Asks for the day after those already taken: with three taken, for the fourth.
        Tells(b => b.GS_ATTENDANCE_REWARD_REQ(Me.Attendance.Taken.Count + 1));
        for (var i = 0; i < 6; i++)
        {
            // A copy for each turn, because the lambdas would otherwise share the one loop
            // variable.
            var gift = (sbyte)i;
            Tells(b => b.GS_QUEST_STORY_REWARD_GET_REQ(gift));
        }
        if (Castle < AllianceFromCastle) return;
        if (MyAlliance == null)
        {
            Tells(b => b.GS_GUILD_MEMBER_APPLY_REQ(_client.Server.State.Alliances[0].Id));
            return;
        }
        Tells(b => b.GS_GUILD_WORK_SUPPORT_REQ(AllSupport: 1));
        Tells(b => b.GS_GUILD_MEMBER_ATTENDANCETIME_SET_REQ());
        foreach (var present in Me.Presents.ToArray()) Tells(b => b.GS_GUILD_PRESENT_OPEN_REQ(present.Id));
        foreach (var work in Me.Works.ToArray()) Tells(b => b.GS_GUILD_WORK_SUPPORT_REQUEST_REQ(WorkID: work.Id));
        // The longest building work is sought anew for each visitor, since the one before may have
        // shortened it.
        foreach (var visitor in Me.Visitors.Where(visitor => visitor > 0).ToArray())
            if (Me.Works.Where(work => work.Type == eCOMMAND_TYPE.EXTEND_TYPE).MaxBy(work => work.End) is { } longest)
                Orders(eCOMMAND_TYPE.ACCELERATION_NPC, 0, Me.Buildings.Find(house => house.Id == longest.Target)!.Plate, ship: visitor);
    }
}
