using System.Collections;

namespace GaleHarbour;

/// <summary>Keeps the player from asking the server twice: for a moment after a request, guarded actions do nothing.</summary>
public static class PacketController
{
    sealed class State
    {
        public bool Sent;
        public float Until;
        public TaskRef? Spinner;
    }

    static readonly PerWorld<State> _state = new(() => new());

    public static bool AlreadySend() => _state.Value is var s && (s.Sent &= s.Until > Clock.Now);

    /// <param name="spinner">Show from the next frame on that the game waits, until <see cref="CancelLoadingSpin"/>.</param>
    public static void SetSend(float coolTime, bool spinner)
    {
        var s = _state.Value;
        s.Sent = true;
        s.Until = Clock.Now + coolTime;
        if (spinner) s.Spinner ??= GameMain.Instance.Run(Spin(s));
    }

    public static void CancelLoadingSpin()
    {
        var s = _state.Value;
        if (s.Spinner == null) return;
        s.Spinner.Stop();
        s.Spinner = null;
        PublicUIMethod.ShowLoadingSpin(false);
    }

    static IEnumerator Spin(State s)
    {
        do
        {
            yield return null;
            PublicUIMethod.ShowLoadingSpin(true);
        }
        while (s.Until > Clock.Now);
    }
}
