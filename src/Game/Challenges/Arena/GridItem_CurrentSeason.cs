namespace GaleHarbour;

public sealed record GridItem_CurrentSeasonInfo(int Rank, int WinCount, int Mate);

public sealed class GridItem_CurrentSeason : Row<GridItem_CurrentSeasonInfo>
{
    public enum Components { Label_Rank, Sprite_Mate, Label_Name, Label_Wins }

    protected override void BindEvents() => BindTap(() => NavigatorBookDlg.TellOf(Record.Mate));

    protected override void Show(GridItem_CurrentSeasonInfo mate)
    {
        SetText(Components.Label_Rank, mate.Rank, true);
        SetPortrait_ShipMate(Components.Sprite_Mate, mate.Mate);
        SetText(Components.Label_Name, PublicUIMethod.GetShipMateName(mate.Mate));
        SetText(Components.Label_Wins, Text("UI_WINNINGRATE_SUBTITLE1", mate.WinCount.ToString("N0")));
    }
}
