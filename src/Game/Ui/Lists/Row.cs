namespace GaleHarbour;

/// <summary>
/// A row of a list, which knows what it shows. There are only as many as the view holds: each shows one record after the other.
/// </summary>
public abstract class Row<T> : InfinityGridItem where T : class
{
    Rows<T>? List => ParentGrid?.Rules as Rows<T>;

    /// <summary>What the row shows now; a tap finds the right one here.</summary>
    public T Record => (T)Shown!;

    public bool IsChosen => Record.Equals(List?.Chosen);

    protected abstract void Show(T record);

    /// <summary>For the row's button: the player chooses this row, and the dialog hears of it.</summary>
    protected void Choose() => List?.Choose(Record);

    private protected sealed override void ShowRecord() => Show(Record);
}
