namespace GaleHarbour;

/// <summary>What a place or so many points bring in the battle between servers.</summary>
/// <param name="Honour">What a winner is good at for a while, if anything.</param>
public sealed record SeasPrize(string Title, IReadOnlyList<RewardItem> Items, SeasPrize.Buff? Honour)
{
    public sealed record Buff(string Atlas, string Icon, string Name, string Text)
    {
        public static Buff? Of(int grade, int rank) => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SEAOFDEATH)
            ? TableSeaOfDeathWinnerBuffInfo.Instance.Get(grade, rank) is { } death
                ? new(death.IconAtlas, death.IconName, death.BuffName, death.BuffDesc) : null
            : TableBattleRoyalWinnerBuffInfo.Instance.Get(rank) is { } royal
                ? new(royal.IconAtlas, royal.IconName, royal.BuffName, royal.BuffDesc) : null;
    }
}
