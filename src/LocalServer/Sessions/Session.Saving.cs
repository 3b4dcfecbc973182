namespace GaleHarbour.Server;

// The player hears when the server cannot write its file, and when it can again.
public sealed partial class Session
{
    const int Important = 0, Passing = 1;

    internal void TellUnsaved() => Notify(Important, "Your harbour cannot be saved",
        "The disk is full, or the game may not write to it. Make room and play on: it saves by itself as soon as it can. Until then, closing the game loses what you do.");

    internal void TellSavedAgain() => Notify(Passing, "", "Your harbour is saved again.");

    void Notify(int type, string title, string text) => Send(b => b.GS_MESSAGEBOX_NFY(type, title, text, "OK"));
}
