namespace GaleHarbour.Server;

/// <summary>What a building does, as the client is told.</summary>
public enum BuildStatus
{
    Normal, Building, Upgrading, Removing, Removed, Locked, Working, RewardWaits, ReadyToUnlock
}
