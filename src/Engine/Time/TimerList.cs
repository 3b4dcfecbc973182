namespace GaleHarbour.Engine;

/// <summary>Calls that components have asked for, each known by its method.</summary>
sealed class TimerList
{
    sealed class Timer(Component owner, Action method, double due, float every)
    {
        public readonly Component Owner = owner;
        public readonly Action Method = method;
        public readonly float Every = every;
        public double Due = due;
        public bool Cancelled;
    }

    readonly List<Timer> _timers = [];

    public void Start(Component owner, Action method, float delay, float every) =>
        _timers.Add(new(owner, method, Clock.Now + delay, every));

    public bool Has(Component owner, Action? method)
    {
        foreach (var timer in _timers)
            if (IsOf(timer, owner, method)) return true;
        return false;
    }

    public void Cancel(Component owner, Action? method)
    {
        foreach (var timer in _timers)
            if (IsOf(timer, owner, method)) timer.Cancelled = true;
    }

    public void Run()
    {
        var count = _timers.Count;   // those asked for meanwhile wait for the next frame
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var timer = _timers[i];
            while (!timer.Cancelled && timer.Due <= Clock.Now)
            {
                if (timer.Every > 0) timer.Due += timer.Every;   // a slow frame makes up for what it missed
                else timer.Cancelled = true;                     // first, so that the method can ask for itself again
                try
                {
                    timer.Method();
                }
                catch (Exception e)
                {
                    Loop.Report(e, timer.Owner);
                }
            }
            if (!timer.Cancelled) _timers[kept++] = timer;
        }
        if (kept < count) _timers.RemoveRange(kept, count - kept);
    }

    static bool IsOf(Timer timer, Component owner, Action? method) =>
        !timer.Cancelled && timer.Owner == owner && (method == null || timer.Method == method);
}
