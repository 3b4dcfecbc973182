using static GaleHarbour.NrStoryMenuInfo;

namespace GaleHarbour;

/// <summary>What a player must have done before the story gives a unique ship. What was done once stays done.</summary>
public sealed class UniqueShipGoals(NrStoryMenuInfo ship)
{
    /// <summary>Quests that tell of a player who once had 1, 2, 3 ships and so on.</summary>
    static readonly int[] _fleetQuests = [780, 809, 796, 700, 701, 702, 703, 704, 705, 706];

    /// <summary>Those of the next ship; none while the castle is small, or when the player has her already.</summary>
    public static UniqueShipGoals? Next => TableStoryMenuInfo.Instance.GetAll().Values.OrderBy(row => row.rewardShipChapter)
        .FirstOrDefault(row =>
        Territory.Instance.GetCastleLevel() >= row.startCastleLevel
            && (row.requireUniqueShip < 1 || User.Instance.Ships.GetUniqueShipByKind(row.requireUniqueShip) != null)
        && User.Instance.Ships.GetUniqueShipByKind(row.rewardShipKind) is not { isShipLaunched: true }) is { } next ? new(next) : null;

    public NrStoryMenuInfo Row => ship;
    public int Count { get; } = ship.GetConditionCount();
    public int Met => Enumerable.Range(0, Count).Count(IsMet);
    public int Told => Enumerable.Range(0, Count).Count(IsTold);

    string Key(int goal) => $"UniqueShipCondition_{User.Instance.UID}_{ship.rewardShipKind}_{goal}";

    public bool IsMet(int goal)
    {
        if (Prefs.Has(Key(goal))) return true;
        if (!Holds(ship.conditions[goal])) return false;
        Prefs.Set(Key(goal), 0);
        return true;
    }

    /// <summary>The player has seen the tick appear.</summary>
    public bool IsTold(int goal) => Prefs.GetInt(Key(goal)) > 0;
    public void Tell(int goal) => Prefs.Set(Key(goal), 1);

    /// <summary>How many such ships the player has in the water.</summary>
    public static int Ships(Condition goal) =>
        User.Instance.Ships.GetShipListFromShipKind(goal.value1).Count(ship => ship is { isShipLaunched: true, IsUniqueShip: false });

    static bool Holds(Condition goal)
    {
        var quests = QuestManager.Instance.NormalQuestList;
        return goal.type switch
        {
            RequiredType.BuildingLv => Territory.Instance.GetBuildLevelFromKind(goal.value1) >= goal.value2,
            RequiredType.ShipCount =>
                Ships(goal) >= goal.value2
                || goal.value2 > 0 && goal.value2 <= _fleetQuests.Length && quests.HasCompletedOrRewarded(_fleetQuests[goal.value2 - 1]),
            RequiredType.CompleteStoryId => User.Instance.Story.IsClearStory(goal.value1),
            RequiredType.PrevQuest => quests.HasCompletedOrRewarded(goal.value1),
            _ => false,
        };
    }
}
