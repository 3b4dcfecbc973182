namespace GaleHarbour;

/// <summary>What an object of the story can be asked to do from now on.</summary>
public sealed record StoryMenu(int ID, int Menu);
