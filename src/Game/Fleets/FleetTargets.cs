namespace GaleHarbour;

/// <summary>What the player's fleets were sent to, as the server names it.</summary>
public static class FleetTargets
{
    static readonly PerWorld<Dictionary<(long Fleet, int X, int Y), string>> _names = new(() => []);

    /// <summary>Level and name; empty before the server has told.</summary>
    public static string Of(Fleet fleet) => _names.Value.GetValueOrDefault((fleet.Id, fleet.ToX, fleet.ToY), "");

    public static void Take(Fb.GS_STATUSDLG_SHIP_TARGET_NAME_ACK ack)
    {
        foreach (var target in ack.TargetInfos)
        {
            if (target == null || Fleets.Get(target.ShipGroupIDX) is not { } fleet) continue;
            var (level, name) = (target.TargetLevel, TableAINameInfo.Instance.Parse(target.TargetString));
            if (name == "") continue;
            _names.Value[(fleet.Id, fleet.ToX, fleet.ToY)] = level > 0 ? PublicUIMethod.GetSLevelAndName(level, name) : name;
        }
        Fleets.Tell();
    }
}
