namespace GaleHarbour;

/// <summary>The system below the game: the device, the store, and the publisher's account service.</summary>
public interface IPlatformHost
{
    static readonly PerWorld<IPlatformHost> _now = new(() => new DesktopHost());

    static IPlatformHost Now { get => _now.Value; set => _now.Value = value; }

    /// <summary>Calls a method of one of the platform's classes.</summary>
    /// <param name="args">What is answered later begins with the number of its callback.</param>
    object? Call(string type, string method, params object?[] args);
}
