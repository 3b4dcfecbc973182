using static GaleHarbour.eGameEvent;

namespace GaleHarbour.Tests;

public sealed class EventBusTests : IDisposable
{
    readonly World.Back _world = new World().Enter();
    readonly List<string> _heard = [];
    readonly GameEventController _bus = GameEventController.Instance;

    public void Dispose() => _world.Dispose();

    void Heard(Dictionary<eGameEvent, long> changes) =>
        _heard.Add(string.Join(' ', changes.Select(change => $"{(long)change.Key}:{change.Value}")));

    string Take()
    {
        var all = string.Join(", ", _heard);
        _heard.Clear();
        return all;
    }

    [Fact]
    public void Changes_of_a_frame_arrive_once_with_all_their_flags()
    {
        _bus.AttachUpdateListener(Heard, [Items, BuildingDataUpdated]);
        _bus.UpdateEvent();
        Assert.Equal("", Take());

        _bus.PushUpdatedEvent(BuildingDataUpdated, (long)Building_Depot);
        _bus.PushUpdatedEvent(BuildingDataUpdated, (long)Building_Dock);
        _bus.updatedEvent = Items;
        _bus.UpdateEvent();
        _bus.UpdateEvent();
        Assert.Equal("3:12 2:0", Take());
    }

    [Fact]
    public void A_callback_keeps_its_first_ids_until_it_is_detached()
    {
        void Push()
        {
            _bus.updatedEvent = Items;
            _bus.UpdateEvent();
            _bus.updatedEvent = StageChanged;
            _bus.UpdateEvent();
        }
        _bus.AttachUpdateListener(Heard, [Items]);
        _bus.AttachUpdateListener(Heard, [StageChanged]);
        Push();
        Assert.Equal("2:0", Take());

        _bus.DetachUpdateListener(Heard);
        Push();
        Assert.Equal("", Take());

        _bus.AttachUpdateListener(Heard, [StageChanged]);
        Push();
        Assert.Equal("13:0", Take());
    }

    [Fact]
    public void A_listener_that_leaves_while_it_is_told_hides_nothing_from_the_next()
    {
        void Leave(Dictionary<eGameEvent, long> _)
        {
            _heard.Add("left");
            _bus.DetachUpdateListener(Leave);
        }
        _bus.AttachUpdateListener(Leave, [Items]);
        _bus.AttachUpdateListener(Heard, [Items]);
        for (var frame = 0; frame < 2; frame++)
        {
            _bus.updatedEvent = Items;
            _bus.UpdateEvent();
        }
        Assert.Equal("left, 2:0, 2:0", Take());
    }

    [Fact]
    public void An_error_of_one_listener_is_reported_and_the_others_are_told()
    {
        Log.Sink = (_, text) => _heard.Add(text.Split('\n')[0]);
        _bus.AttachUpdateListener(_ => throw new InvalidOperationException("closed"), [Items]);
        _bus.AttachUpdateListener(Heard, [Items]);
        _bus.updatedEvent = Items;
        _bus.UpdateEvent();
        _bus.UpdateEvent();
        Assert.Equal("System.InvalidOperationException: closed, 2:0", Take());
    }

    [Fact]
    public void A_dispatch_arrives_at_once_in_the_order_of_the_last_attach()
    {
        void A(eGameEvent id, IEventDispatchParam? _) => _heard.Add($"A{(long)id}");
        void B(eGameEvent id, IEventDispatchParam? _) => _heard.Add($"B{(long)id}");
        var handler = new EventDispatchHandler<eGameEvent>();
        handler.AttachListener(A, [Items]);
        handler.AttachListener(B, [Items]);
        handler.AttachListener(A, [Items]);
        Assert.True(handler.InvokeEvent(Items, null));
        Assert.Equal("B2, A2", Take());

        handler.AttachWholeListener(B);
        handler.DetachListener(A);
        Assert.False(handler.InvokeEvent(StageChanged, null));
        handler.InvokeEvent(Items, null);
        Assert.Equal("B13, B2, B2", Take());
    }
}
