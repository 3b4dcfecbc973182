namespace GaleHarbour;

/// <summary>The short way to a text of the player's language; every file of the game has it at hand.</summary>
public static class Texts
{
    public static string Text(string? key) => NTextManager.Instance.GetText(key);
}
