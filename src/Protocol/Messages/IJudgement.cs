namespace PROTOCOL.FLATBUFFERS;

/// <summary>A message that says whether a request was granted: 0, or why it was refused.</summary>
public interface IJudgement
{
    int Result { get; }
}
