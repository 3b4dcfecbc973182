namespace PROTOCOL.COMMON;

/// <summary>A position on the sea map.</summary>
public sealed class VECTOR2
{
    public float fXPos, fYPos;
}
