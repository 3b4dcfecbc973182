namespace GaleHarbour.Server;

/// <summary>Somebody may do something only so often in so many seconds, whatever he sends.</summary>
/// <param name="together">So often all may do it to the same, as anybody can say that he is somebody else.</param>
sealed class Pace(int most, int seconds, int together = int.MaxValue)
{
    readonly List<(object? Who, long Whom, long At)> _done = [];

    /// <summary>Whether he may do it once more; then it is counted.</summary>
    public bool Allows(object? who = null, long whom = 0)
    {
        _done.RemoveAll(done => done.At <= LocalServer.Now - seconds);
        if (_done.Count(done => done.Whom == whom) >= together || _done.Count(done => Is(done, who, whom)) >= most) return false;
        _done.Add((who, whom, LocalServer.Now));
        return true;
    }

    /// <summary>It does not count after all.</summary>
    public void TakeBack(object who, long whom)
    {
        if (_done.FindLastIndex(done => Is(done, who, whom)) is >= 0 and var last) _done.RemoveAt(last);
    }

    static bool Is((object? Who, long Whom, long At) done, object? who, long whom) => done.Whom == whom && Equals(done.Who, who);
}
