namespace GaleHarbour.Server;

/// <summary>Somebody may do something only so often in so many seconds, whatever he sends.</summary>
sealed class Pace(int most, int seconds)
{
    readonly List<(object? Who, long At)> _done = [];

    /// <summary>Whether he may do it once more; then it is counted.</summary>
    public bool Allows(object? who = null)
    {
        _done.RemoveAll(done => done.At <= LocalServer.Now - seconds);
        if (_done.Count(done => Equals(done.Who, who)) >= most) return false;
        _done.Add((who, LocalServer.Now));
        return true;
    }

    /// <summary>It does not count after all.</summary>
    public void TakeBack(object who)
    {
        if (_done.FindLastIndex(done => Equals(done.Who, who)) is >= 0 and var last) _done.RemoveAt(last);
    }
}
