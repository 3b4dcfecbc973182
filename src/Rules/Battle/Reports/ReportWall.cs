namespace GaleHarbour;

/// <summary>A port's wall as it goes into battle, with its turrets.</summary>
public readonly record struct ReportWall(int Durability, int Turrets, int Power, int Armour, int FocusRate);
