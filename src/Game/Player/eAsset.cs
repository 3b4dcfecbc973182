namespace GaleHarbour;

/// <summary>The resources that the player's store holds.</summary>
public enum eAsset { Bread, Wood, Silver, Gold, Honor, Item }
