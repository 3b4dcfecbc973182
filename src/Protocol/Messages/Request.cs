namespace PROTOCOL.FLATBUFFERS;

/// <summary>Where a finished request lies in the builder; its type says which message answers it.</summary>
public readonly struct Request<TRequest, TAnswer>(int value) where TRequest : class where TAnswer : class
{
    public readonly int Value = value;

    public static implicit operator Offset<TRequest>(Request<TRequest, TAnswer> request) => new(request.Value);
}
