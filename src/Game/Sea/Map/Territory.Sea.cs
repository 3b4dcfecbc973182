namespace GaleHarbour;

// The port and the sea map.
public sealed partial class Territory
{
    readonly List<(Action Callback, FieldEventType FireFlag)> _reservedFieldEvents = [];

    /// <summary>Calls once at the next such moment of the sea map's stage.</summary>
    public void ReserveFieldChangeEvent(Action callback, FieldEventType fireFlag) => _reservedFieldEvents.Add((callback, fireFlag));
    public void RemoveFieldChangeEvent(Action callback) => _reservedFieldEvents.RemoveAll(reserved => reserved.Callback == callback);

    public void ExcuteReservedFieldChangeEvent(FieldEventType type)
    {
        // Callbacks may reserve themselves again, for the next time.
        var due = _reservedFieldEvents.FindAll(reserved => (reserved.FireFlag & type) != 0);
        foreach (var reserved in due) _reservedFieldEvents.Remove(reserved);
        foreach (var reserved in due) reserved.Callback();
    }

    /// <summary>Where the port is while it sails; 0, 0 when it does not.</summary>
    public void SetAssault(short x, short y) => (_assaultPosX, _assaultPosY) = (x, y);
    public void ResetAssault() => SetAssault(0, 0);
    public short GetAssaultFieldPosX() => _assaultPosX;
    public short GetAssaultFieldPosY() => _assaultPosY;
    short _assaultPosX, _assaultPosY;
}
