/*
 * Describes a ship that the story gives, with a varying number of conditions at the end of the
 * row. SetData reads them in threes, and GetConditionCount counts those that ask for something.
 */
namespace GaleHarbour;

/// <summary>A unique ship that the story gives, and what must be done for it.</summary>
public sealed class NrStoryMenuInfo : ISetRow
{
    public enum RequiredType { None, BuildingLv, ShipCount, CompleteStoryId, PrevQuest }

    public record struct Condition(RequiredType type, int value1, int value2);

    public int rewardShipKind, rewardShipChapter, startCastleLevel, requireUniqueShip;
    [TextKey] public string descriptionStrKey = "";
    public readonly List<Condition> conditions = [];

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref rewardShipKind).To(ref rewardShipChapter).To(ref startCastleLevel).To(ref requireUniqueShip)
            .To(ref descriptionStrKey);
        // Five fixed columns come first, so 14 columns give (14 - 5) / 3 = 3 conditions; one or
        // two left over are ignored.
        for (var i = (row.ColumnCount - 5) / 3; i > 0; i--)
        {
            int type = 0, value1 = 0, value2 = 0;
            cells = cells.To(ref type).To(ref value1).To(ref value2);
            // Blank conditions are kept too, so the list can be longer than GetConditionCount
            // says.
            conditions.Add(new((RequiredType)type, value1, value2));
        }
    }

    /// <summary>How many conditions must be met.</summary>
    public int GetConditionCount() =>
        conditions.Count(condition => condition.type != RequiredType.None && (condition.value1 != 0 || condition.value2 != 0));
}
