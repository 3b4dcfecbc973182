namespace GaleHarbour;

/// <summary>The player's resources. Whoever changes them here has the screens told.</summary>
public sealed class UserAssetsHandler
{
    public long bread => Pending.Value<long>();
    public long wood => Pending.Value<long>();
    public long silver => Pending.Value<long>();
    public long gold => Pending.Value<long>();
    public long honor => Pending.Value<long>();
    public long maxBread => Pending.Value<long>();
    public long maxWood => Pending.Value<long>();
    public long maxSilver => Pending.Value<long>();

    public long Get(eAsset kind) => Pending.Value<long>();
    public bool Set(eAsset kind, long value) => Pending.Value<bool>();
    public bool Add(eAsset kind, long value) => Pending.Value<bool>();
    public void Reset(eAsset kind, long value) => Pending.Do();

    // What is left out keeps its present value.
    public bool Set(long bread, long wood, long silver, long? gold = null, long? honor = null) => Pending.Value<bool>();
    public bool SetWhenNotZero(long bread, long wood, long silver, long? gold = null, long? honor = null) => Pending.Value<bool>();
    public bool Add(long bread, long wood, long silver, long gold = 0, long honor = 0) => Pending.Value<bool>();
    public void Reset(long bread, long wood, long silver, long? gold = null, long? honor = null) => Pending.Do();
    public void SetMax(long bread, long wood, long silver) => Pending.Do();

    /// <summary>Writes the player's resources into the message that is being built.</summary>
    public Offset<Fb.ASSET> MakeToFlatBuffer() => Pending.Value<Offset<Fb.ASSET>>();
}
