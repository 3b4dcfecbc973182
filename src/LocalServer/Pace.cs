namespace GaleHarbour.Server;

/// <summary>Somebody may do something only so often in so many seconds, whatever he sends.</summary>
sealed class Pace(int most, int seconds)
{
    readonly Dictionary<long, Queue<long>> _done = [];

    /// <summary>Whether he may do it once more; then it is counted.</summary>
    public bool Allows(long who = 0)
    {
        if (!_done.TryGetValue(who, out var times)) _done.Add(who, times = []);
        while (times.TryPeek(out var at) && at <= LocalServer.Now - seconds) times.Dequeue();
        if (times.Count >= most) return false;
        times.Enqueue(LocalServer.Now);
        return true;
    }
}
