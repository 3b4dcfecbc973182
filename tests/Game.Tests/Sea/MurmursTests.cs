using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class MurmursTests
{
    [Fact]
    public void Neighbours_whom_the_player_looks_at_think_aloud()
    {
        using var client = new TestClient();
        client.EnterSea("ann");
        var (me, sea) = (client.Server.State.Players[0], client.Server.Sea);
        var (column, row) = sea.BlockOf(me.IsleX, me.IsleY);
        var isle = Enumerable.Range(-2, 5).SelectMany(x => Enumerable.Range(-2, 5).SelectMany(y => sea.InBlock(column + x, row + y)))
            .First(thing => thing.IsHarbour);
        GameCameraController.Instance!.SetPosition(new(isle.X, 0, isle.Y), true);
        string[] Said() => [.. FieldMapManager.Get(FieldType.PVP)!.Node.AllBelow<IsleNamePlate>()
            .Where(plate => plate.IsActive(IsleNamePlate.Components.Sprite_ToolTipBack))
            .Select(plate => plate.GetText(IsleNamePlate.Components.Label_ToolTip))];
        client.Until(() => Said().Length > 0, 400);
        Assert.DoesNotContain(Said(), text => text == "" || text.Contains('_'));
    }
}
