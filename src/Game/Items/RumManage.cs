namespace GaleHarbour;

/// <summary>The rum that the harbour's barrels hold.</summary>
public sealed class RumManage
{
    public RumData? GetRumData(int type) => Pending.Value<RumData>();
    public void RequestRumData(int type) => Pending.Do();
    public void RequestExchange(int type, eRESOURCE_TYPE resource) => Pending.Do();
}

/// <summary>One barrel and the glass that it fills.</summary>
public sealed class RumData
{
    /// <summary>From then on the glass is worth emptying.</summary>
    public DateTime HeadUpTime;
    public void UpdateConsume() => Pending.Do();
    public float GetGlassPercent() => Pending.Value<float>();
}
