using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>What changes at sea by itself is seen by whoever looks on, without moving.</summary>
public sealed class OpenSeaTests : IDisposable
{
    readonly TestClient _client = new(null, hour: 23.9);

    public OpenSeaTests() => _client.EnterSea("ann");

    public void Dispose() => _client.Dispose();

    Player Me => _client.Server.State.Players[0];
    static FieldManager Things => FieldMapManager.Get(FieldType.PVP)!.fManager;

    [Fact]
    public void Midnight_marks_other_places_as_rich()
    {
        var tomorrow = LocalServer.Now + OneDay;
        ResourceIsleNamePlate[] signs =
            [.. Things.FieldObjects.Select(thing => thing.Node.GetBelow<ResourceIsleNamePlate>()).OfType<ResourceIsleNamePlate>()];
        bool[] Marked() => [.. signs.Select(sign => sign.IsActive(ResourceIsleNamePlate.Components.Bonus))];
        bool[] rich = [.. signs.Select(sign => sign.Node.GetAbove<FieldObject>()!.foBuild)
            .Select(place => Sea.BonusOf(_client.Server.Sea.Mark(place.x, place.y)!, tomorrow) > 0)];
        Assert.NotEqual(rich, Marked());
        _client.Server.Step(360);
        _client.Until(() => Marked().SequenceEqual(rich));
    }

    [Fact]
    public void A_strongbox_is_full_again_and_a_light_goes_out_before_the_eyes_of_the_player()
    {
        const int Light = GameDefine.WINNERS_LIGHT_ITEM_KIND;
        var post = _client.Server.Sea.Nearest(Me.IsleX, Me.IsleY, thing => thing.IsOutpost && !Neighbours.IsPirate(thing))!;
        Me.IsleX = post.X - 8;   // both are in sight
        Me.IsleY = post.Y;
        Me.Emptied[post.Id] = LocalServer.Now + 60;
        Me.Works.Add(new() { Id = 1, Type = eCOMMAND_TYPE.ITEM_PERIOD_USE, Kind = Light, End = LocalServer.Now + 60 });
        GameCameraController.Instance!.SetPosition(new(post.X, 0, post.Y), true);
        (bool, bool)? Seen() => (Things.GetFieldObject(post.X, post.Y), Things.GetFieldObject(Me.IsleX, Me.IsleY)) is ({ } there, { } home)
            ? (there.foBuild.UnconditionalGiveItemKind > 0, home.foBuild.isleRankEffectKind > 0) : null;
        _client.Until(() => Seen() == (false, true));
        _client.Server.Step(60);
        _client.Until(() => Seen() == (true, false));
    }
}
