namespace GaleHarbour.Engine;

/// <summary>The little pictures of <see cref="Puffs"/>; a cloud has four shapes.</summary>
public enum PuffLook { Cloud, Dot = 4, Flash, Tongue, Streak, Shard, Drop, Ring }
