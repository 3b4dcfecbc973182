namespace GaleHarbour;

/// <summary>The rum that the depot's barrels hold.</summary>
public sealed class RumManage
{
    readonly Dictionary<int, RumData> _rum = [];

    public bool HaveRum => _rum.Values.Any(rum => rum.BarrelCurrent > 0);

    public RumData GetRumData(int type)
    {
        if (!_rum.TryGetValue(type, out var rum)) _rum.Add(type, rum = new());
        return rum;
    }

    public void SetRumData(Fb.GS_RUM_STATE_NFY nfy) => GetRumData(nfy.RumType).Copy(nfy);
    public void RequestRumData(int type) => SendBytes(b => b.GS_RUM_STATE_REQ(type));

    /// <summary>Empties the glass for one resource, or for a third of each.</summary>
    public void RequestExchange(int type, eRESOURCE_TYPE resource = eRESOURCE_TYPE.eZERO)
    {
        var rum = GetRumData(type);
        if (rum.GlassCurrent > 0)
            SendBytes(b => b.GS_RUM_REWARD_REQ((int)rum.GlassCurrent, rum.Shown(rum.GlassCurrent), (int)resource));
    }
}
