using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class GameFrameworkTests : IDisposable
{
    readonly World.Back _world = new World().Enter();
    readonly GameFramework _framework = new Node("@GameMain").Add<GameFramework>();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Contents_are_switched_by_their_bits()
    {
        _framework.contentStateFlag = long.MinValue | 1 << GameDefine.CONTENT_ADVERTISE;
        int[] on = [.. Enumerable.Range(-1, 67).Where(_framework.IsContentStateOn)];
        Assert.Equal([GameDefine.CONTENT_ADVERTISE, 63], on);
    }

    [Fact]
    public void The_known_castle_level_falls_only_with_another_player()
    {
        int Known(int level)
        {
            _framework.SetLoadingLevel(level);
            return Prefs.GetInt("LoadingLv");
        }
        User.Instance.UserSN = 7;
        Assert.Equal([5, 5, 6], [Known(5), Known(3), Known(6)]);
        User.Instance.UserSN = 8;
        Assert.Equal(3, Known(3));
    }

    [Fact]
    public void A_web_event_lasts_from_its_first_to_its_last_second()
    {
        Clock.StepFrom(DateTime.UnixEpoch.AddSeconds(100));
        _framework.webEventIsEnable = true;
        _framework.webEventStartDT = 100;
        _framework.webEventEndDT = 100;
        Assert.True(_framework.ValidWebEvent);
        Clock.Advance(1);
        Assert.False(_framework.ValidWebEvent);
    }
}
