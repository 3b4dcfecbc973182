namespace GaleHarbour;

/// <summary>While there is bread, groups come from the camp to the mess hall again and again, and some sit at its table.</summary>
public sealed class BuildingStateDeco_MealPlace : Component
{
    const long FirstMeal = 10, NextMeal = 30;
    const float Eats = 15, Apart = 1.5f;

    Node? _guests;
    long _comeAt;
    double _eatUntil;

    public TerritoryBuildingController? Building;

    protected override void Created() => _guests = Node.Find("MealUnit");
    protected override void TurnedOn() => (_comeAt, _eatUntil) = (ServerClock.Now + FirstMeal, 0);
    protected override void TurnedOff() => _guests?.On = false;

    static bool HasBread => User.Instance.Bread > 0;
    bool IsOpen => HasBread && OrNull(Building)?.BuildingData is { status: TerritoryBuilding.Status.NORMAL };

    protected override void Frame()
    {
        if (!IsOpen) (_comeAt, _eatUntil) = (ServerClock.Now + FirstMeal, 0);
        else if (ServerClock.Now >= _comeAt) Call();
        _guests?.On = Clock.Now < _eatUntil;
    }

    void Call()
    {
        _comeAt = ServerClock.Now + NextMeal;
        if (TerritoryTroopsController.UnitCount == 0) return;
        var delay = 0f;
        foreach (var troops in Territory.Instance.UnitDic.Values)
        {
            if (troops.i32Cnt < 1) continue;
            TerritoryUnit_MovingUnit.BeginTroopsPlaceToMealPlace(troops.i32UnitKind,
                Random.Shared.Next(1, Math.Max(2, troops.i32Cnt)), delay,
                () => { if (HasBread) _eatUntil = Clock.Now + Eats; });
            delay += Apart;
        }
    }
}
