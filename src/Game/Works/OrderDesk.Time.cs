namespace GaleHarbour;

// Orders whose time the server has to tell.
public sealed partial class OrderDesk
{
    const float AskAgain = 3;

    /// <summary>What the server is asked for the time of an order.</summary>
    /// <param name="Base">Seconds without buffs, and the stat that changes them.</param>
    public sealed record Question(eCOMMAND_TYPE Type, int Kind, int Plate, long Base, int Stat);

    /// <summary>Events of the server change some times; then only its word holds.</summary>
    public Func<Question?>? Asks { get; init; }

    Question? _asked;
    long? _seconds;
    /// <summary>How many answers are still to come, to the present question and to earlier ones.</summary>
    int _open, _late;

    /// <summary>Until the server has answered there is neither time nor price.</summary>
    public bool IsTimeKnown => Asks == null || _seconds != null;

    void AskTime()
    {
        if (Asks?.Invoke() is not { } question) return;
        if (question != _asked)
        {
            // An answer names nothing but the kind of order
            _late = question.Type == _asked?.Type ? _late + _open : 0;
            (_open, _seconds) = (0, null);
        }
        _asked = question;
        if (!_form.IsCalling(Ask)) _form.Call(Ask, 0, AskAgain);
    }

    void Ask()
    {
        if (_asked is not { } question || Price() is not { } price) return;
        FlatBufferReceiver.Remove<Fb.GS_COMMAND_REQTIME_UPDATE_ACK>(Hear);
        FlatBufferReceiver.Add<Fb.GS_COMMAND_REQTIME_UPDATE_ACK>(Hear);
        _open++;
        SendBytes(b => b.GS_COMMAND_REQTIME_UPDATE_REQ(CommandType: (sbyte)question.Type, Kind: question.Kind,
            PosIndex: (short)question.Plate,
            ReqTime: (int)Math.Min(int.MaxValue, price.Seconds), BaseTime: (int)Math.Min(int.MaxValue, question.Base),
            StatKind: question.Stat));
    }

    void Hear(Fb.GS_COMMAND_REQTIME_UPDATE_ACK answer)
    {
        if ((eCOMMAND_TYPE)answer.CommandType != _asked?.Type) return;
        if (_late > 0)
        {
            _late--;
            return;
        }
        // Asked again before the first answer came, the server answers again
        if (--_open < 1 || !Ok(_form)) FlatBufferReceiver.Remove<Fb.GS_COMMAND_REQTIME_UPDATE_ACK>(Hear);
        if (!Ok(_form)) return;
        _form.CancelCall(Ask);
        _seconds = Math.Max(0, answer.ReqTime);
        if (_form.Visible) Show();
    }
}
