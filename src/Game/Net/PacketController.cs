namespace GaleHarbour;

/// <summary>Keeps the player from asking the server twice: for a moment after a request, guarded actions do nothing.</summary>
public static class PacketController
{
    sealed class State
    {
        public bool Sent;
        public double Until;
        public Waiting? Spinner;
    }

    static readonly PerWorld<State> _state = new(() => new());

    public static bool AlreadySend() => _state.Value is var s && (s.Sent &= s.Until > Clock.Now);

    /// <param name="spinner">The player waits meanwhile, or until <see cref="CancelLoadingSpin"/>.</param>
    public static void SetSend(float coolTime, bool spinner)
    {
        var s = _state.Value;
        s.Sent = true;
        s.Until = Clock.Now + coolTime;
        if (spinner) s.Spinner = Waiting.Begin(longest: coolTime);
    }

    public static void CancelLoadingSpin() => _state.Value.Spinner?.End();
}
