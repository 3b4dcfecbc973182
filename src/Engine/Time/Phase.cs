namespace GaleHarbour.Engine;

/// <summary>The moments of a frame at which other parts of the engine do their share.</summary>
public enum Phase
{
    /// <summary>The window's events become input and calls to the forms.</summary>
    Input,
    /// <summary>After each fixed step: who touches whom.</summary>
    Contacts,
    /// <summary>Last of all, camera by camera.</summary>
    Draw,
}
