namespace GaleHarbour;

/// <summary>Asks the account server whether somebody signs in by this name.</summary>
public sealed class NameQuestion
{
    public string userID = "";
}
