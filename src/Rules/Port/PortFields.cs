namespace GaleHarbour;

/// <summary>The plates of the port on which the player builds what he likes; all others have their building.</summary>
public static class PortFields
{
    public const int First = 23, Last = 51;
}
