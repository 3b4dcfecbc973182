namespace GaleHarbour;

/// <param name="Mates">The best first.</param>
public sealed record GridItem_FameInfo(int Season, int[] Mates);

public sealed class GridItem_Fame : Row<GridItem_FameInfo>
{
    public enum Components { Label_Round, Mate_1, Mate_2, Mate_3, Mate_4, Mate_5, Sprite_Mate_1, Sprite_Mate_2, Sprite_Mate_3,
        Sprite_Mate_4, Sprite_Mate_5,
        Label_Mate_1, Label_Mate_2, Label_Mate_3, Label_Mate_4, Label_Mate_5 }

    const int Most = 5;

    protected override void BindEvents()
    {
        for (var i = 0; i < Most; i++)
        {
            var place = i;
            BindButton(Components.Sprite_Mate_1 + i, () => NavigatorBookDlg.TellOf(Record.Mates[place]));
        }
    }

    protected override void Show(GridItem_FameInfo season)
    {
        SetText(Components.Label_Round, string.Format(Text("UI_BATTLEFIELD_SEASON"), season.Season));
        for (var i = 0; i < Most; i++)
        {
            var mate = season.Mates.ElementAtOrDefault(i);
            SetActive(Components.Mate_1 + i, mate > 0);
            SetPortrait_ShipMate(Components.Sprite_Mate_1 + i, mate);
            SetText(Components.Label_Mate_1 + i, PublicUIMethod.GetShipMateName(mate));
        }
    }
}
