namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_SERVER_MAINTENANCE_TIME_REQ"/>.</summary>
public sealed class SU_SERVER_MAINTENANCE_TIME_ACK
{
    public long userSN;
    public long MaintenanceStartTime;
    public long MaintenanceEndTime;
    public int PlatformFlag;
    public int MaintenanceTimeVisible;
}
