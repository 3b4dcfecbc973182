namespace GaleHarbour;

/// <summary>The way to ask the game server for something that the player waits for; every file of the game has it at hand.</summary>
public static class Questions
{
    /// <summary>What to do when the answer does not come, by the request that is open.</summary>
    static readonly PerWorld<Dictionary<ePACKET_ID, Action>> _open = new(() => []);

    /// <summary>
    /// Sends a request and lets the player wait for its answer: <c>Ask(b => b.GS_X_REQ(Kind: 3), ack => Fill(ack))</c>.
    /// Until then the same is not asked again. A refusal, and an answer that never comes, is told to the player.
    /// </summary>
    /// <param name="answered">Is given the answer when the request was granted; a handler of that
    /// message has run before. Copy what you keep.</param>
    /// <param name="failed">What else to do when it was refused or got lost.</param>
    /// <param name="isNews">Which messages of that kind nobody has asked for.</param>
    public static void Ask<TRequest, TAnswer>(Func<FlatBufferBuilder, Request<TRequest, TAnswer>> request,
        Action<TAnswer>? answered = null, Action? failed = null, Func<TAnswer, bool>? isNews = null)
        where TRequest : Table, IMessage where TAnswer : Table, IMessage =>
        Ask<TRequest, TAnswer, TAnswer>(request, answered, null, failed, isNews);

    /// <summary>The same, where the server may also answer by another message.</summary>
    public static void Ask<TRequest, TAnswer, TOther>(Func<FlatBufferBuilder, Request<TRequest, TAnswer>> request,
        Action<TAnswer>? answered, Action<TOther>? otherwise, Action? failed = null, Func<TAnswer, bool>? isNews = null)
        where TRequest : Table, IMessage where TAnswer : Table, IMessage where TOther : Table, IMessage
    {
        var open = _open.Value;
        Waiting? wait = null;
        if (!open.TryAdd(TRequest.Id, Fail)) return;
        wait = Waiting.Begin(Lose);
        FlatBufferReceiver.Add<TAnswer>(Hear);
        if (otherwise != null) FlatBufferReceiver.Add<TOther>(HearOther);
        if (!NFlatBufferBuilder.SendBytes(request)) Lose();

        void Hear(TAnswer answer)
        {
            if (isNews?.Invoke(answer) != true) Take(answer, answered);
        }
        void HearOther(TOther answer) => Take(answer, otherwise);

        void Take<T>(T answer, Action<T>? goOn) where T : Table
        {
            Close();
            if (NrReceiveGame.Instance.TellRefusal(answer)) failed?.Invoke();
            else goOn?.Invoke(answer);
        }

        void Lose()
        {
            TellLoss();
            Fail();
        }

        void Fail()
        {
            Close();
            failed?.Invoke();
        }

        void Close()
        {
            open.Remove(TRequest.Id);
            FlatBufferReceiver.Remove<TAnswer>(Hear);
            if (otherwise != null) FlatBufferReceiver.Remove<TOther>(HearOther);
            wait?.End();
        }
    }

    /// <summary>The connection has ended: no answer will come.</summary>
    internal static void LoseAll()
    {
        if (_open.Value.Count > 0) TellLoss();
        foreach (var fail in _open.Value.Values.ToArray()) fail();
    }

    /// <summary>The request is refused, without an answer of its own.</summary>
    /// <returns>Whether anybody waits for it.</returns>
    internal static bool Refuse(ePACKET_ID request)
    {
        if (!_open.Value.TryGetValue(request, out var fail)) return false;
        fail();
        return true;
    }

    static void TellLoss() => PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_PROBLEM_SERVICE"));
}
