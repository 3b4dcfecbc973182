namespace GaleHarbour;

/// <summary>The offers made to this player alone.</summary>
public sealed class SpecialStoreInfo
{
    public void SendSpecialStoreInfoGet(bool IsCastleLevelUp, bool IsShowLoadingSpin) => Pending.Do();
    public void SendUpdateSpecialStoreIcon() => Pending.Do();
}
