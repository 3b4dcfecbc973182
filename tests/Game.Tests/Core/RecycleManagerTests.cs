using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class RecycleManagerTests : IDisposable
{
    const int Hut = 10001, Sailor = 10510, Castle = 11005, CastleInfo = 53002;

    readonly World.Back _world = new World().Enter();
    readonly List<string> _log = [];
    readonly RecycleManager _recycler;
    readonly Node _yard;

    public RecycleManagerTests()
    {
        Log.Sink = (level, text) => _log.Add(text);
        _recycler = RecycleManager.Instance;
        _yard = new Node("Yard");
    }

    public void Dispose() => _world.Dispose();

    Node Register(int key, string name)
    {
        var template = new Node(name, _yard);
        template.Add<RecycleProp>().kind = key;
        _recycler.RegistRecycleObject(key, template);
        return template;
    }

    [Fact]
    public void What_comes_back_is_parked_like_new_and_handed_out_again()
    {
        Register(Hut, "Hut").LocalScale = new(2);
        var hut = _recycler.AcquireInstance(Hut)!;
        Assert.False(hut.On);
        Assert.Equal(Hut, hut.Get<RecycleProp>()!.kind);

        hut.SetParent(new Node("Plate") { LocalScale = new(10) });
        hut.LocalScale = Vector3.One;
        hut.Name = "My hut";
        hut.On = true;
        _recycler.ReleaseInstance(Hut, hut);
        _recycler.ReleaseInstance(Hut, hut);

        Assert.Equal((false, "Hut", _yard, Vector3.Zero, new Vector3(2)), (hut.On, hut.Name, hut.Parent, hut.Pos, hut.LocalScale));
        Assert.Same(hut, _recycler.AcquireInstance(Hut));
        Assert.NotSame(hut, _recycler.AcquireInstance(Hut));
    }

    [Theory]
    [InlineData(Hut, 5)]
    [InlineData(Sailor, 7)]
    public void A_full_stock_takes_no_more_except_of_the_crew(int key, int kept)
    {
        Register(key, "Thing");
        var things = Enumerable.Range(0, 7).Select(_ => _recycler.AcquireInstance(key)!).ToList();
        foreach (var thing in things) _recycler.ReleaseInstance(key, thing);
        Loop.Tick(0.1f);
        Assert.Equal(kept, things.Count(Life.Ok));
    }

    [Fact]
    public void A_copy_that_was_destroyed_meanwhile_is_not_handed_out()
    {
        Register(Hut, "Hut");
        var parked = _recycler.AcquireInstance(Hut)!;
        _recycler.ReleaseInstance(Hut, parked);
        parked.DestroyNow();
        Assert.True(_recycler.AcquireInstance(Hut) is { Alive: true });
    }

    [Fact]
    public void A_building_brings_its_castle_plate_along_and_takes_it_back()
    {
        Register(CastleInfo, "CastleInfoDlg");
        foreach (var key in new[] { Hut, Castle })
        {
            var template = Register(key, "House");
            template.Add<ObjectDialogInfo>().DM_CastleInfo = new Node("DM_CastleInfo", template);
        }

        var hut = _recycler.AcquireInstance(Hut)!;
        var plate = hut.Get<RecycleProp>()!.CastleInfoDlg!;
        Assert.Equal("House/DM_CastleInfo", $"{plate.Parent!.Parent!.Name}/{plate.Parent.Name}");
        _recycler.ReleaseInstance(Hut, hut);
        Assert.Null(hut.Get<RecycleProp>()!.CastleInfoDlg);
        Assert.Same(plate, _recycler.AcquireInstance(CastleInfo));

        Assert.Null(_recycler.AcquireInstance(Castle)!.Get<RecycleProp>()!.CastleInfoDlg);
    }

    [Fact]
    public void An_unknown_key_is_reported()
    {
        Assert.Null(_recycler.AcquireInstance(19999));
        _recycler.ReleaseInstance(19999, _yard);
        Assert.Equal(["Unknown Recycle Object Key ID. 19999 : Object:9999", "Unknown Recycle Object Key ID. 19999"], _log);
        Assert.True(_yard.OnInScene);
    }
}
