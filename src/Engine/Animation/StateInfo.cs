namespace GaleHarbour.Engine;

/// <summary>What an animator shows now. <see cref="Progress"/> passes 1 when the state loops; a finished state stays at 1.</summary>
public readonly record struct StateInfo(string Name, float Length, float Progress, bool Loop, int Hash)
{
    public bool Is(string name) => Name == name;
}
