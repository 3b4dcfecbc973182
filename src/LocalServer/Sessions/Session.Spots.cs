namespace GaleHarbour.Server;

/// <summary>Fights for places to gather from.</summary>
public sealed partial class Session
{
    bool IsStranger(Captain? gatherer) => gatherer != null && gatherer.Id != Me.Uid && MyAlliance?.Members.ContainsKey(gatherer.Id) != true;

    /// <summary>A fleet of the player's has fought for the place that it is to gather from.</summary>
    void DriveAway(Fleet fleet)
    {
        if (Sea.At(fleet.ToX, fleet.ToY) is not { What: Occupancy.Resource } spot || _server.IsInPeace(spot)) SailHome(fleet);
        else if (_server.Gatherers(spot) is { Length: > 0 } holders) Contend(_server, spot, [new(Me.Uid, fleet, this, null)], holders);
        else BeginGathering(fleet);   // he has left meanwhile
    }

    /// <summary>Fleets fight with all who gather at a place. The first of them stays there when they win.</summary>
    internal static void Contend(LocalServer server, SeaThing spot, Captain[] raiders, Captain[] holders)
    {
        var battle = server.Battles.Fight([.. raiders.Select(raider => raider.Lord!)], [.. holders.Select(holder => holder.Lord!)]);
        foreach (var raider in raiders)
            raider.Session?.ComeOut(battle, raider, eBATTLE_TYPE.RESOURCE_ATTACK, battle.AttackerWins, holders[0].Lord!, spot);
        foreach (var holder in holders)
        {
            holder.Session?.ComeOut(battle, holder, eBATTLE_TYPE.RESOURCE_DEFENCE, !battle.AttackerWins, raiders[0].Lord!, spot);
            if (!battle.AttackerWins) continue;
            if (holder.Session != null) holder.Session.EndGathering(holder.Fleet);
            else server.Marches.EndGathering(holder.March!);
        }
        if (raiders[0].March is { Fleet.Command: eFIELD_COMMAND_TYPE.RESOURCE_COLLECT } robbers)
        {
            if (battle.AttackerWins) server.Marches.Gather(robbers);
            else server.Marches.SailHome(robbers);
        }
        if (raiders[0] is not { Session: { } first, Fleet: var fleet }) return;
        if (battle.AttackerWins) first.StayAt(fleet);
        else if (fleet.Command != eFIELD_COMMAND_TYPE.RALLY) first.SailHome(fleet);
    }

    /// <summary>What a rally has won is its leader's.</summary>
    void StayAt(Fleet fleet)
    {
        (fleet.Command, fleet.Drives) = (eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, false);
        BeginGathering(fleet);
    }
}
