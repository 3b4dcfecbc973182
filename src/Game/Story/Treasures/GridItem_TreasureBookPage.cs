namespace GaleHarbour;

/// <summary>A page of the book: the treasures of a set.</summary>
public sealed class GridItem_TreasureBookPage : Row<TreasureSet>
{
    public enum Components { Treasures }

    public IEnumerable<GridItem_Treasure> Treasures => Node.AllBelow<GridItem_Treasure>();

    protected override void Show(TreasureSet set)
    {
        SetWindowItems<GridItem_Treasure, NrTreasureDataInfo>(Components.Treasures, set.Treasures);
        Node.Get<Cell>()?.Lay();
    }
}
