namespace GaleHarbour;

/// <summary>Keeps one kind of request from leaving twice in quick succession.</summary>
sealed class PacketBlockMask
{
    DateTime _lastSendTime;

    public int WaitIntervalMS;

    /// <summary>Whether the request may leave now; if so, the time begins anew.</summary>
    public bool Pass()
    {
        var now = Clock.UtcNow;
        if (_lastSendTime != default && WaitIntervalMS > 0 && (now - _lastSendTime).Duration().TotalMilliseconds <= WaitIntervalMS)
            return false;   // a device whose clock is set back has not sent anything just now
        _lastSendTime = now;
        return true;
    }

    public void Received() => _lastSendTime = default;
}
