namespace GaleHarbour;

/// <summary>A number that moves a lord whom the server plays.</summary>
public sealed class GridItem_AIInfo : Row<GridItem_AIInfo.Info>
{
    public enum Components { Label_Static, Label_Value }

    public sealed record Info(string Name, long Value);

    protected override void Show(Info info)
    {
        SetText(Components.Label_Static, info.Name);
        SetText(Components.Label_Value, info.Value, true);
    }
}
