namespace GaleHarbour.Server;

/// <summary>Where the servers listen, on this machine alone.</summary>
/// <param name="Web">Begins the address of everything that is asked over the web.</param>
/// <param name="Game">The game server's port.</param>
/// <param name="Auth">The port for authentication without the web.</param>
public sealed record Places(string Web, int Game, int Auth);
