namespace GaleHarbour.Tests;

public class SkirmishTests
{
    [Theory]
    [InlineData(20000, 10000, Skirmish.Odds.Easy)]
    [InlineData(13000, 10000, Skirmish.Odds.Costly)]
    [InlineData(10500, 10000, Skirmish.Odds.Even)]
    [InlineData(8000, 10000, Skirmish.Odds.Lost)]
    [InlineData(0, 0, Skirmish.Odds.Lost)]
    public void What_the_player_is_told_comes_true_whatever_the_luck(long attackers, long defenders, Skirmish.Odds odds)
    {
        Assert.Equal(odds, Skirmish.Estimate(attackers, defenders));
        var (unlucky, lucky) = (Skirmish.Wins(attackers, defenders, -1), Skirmish.Wins(attackers, defenders, 1));
        Assert.Equal(odds switch { Skirmish.Odds.Lost => (false, false), Skirmish.Odds.Even => (false, true), _ => (true, true) }, (unlucky, lucky));
        Assert.True(Skirmish.Losses(attackers, defenders, -1) >= Skirmish.Losses(attackers, defenders, 1));
    }
}
