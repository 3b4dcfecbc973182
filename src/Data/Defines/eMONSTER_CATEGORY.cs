namespace GaleHarbour;

/// <summary>What a monster is on the sea map; its kind number decides.</summary>
public enum eMONSTER_CATEGORY
{
    MONSTER_MONSTER, MONSTER_MERCHANT, MONSTER_RAID, MONSTER_MERMAIDISLE_RAID, MONSTER_WORLDBOSS, MONSTER_MAX,
}
