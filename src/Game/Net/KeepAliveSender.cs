namespace GaleHarbour;

/// <summary>
/// Shows the game server that the client lives, drops a connection that no longer answers, and reports how long answers take.
/// </summary>
public sealed class KeepAliveSender : NrTSingleton<KeepAliveSender>
{
    static readonly TimeSpan _keepAlive = TimeSpan.FromSeconds(25);
    static readonly TimeSpan _report = TimeSpan.FromMinutes(10);

    DateTime lastSendKeepAlive = Clock.UtcNow, lastPingTestTime = Clock.UtcNow;
    int accumuatedPingValue, countForPingTest;

    KeepAliveSender() { }

    public bool IsActive { get; private set; }
    public bool IsAckReceived { get; set; } = true;

    public void SetActive(bool active)
    {
        IsActive = active;
        if (!active) return;
        IsAckReceived = true;
        lastSendKeepAlive = Clock.UtcNow;
    }

    public void Update()
    {
        if (!IsActive) return;
        var now = Clock.UtcNow;
        if (Since(lastPingTestTime) > _report)
        {
            lastPingTestTime = now;
            ReportPing();
        }
        if (Since(lastSendKeepAlive) <= _keepAlive) return;
        if (IsAckReceived)
        {
            SendKeepAlive();
        }
        else
        {
            Log.Warning($"The game server has been silent for {_keepAlive.TotalSeconds} s");
            IsActive = false;
            NetFB.Instance?.Quit();
        }
        lastSendKeepAlive = now;
    }

    /// <summary>A device whose clock is set back would else be silent until it has caught up.</summary>
    static TimeSpan Since(DateTime time) => (Clock.UtcNow - time).Duration();

    public void SendKeepAlive()
    {
        SendBytes<Fb.GS_KEEP_ALIVE_NFY>();
        IsAckReceived = false;
    }

    public void onKeepAliveReceived()
    {
        accumuatedPingValue += (int)Since(lastSendKeepAlive).TotalMilliseconds;
        countForPingTest++;
    }

    void ReportPing()
    {
        if (countForPingTest == 0) return;
        var ping = (short)(accumuatedPingValue / countForPingTest);
        accumuatedPingValue = countForPingTest = 0;
        SendBytes(b => b.GS_PING_NFY(ping));
    }
}
