namespace GaleHarbour;

/// <summary>What one sees a fleet do.</summary>
public enum FleetState { None, GoTo, Combat = 25, Return = 50, Occupancy = 75, Collect = 100, ForceReturn = 125 }
