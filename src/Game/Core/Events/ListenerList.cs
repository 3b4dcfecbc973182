namespace GaleHarbour;

/// <summary>Listeners in the order they were attached; they may come and go while they are being called.</summary>
sealed class ListenerList<T> where T : class
{
    readonly List<T?> _items = new(8);
    int _calls;
    bool _gaps;

    public bool Add(T item)
    {
        if (_items.Contains(item)) return false;
        _items.Add(item);
        return true;
    }

    public void Remove(T item)
    {
        var at = _items.IndexOf(item);
        if (at < 0) return;
        if (_calls == 0)
        {
            _items.RemoveAt(at);
            return;
        }
        _items[at] = null;   // moving the others now would make a running call pass one over
        _gaps = true;
    }

    public void Clear()
    {
        if (_calls == 0) _items.Clear();
        else for (var i = 0; i < _items.Count; i++) _items[i] = null;
        _gaps = _calls > 0;
    }

    public T? Find<TArg>(Func<T, TArg, bool> test, TArg arg)
    {
        foreach (var item in _items)
            if (item != null && test(item, arg)) return item;
        return null;
    }

    /// <summary>Calls for every listener, those attached meanwhile included.</summary>
    public void Each<TArg>(Action<T, TArg> call, TArg arg)
    {
        _calls++;
        try
        {
            for (var i = 0; i < _items.Count; i++)
                if (_items[i] is { } item) call(item, arg);
        }
        finally
        {
            if (--_calls == 0 && _gaps)
            {
                _items.RemoveAll(item => item == null);
                _gaps = false;
            }
        }
    }
}
