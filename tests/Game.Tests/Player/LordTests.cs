namespace GaleHarbour.Tests;

public sealed class LordTests : IDisposable
{
    readonly World.Back _world = new World().Enter();
    readonly Lord _lord = new();

    public LordTests()
    {
        Clock.StepFrom(new(2030, 1, 1));
        TableTests.Load<TableLordInfo>("4,1000,50,300,1,1,1,0,100,.", "5,1600,50,300,2,2,2,0,100,.", "6,2000,50,0,2,2,2,0,100,.");
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void The_bar_shows_the_experience_within_a_level()
    {
        _lord.Initialize("Ann", 5, 1300, 10, 7);
        Assert.Equal((300, 600, 0.5f), (_lord.GetCurrentExp(), _lord.GetMaxExp(), _lord.expRate));
    }

    [Theory]
    [InlineData(5, 899, 12)]
    [InlineData(5, 14400, 50)]
    [InlineData(6, 60, 12)]   // a row without an interval takes the shortest allowed
    public void Stamina_comes_back_with_time(int level, int seconds, int expected)
    {
        _lord.Initialize("Ann", level, 1300, 10, 7);
        Clock.Advance(seconds);
        Assert.Equal((expected, 10), (_lord.GetStamina(), _lord.GetLastUpdatedStamina()));
    }

    [Fact]
    public void Buffs_make_stamina_cheaper_but_never_free()
    {
        var buffs = User.Instance.buffController;
        buffs.CreateTable(3);
        buffs.AttachToAffectedTable(3);
        var free = new BuffUnit(7, 2, new(1, kinds: [(int)eBUFF_STAT_KIND.LORD_STAMINA_CONSUMPTION]));
        free.SetUnitValue(-9001, 3);
        buffs.AddBuffs(3, [free]);

        _lord.Initialize("Ann", 5, 1300, 0, 7);
        Assert.True(_lord.IsStaminaEnough(0));
        Assert.False(_lord.IsStaminaEnough(5));
        _lord.SetStamina(1);
        Assert.True(_lord.IsStaminaEnough(5));
    }
}
