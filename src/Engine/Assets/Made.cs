namespace GaleHarbour.Engine;

/// <summary>Something that is made on another thread when it is first wanted, or at once for who cannot wait.</summary>
sealed class Made<T>(Func<T> make, Func<T> empty) where T : class
{
    AsyncOp<T>? _job;
    T? _value;

    public T Value => _value ??= make();

    /// <summary>True when it has been made; asking does not begin that.</summary>
    public bool IsThere => _value != null;

    /// <summary>True when it is there; else it is being made.</summary>
    public bool Ready
    {
        get
        {
            if (_value != null) return true;
            _job ??= Loop.Start(make);
            if (!_job.Done) return false;
            if (_job.Error is { } error) Loop.Report(error);
            _value = _job.Result ?? empty();
            return true;
        }
    }
}
