namespace GaleHarbour;

/// <summary>A number that never stands plainly in memory, with the values it had during the last run of frames.</summary>
public sealed class MaskedValue
{
    readonly record struct Unit(long Stamp, long Masked);

    readonly long _mask = Random.Shared.NextInt64() | 0x0000_0001_0000_0001;
    readonly List<Unit> _history = new(10);
    Unit _current;

    public MaskedValue() => Set(0);

    /// <summary>Writing keeps the value that goes.</summary>
    public long value
    {
        get => _current.Masked ^ _mask;
        set
        {
            AddHistory();
            Set(value);
        }
    }

    public int historyCount => _history.Count;
    public long oldestHistoryValue => GetHistoryValue(0);
    public long lastestHistoryValue => GetHistoryValue(_history.Count - 1);

    /// <summary>0 is the oldest; outside the history it is the present value.</summary>
    public long GetHistoryValue(int index) => index >= 0 && index < _history.Count ? _history[index].Masked ^ _mask : value;

    public void Set(long value) => _current = new(Clock.FrameNo, value ^ _mask);

    public void Reset(long value = 0)
    {
        Set(value);
        _history.Clear();
    }

    /// <summary>Values of one frame stand together; the first write of a later frame begins anew.</summary>
    public void AddHistory()
    {
        if (_history.Count > 0)
        {
            if (_history[^1].Stamp != _current.Stamp) _history.Clear();
            else if (_history[^1].Masked == _current.Masked) return;
        }
        _history.Add(_current);
    }
}
