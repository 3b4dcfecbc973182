namespace GaleHarbour;

/// <summary>What the merchants from overseas offer.</summary>
public sealed class DelegationShop : NrTSingleton<DelegationShop>
{
    DelegationShop() { }

    /// <summary>The goods may be exchanged once for nothing.</summary>
    public bool CanFreeRefresh => Pending.Value<bool>();
}
