namespace GaleHarbour;

/// <summary>The ships on which the condition of a battle skill is tested.</summary>
public enum eBATTLE_CONDITION_TARGET
{
    NONE, SELF, ENEMY = 100, ENEMY_2 = 102, ENEMY_3, ENEMY_4, ENEMY_5, ENEMY_6, ENEMY_7, ENEMY_8, ENEMY_9, ENEMY_10,
    ENEMY_ALL = 200, OUR = 300, OUR_2 = 302, OUR_3, OUR_4, OUR_5, OUR_6, OUR_7, OUR_8, OUR_9, OUR_10, OUR_ALL = 400,
    FRIEND = 500, FRIEND_2 = 502, FRIEND_3, FRIEND_4, FRIEND_5, FRIEND_6, FRIEND_7, FRIEND_8, FRIEND_9, FRIEND_10,
    FRIEND_ALL = 600, TARGET0 = 1000,
}
