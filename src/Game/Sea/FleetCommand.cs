namespace GaleHarbour;

/// <summary>One fleet that moves over the sea map.</summary>
public sealed partial class FleetCommand : Component;
