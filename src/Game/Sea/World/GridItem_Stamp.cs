namespace GaleHarbour;

/// <summary>A city, stamped when the alliance has taken it once. A tap leads to it.</summary>
public sealed class GridItem_Stamp : Row<GridItem_Stamp.Info>
{
    public enum Components { Sprite_City, Sprite_Stamp, Label_City }

    public sealed record Info(TradeCity City, bool IsTaken);

    protected override void BindEvents() => BindTap(() => Traders.GoTo(Record.City.CityKind));

    protected override void Show(Info info)
    {
        SetText(Components.Label_City, Traders.CityName(info.City.CityKind));
        SetSpriteGray(Components.Sprite_City, !info.IsTaken);
        SetActive(Components.Sprite_Stamp, info.IsTaken);
    }
}
