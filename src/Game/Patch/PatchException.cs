namespace NPatch;

/// <summary>Why a patch run has failed, in words for the player.</summary>
public sealed class PatchException(ERRORLEVEL level, string text) : Exception(text)
{
    public ERRORLEVEL Level => level;
}
