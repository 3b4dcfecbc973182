namespace GaleHarbour;

/// <summary>Pieces of sea wall that were taken down or shot down, and wait for another place.</summary>
public sealed class GuildrampartListDlg : GuildForm
{
    public enum Components { Back_Collider, Button_X, Label_Title, Grid_Detail_List }

    Rows<GuildHouseLine> _walls = null!;

    public override void BindUIControls() => _walls = BindList<GridItem_RampartList, GuildHouseLine>(Components.Grid_Detail_List);

    public override void Refresh() => _walls.SetData(Mine.GetGuildBuildList().Where(house => house.Kind == KIND_BUILD_GUILD_FENCE)
        .Select(house => new GuildHouseLine(house.Kind, house)).Where(wall => wall.IsStored), toStart: false);
}
