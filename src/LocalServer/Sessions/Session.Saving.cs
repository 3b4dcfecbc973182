namespace GaleHarbour.Server;

// The player hears when the server cannot read or write its file, and when it can again.
public sealed partial class Session
{
    const int Important = 0, Passing = 1;

    internal void TellUnsaved() => Notify(Important, "Your harbour cannot be saved",
        "The disk is full, or the game may not write to it. Make room before you close the game, or what you do now is lost.");

    /// <summary>Once, for who was not told at the title: later he would take it for his new harbour.</summary>
    void TellLost()
    {
        _server.HasToldLoss = true;
        Notify(Important, "Your old harbour is gone", "Its file is damaged. The game keeps it in its data folder and begins a new harbour.");
    }

    internal void TellSavedAgain() => Notify(Passing, "", "Your harbour is saved again.");

    void Notify(int type, string title, string text) => Send(b => b.GS_MESSAGEBOX_NFY(type, title, text, "OK"));
}
