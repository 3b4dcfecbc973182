namespace GaleHarbour;

/// <summary>What one source adds to a strength.</summary>
public sealed class GridItem_LordBuffSource : Row<GridItem_LordBuffSource.Source>
{
    public sealed record Source(string Name, string Amount, bool IsBuffed);

    public enum Components { Label_KindInfo1, Label_Buff1 }

    protected override void Show(Source source)
    {
        SetText(Components.Label_KindInfo1, source.Name);
        SetTextColor(Components.Label_KindInfo1, source.IsBuffed ? Theme.Ink : Theme.InkDim);
        SetText(Components.Label_Buff1, source.Amount);
    }
}
