namespace GaleHarbour.Server;

/// <summary>The part of the story that a player is in, and how far.</summary>
public sealed class Tale : Stored
{
    /// <summary>0 while there is none.</summary>
    public int Id;
    public int Step;
    /// <summary>When the step began, and when the part is over, whatever has been done.</summary>
    public long Since, End;
    /// <summary>A fight there was lost; the player hears of it, and wakes up, as soon as he is there.</summary>
    public bool IsLost;
    /// <summary>Cells of the ships that the player has beaten in this step, and of the places that he has had a look at.</summary>
    public List<int> Beaten = [];
}
