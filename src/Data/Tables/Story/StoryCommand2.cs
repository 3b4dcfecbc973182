namespace GaleHarbour;

/// <summary>A fleet of the story; with battle type 0 its ships burn.</summary>
public sealed record StoryCommand2(int type, int battleType, List<StoryShip> ShipInfo);
