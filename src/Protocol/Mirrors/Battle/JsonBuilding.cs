/*
 * Carries one building of a battle report; BATTLE_RESULT fills Durability from LeftDurability.
 */
namespace PROTOCOL.COMMON;

public sealed class JsonBuilding
{
    public int Kind, Level, Durability;
}
