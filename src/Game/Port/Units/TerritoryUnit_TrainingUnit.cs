namespace GaleHarbour;

/// <summary>Recruits who drill beside the barracks until the player takes them into service.</summary>
public sealed class TerritoryUnit_TrainingUnit : TerritoryUnit
{
    const int Recruits = 3;

    bool _drills;

    /// <summary>They drill, or stand ready when they have learned it.</summary>
    public static void Show(int troops, bool drills)
    {
        var kind = PublicMethod.GetUnitModelKind(troops);
        if (kind is < 1 or > 13 || TerritoryController.Instance is not { } port) return;
        var there = port.territoryUnitRoot.AllBelow<TerritoryUnit_TrainingUnit>(includeOff: true);
        for (var i = there.Count; i < Recruits; i++)
        {
            if (Take<TerritoryUnit_TrainingUnit>(KIND_OBJ._ARMY_TIER_BEGIN_ + kind) is not { } recruit) return;
            recruit.StandAt($"SpawnPoint_Training{i + 1}");
            there.Add(recruit);
        }
        foreach (var recruit in there)
        {
            recruit._drills = drills;
            recruit.Act();
        }
    }

    // Also when the player comes back to the port.
    protected override void TurnedOn() => Act();
    void Act() => Node.Get<StateAnim>()?.Play(_drills ? "Drill" : "Idle");

    public static void DestroyAll() => DestroyAll<TerritoryUnit_TrainingUnit>();
}
