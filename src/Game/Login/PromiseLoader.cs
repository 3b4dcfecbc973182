namespace GaleHarbour;

/// <summary>Loads notices, tables and the scene beside the login, and enters the game when all of it is there.</summary>
public sealed class PromiseLoader : NrTSingleton<PromiseLoader>
{
    PromiseLoader() { }

    public void Start1stLogin() => Pending.Do();
    /// <summary>The player's data is there.</summary>
    public void OnSnapshot() => Pending.Do();

    /// <summary>The game comes back to the front while the maintenance notice is shown: is it over?</summary>
    public void AskMaintenanceAgain() => Pending.Do();
}
