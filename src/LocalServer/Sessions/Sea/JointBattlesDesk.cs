namespace GaleHarbour.Server;

/// <summary>Battles in which several lords have fleets of their own: who comes, and when it begins.</summary>
sealed class JointBattlesDesk : Desk
{
    JointBattles JointBattles => Server.JointBattles;

    internal Captain Leading(Fleet fleet) => new(Me.Uid, fleet, Session, null);

    /// <summary>Neighbours of the alliance may sail along with a fleet that attacks.</summary>
    internal void HaveCompany(Fleet fleet, bool isAsked)
    {
        if (MyAlliance is { } mine) JointBattles.Follow(mine, Me, fleet, Me.Castle.Level - ThreatsDesk.Daring, isAsked);
    }

    void GS_JOINT_BATTLE_TROOP_GET_REQ(Fb.GS_JOINT_BATTLE_TROOP_GET_REQ request)
    {
        var (x, y) = (request.TargetX, request.TargetY);
        var all = JointBattles.Against(x, y).Where(captain => captain.Lord is { Ships.Length: > 0 }).ToArray();
        if (all.Length == 0)
        {
            Send(b => b.GS_JOINT_BATTLE_TROOP_GET_ACK(x, y));
            return;
        }
        var (aim, fights) = (At<RalliesDesk>().AimOf(all[0].Fleet), Array.FindAll(all, captain => !captain.Fleet.GoesOut));
        Send(b => b.GS_JOINT_BATTLE_TROOP_GET_ACK(x, y, StartTime: all.Min(captain => captain.Fleet.Start),
            CompleteTime: fights.Length > 0 ? fights.Min(captain => captain.Fleet.End) : all.Max(captain => captain.Fleet.End),
            TargetType: (sbyte)aim.Fought,
            Troop: all.Select(captain => RalliesDesk.Troop(b, captain.Id,
                captain.Lord! with { Guild = Server.Alliances.Of(captain.Id)?.Tag ?? "" }, captain == all[0], captain.Fleet)),
            TotalShipCount: all.Sum(captain => captain.Lord!.Ships.Length), TotalUserCount: all.Length, TargetName: aim.Lord?.Name ?? "",
            TargetGuildNickName: aim.Lord?.Guild ?? aim.Tag, TargetLevel: (short)aim.Level, TargetKind: aim.Kind));
    }

    /// <summary>The player's fleet waits a little longer for others before it attacks.</summary>
    void GS_READY_BATTLE_RENEW_REQ(Fb.GS_READY_BATTLE_RENEW_REQ request)
    {
        var id = request.ShipGroupID;
        if (Me.Fleets.Find(fleet => fleet.Id == id) is { } fleet && Judge(R_OK) == 0) JointBattles.WaitLonger(Me, fleet);
    }
}
