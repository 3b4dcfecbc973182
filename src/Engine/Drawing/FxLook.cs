namespace GaleHarbour.Engine;

/// <summary>The little pictures that particles are made of.</summary>
public enum FxLook { Dot, Puff, Ring, Star, Streak, Flake, Drop, Shaft, Zed }
