namespace PROTOCOL.COMMON;

/// <summary>A navigator's skill, or what a ship was improved by.</summary>
public sealed class JsonLevel
{
    public int Kind, Level;
}
