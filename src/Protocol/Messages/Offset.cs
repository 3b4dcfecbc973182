namespace PROTOCOL.FLATBUFFERS;

/// <summary>Where a finished table or struct of class T lies in the builder; 0 means there is none.</summary>
public readonly struct Offset<T>(int value) where T : class
{
    public readonly int Value = value;
}
