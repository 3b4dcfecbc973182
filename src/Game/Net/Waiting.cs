namespace GaleHarbour;

/// <summary>
/// Something that the player waits for. Meanwhile nothing can be touched, and when it takes longer than a moment a wheel turns;
/// both end with the last wait, and a wait ends by itself when it takes too long.
/// </summary>
public sealed class Waiting
{
    public const float Longest = 10;

    static readonly PerWorld<List<Waiting>> _all = new(() => []);

    readonly double _until;
    readonly Action? _late;

    Waiting(double until, Action? late) => (_until, _late) = (until, late);

    public static bool Any => _all.Value.Count > 0;

    /// <param name="late">What to do when it has not ended in time.</param>
    public static Waiting Begin(Action? late = null, float longest = Longest)
    {
        var wait = new Waiting(Clock.RealNow + longest, late);
        _all.Value.Add(wait);
        Cover();   // the next tap may be here already
        return wait;
    }

    /// <summary>It has not ended in time: the player knows that nothing came, and may have tried again.</summary>
    public bool WasTooLong { get; private set; }

    public void End() => _all.Value.Remove(this);

    /// <summary>The session is over, and with it all that was awaited.</summary>
    public static void Forget() => _all.Value.Clear();

    /// <summary>Called in each frame.</summary>
    internal static void Update()
    {
        for (var i = _all.Value.Count - 1; i >= 0; i--)
        {
            if (i >= _all.Value.Count || _all.Value[i] is not { } wait || Clock.RealNow < wait._until) continue;
            wait.End();
            wait.WasTooLong = true;
            wait._late?.Invoke();
        }
        Cover();
    }

    /// <summary>From the first wait to the end of the last one the mark lies over everything.</summary>
    static void Cover()
    {
        var forms = UIFormManager.Instance;
        if (Any == forms.isShow<LoadingMarkDlg>()) return;
        if (Any) forms.OpenUIForm<LoadingMarkDlg>();
        else forms.CloseUIForm<LoadingMarkDlg>();
    }
}
