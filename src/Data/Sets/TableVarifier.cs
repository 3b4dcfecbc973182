using System.Text;

namespace GaleHarbour;

/// <summary>Counts the conditions that each row of a table must meet, and keeps the report on those that fail.</summary>
public sealed class TableVarifier
{
    public required TableBase OwnTable { get; init; }
    public StringBuilder Report { get; } = new();
    public int CurrentRow { get; private set; }
    public int ConditionCount { get; private set; }
    public List<int> InvaildCondition { get; } = [];

    public void NewRowCheck()
    {
        CurrentRow++;
        ConditionCount = 0;
        InvaildCondition.Clear();
    }

    bool Check(bool holds)
    {
        ConditionCount++;
        if (!holds) InvaildCondition.Add(ConditionCount);
        return holds;
    }

    public bool NotNull(object? value) => value != null;
    public bool NotDuplicated(string memberName, object? value) => Check(!OwnTable.IsExists(memberName, value, CurrentRow - 1));
    public bool NotEqual<T>(T value1, T value2) => Check(!EqualityComparer<T>.Default.Equals(value1, value2));
    public bool NotZero<T>(T value) where T : struct => NotEqual(value, default);
    public bool Range<T>(T value, T min, T max) where T : IComparable<T> => Check(value.CompareTo(min) >= 0 && value.CompareTo(max) <= 0);
    public bool MustIn<T>(T value, params T[] vals) => Check(vals.Contains(value));

    /// <summary>Whether a loaded table of that class has the value; without such a table the condition holds.</summary>
    public bool MustIn<T>(string memberName, object? value) where T : TableBase =>
        Check(TableBase.allRef.Find(table => table.GetType() == typeof(T))?.IsExists(memberName, value, -1) ?? true);
}
