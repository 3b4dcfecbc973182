namespace GaleHarbour.Server;

/// <summary>Fleets that hunt by themselves: mended after each fight, they sail for the next monster of the same kind.</summary>
sealed class HuntsDesk : Desk
{
    const int HuntsLeft = (int)GameDefine.eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_AUTO_BATTLE;
    /// <summary>The next monster may be so much farther away than the last one was.</summary>
    const int Farther = 60;

    /// <summary>The whistle gives so many hunts.</summary>
    internal void Whistle(NrItemDataInfo item, long count)
    {
        Spend(item.itemKind, count);
        Me.Counts[HuntsLeft] = Me.Counts.GetValueOrDefault(HuntsLeft) + (int)(item.Amount * count);
        At<BagDesk>().Used(item.itemKind, count, []);
        Send(b => b.GS_ITEM_USER_LIMIT_COUNT_ACK(0, At<AccountDesk>().Limit(b, HuntsLeft), item.itemKind, (int)Me.Items[item.itemKind]));
    }

    internal void BeginHunt(Fleet fleet, int kind)
    {
        if (Me.Counts.GetValueOrDefault(HuntsLeft) < 1) return;
        Me.Counts[HuntsLeft]--;
        fleet.Prey = kind;
        Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(At<AccountDesk>().Limit(b, HuntsLeft)));
        Send(b => b.GS_AUTO_BATTLE_SET_ACK(Me.Uid, fleet.Ships, 0, Me.Counts[HuntsLeft]));
    }

    internal void EndHunt(Fleet fleet, HuntEnd why)
    {
        var (prey, done) = (fleet.Prey, fleet.Hunted);
        (fleet.Prey, fleet.Hunted) = (0, new());
        Send(b => b.GS_AUTO_BATTLE_SET_ACK(Me.Uid, fleet.Ships, (int)why, Me.Counts.GetValueOrDefault(HuntsLeft), prey,
            done.Won, done.Spoils.Select(item => b.ITEM(item.Key, item.Value))));

        var name = Named(TableMonsterInfo.Instance.Get(prey)?.MonsterName);
        var spoils = MailDesk.Listed(done.Spoils.Select(item => (item.Key, (long)item.Value)));
        At<MailDesk>().TellAway("SYSTEM_MAIL_HUNT_TITLE", done.Won > 0 ? "SYSTEM_MAIL_HUNT_TEXT" : "SYSTEM_MAIL_HUNT_VAIN", new(name),
            new(string.Format(Named(HuntEnds.TextOf((int)why)), name)), new($"{done.Won}"), new(spoils), new($"{done.Wood:N0}"));

        static string Named(string? key) => NTextManager.Instance.GetText(key);
    }

    /// <summary>The fleet is home, and sets out again at once if it can.</summary>
    internal void HuntOn(Fleet fleet)
    {
        Ship[] ships = [.. Me.ShipsOf(fleet)];
        var (x, y) = At<TalesDesk>().HomeOn(0);
        float Far(int toX, int toY) => System.Numerics.Vector2.Distance(new(x, y), new(toX, toY));
        var farthest = Far(fleet.ToX, fleet.ToY) + Farther;
        var prey = Server.Sea.Nearest(x, y,
            thing => thing.What == Occupancy.Monster && thing.Kind == fleet.Prey && !Me.Fleets.Exists(other => other.IsBoundFor(thing))
                && !Server.Lures.IsForOthers(thing, Me.Uid)
                && Far(thing.X, thing.Y) < farthest);
        var wood = Me.Wood;
        HuntEnd? end = ships.Length < 1 || fleet.HasLost ? HuntEnd.Lost : At<WatchDesk>().Attacker != null ? HuntEnd.Threatened
            : Me.Counts.GetValueOrDefault(HuntsLeft) < 1 ? HuntEnd.Over
            : prey == null ? HuntEnd.NoMonster
            : At<ShipsDesk>().Mend([.. ships.Where(ship => ship.Durability < ship.Row?.durability)], quietly: true) != 0
            ? HuntEnd.Unmended : null;
        fleet.Hunted.Wood += wood - Me.Wood;
        if (end == null && FleetsDesk.HasTired(fleet.Command, ships, prey)) end = HuntEnd.Weary;
        if (end == null)
            end = At<FleetsDesk>().MaySail(fleet.Command, ships, prey) switch
            {
                0 => null, VoyageResult.LacksStamina => HuntEnd.Tired, R_FAIL_PATH_NOT_FOUND => HuntEnd.NoWay, _ => HuntEnd.NoFleet,
            };
        if (end is { } why)
        {
            EndHunt(fleet, why);
            return;
        }
        var next = At<FleetsDesk>().SetSail(fleet.Command, ships, prey!);
        next.Hunted = fleet.Hunted;
        BeginHunt(next, fleet.Prey);
    }

    void GS_AUTO_BATTLE_SET_REQ(Fb.GS_AUTO_BATTLE_SET_REQ request)
    {
        var id = request.ShipID;
        if (Me.Fleets.Find(fleet => fleet.Ships.Contains(id) && fleet.Prey != 0) is { } fleet && Judge(R_OK) == 0)
            EndHunt(fleet, HuntEnd.Over);
    }
}
