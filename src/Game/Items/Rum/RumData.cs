namespace GaleHarbour;

/// <summary>One barrel and the glass that it fills. Between two reports of the server the client pours by itself.</summary>
public sealed class RumData
{
    DateTime _pouredUntil = Clock.UtcNow;
    int _barrelMax = TableConstData.Instance.CONST_RUM_MAX_BARREL, _glassUnits, _glassMax;

    // In the server's units, of which the player sees only a part
    public float BarrelCurrent { get; private set; }
    public float GlassCurrent { get; private set; }
    public int GlassOver { get; private set; }
    public float RumPerSecCurrent { get; private set; }
    /// <summary>What the glass holds, as the player sees it.</summary>
    public int GlassMAXShowCurrent { get; private set; }
    /// <summary>From then on the glass is worth emptying.</summary>
    public DateTime HeadUpTime { get; private set; } = DateTime.MaxValue;

    public void Copy(Fb.GS_RUM_STATE_NFY nfy)
    {
        _barrelMax = nfy.BarrelMAX;
        _glassUnits = nfy.GlassMAX;
        _glassMax = nfy.GlassMAXCurrent;
        GlassMAXShowCurrent = nfy.GlassMAXShowCurrent;
        BarrelCurrent = nfy.BarrelCurrent;
        GlassCurrent = nfy.GlassCurrent;
        GlassOver = nfy.GlassOver;
        RumPerSecCurrent = nfy.RumPerSecCurrent;
        _pouredUntil = Clock.UtcNow;
        SetHeadUpTime();
    }

    /// <summary>Real rum as the player sees it, a begun unit counting whole.</summary>
    public int Shown(double real) =>
        real < 1 || _glassUnits < 1 ? 0
        : (int)MathF.Ceiling((int)real * (float)TableConstData.Instance.CONST_RUM_MAX_GLASS_SHOW / _glassUnits);
    int InGlass => Shown(Math.Min(_glassMax, GlassCurrent));

    public float GetGlassPercent() => GlassMAXShowCurrent < 1 ? 0 : (int)(InGlass * 100f / GlassMAXShowCurrent);

    /// <summary>Seconds until the glass is full, and for a whole one.</summary>
    public long ChargeGlassSecRemain() => Seconds(Math.Max(0, _glassMax - (int)GlassCurrent));
    public long ChargeGlassSecTotal() => Seconds(_glassMax);
    public float GetBarrelSpoutPerMinute() =>
        BarrelCurrent <= 0 || _glassUnits < 1 ? 0
        : MathF.Round(TableConstData.Instance.CONST_RUM_MAX_GLASS_SHOW * RumPerSecCurrent / _glassUnits * 60, 1);

    /// <summary>Rum that does not flow fills nothing.</summary>
    long Seconds(float rum) => BarrelCurrent <= 0 || RumPerSecCurrent <= 0 ? 0 : (long)(rum / RumPerSecCurrent);

    /// <summary>Lets run what has run since the last time.</summary>
    public void UpdateConsume()
    {
        var seconds = (long)(Clock.UtcNow - _pouredUntil).TotalSeconds;
        if (seconds < 1) return;
        _pouredUntil += TimeSpan.FromSeconds(seconds);
        if (BarrelCurrent <= 0) return;
        var poured = Math.Min(BarrelCurrent, seconds * RumPerSecCurrent);
        var full = GlassCurrent + poured;
        GlassOver += (int)Math.Max(0, full - _glassMax);
        (GlassCurrent, BarrelCurrent) = (Math.Min(full, _glassMax), Math.Min(BarrelCurrent - poured, _barrelMax));
        SetHeadUpTime();
    }

    void SetHeadUpTime()
    {
        var least = TableConstData.Instance.CONST_RUM_HEADUP_PERCENT;
        var missing = _glassMax * (long)least / 100 - (int)GlassCurrent;
        HeadUpTime = GetGlassPercent() >= least ? Clock.UtcNow.AddMinutes(-1)
            : missing < 1 || missing > BarrelCurrent || RumPerSecCurrent <= 0 ? DateTime.MaxValue
            : Clock.UtcNow.AddSeconds(Seconds(missing));
    }

    /// <summary>What a third of the glass for each would bring; the server decides.</summary>
    public (long Bread, long Wood, long Silver) GetExchangeAmountAll() => RumWorth.OfThirds(InGlass, Territory.Instance.GetCastleLevel());
}
