namespace GaleHarbour;

/// <summary>Troops of one kind that died.</summary>
public readonly record struct UnitDeadData(int kind, int deadCount);
