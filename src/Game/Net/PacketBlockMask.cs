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
        if (_lastSendTime != default && WaitIntervalMS > 0 && (now - _lastSendTime).TotalMilliseconds <= WaitIntervalMS) return false;
        _lastSendTime = now;
        return true;
    }

    public void Received() => _lastSendTime = default;
}
