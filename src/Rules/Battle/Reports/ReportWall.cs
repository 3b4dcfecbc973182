namespace GaleHarbour;

/// <summary>A port's wall as it goes into battle, with its turrets.</summary>
/// <param name="Sound">What is left of it before the battle.</param>
public readonly record struct ReportWall(int Durability, int Turrets, int Power, int Armour, int FocusRate, int Level, int Sound);
