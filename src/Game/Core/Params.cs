namespace GaleHarbour;

/// <summary>How long the notices of secret missions stay, in seconds, and the fixed share of their gauge.</summary>
public sealed class Params : Component
{
    /// <summary>When no further notice waits.</summary>
    public float SECRETMISSION_NOTI_WAITTIME_ONCE = 5;
    public float SECRETMISSION_NOTI_WAITTIME = 0.5f;
    public float SECRETMISSION_POPUP_WAITTIME = 0.5f;
    public float SECRETMISSION_POINT_GAGE_VALUE = 0.1f;
}
