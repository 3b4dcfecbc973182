namespace GaleHarbour;

/// <summary>The player's resources.</summary>
public sealed class UserAssetsHandler() : ValueStore<eAsset>(5, eGameEvent.UserAssetsUpdated)
{
    public long bread => Capped(eAsset.Bread);
    public long wood => Capped(eAsset.Wood);
    public long silver => Capped(eAsset.Silver);
    public long gold => Get(eAsset.Gold);
    public long honor => Get(eAsset.Honor);

    // What is left out keeps its present value.
    public bool Set(long bread, long wood, long silver, long? gold = null, long? honor = null) =>
        SetAll(false, bread, wood, silver, gold ?? this.gold, honor ?? this.honor);

    public bool SetWhenNotZero(long bread, long wood, long silver, long? gold = null, long? honor = null) =>
        SetAll(true, bread, wood, silver, gold ?? this.gold, honor ?? this.honor);

    public bool Add(long bread, long wood, long silver, long gold = 0, long honor = 0) =>
        SetAll(false, Get(eAsset.Bread) + bread, Get(eAsset.Wood) + wood, Get(eAsset.Silver) + silver, this.gold + gold,
            this.honor + honor);

    public void Reset(long bread, long wood, long silver, long? gold = null, long? honor = null) =>
        ResetAll(bread, wood, silver, gold ?? this.gold, honor ?? this.honor);

    /// <summary>Below 1 there is no limit.</summary>
    public void SetMax(long bread, long wood, long silver) => SetLimits(bread, wood, silver);

    /// <summary>Writes the player's resources into a message that is being built.</summary>
    public Offset<Fb.ASSET> MakeToFlatBuffer(FlatBufferBuilder b) => b.ASSET(Bread: bread, Wood: wood, Silver: silver, Gold: gold);

    public GameLogic.Resources.ASSET Get() => new(bread, wood, 0, silver, gold, 0);
}
