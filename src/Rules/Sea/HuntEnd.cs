namespace GaleHarbour;

/// <summary>Why ships hunt no longer by themselves.</summary>
public enum HuntEnd
{
    Lost = 1, Unmended = 2, Over = 3, NoMonster = 103, NoFleet = 105, Weary = 106, NoWay = 107, Tired = 109, Threatened = 110,
}

public static class HuntEnds
{
    static readonly Dictionary<int, string> _texts = new()
    {
        [1] = "ERROR_AUTOHUNT_STOP_BATTLE_DEFEAT", [2] = "ERROR_AUTOHUNT_REPRAT_CANT_FIX", [100] = "ERROR_SYSTEM_WRONG_REQUEST",
        [101] = "ERROR_AUTOHUNT_STOP_ITEM_MONSTER", [102] = "ERROR_AUTOHUNT_STOP_RESOURCE_FULL",
        [103] = "ERROR_AUTOHUNT_REPRAT_NOT_EXIST_MONSTER", [104] = "ERROR_MESSAGE_AUTO_HUNT_TRADESHIP",
        [105] = "ERROR_AUTOHUNT_REPRAT_SAILING_NO_FLEET", [106] = "ERROR_AUTOHUNT_REPRAT_NOT_ENOUGH_UNIQUESHIP_STAMINA",
        [107] = "ERROR_SAILING_FAIL_SECOND", [108] = "ERROR_AUTOHUNT_STOP_ITEM_TRADE",
        [109] = "ERROR_AUTOHUNT_REPRAT_NOT_ENOUGH_STAMINA", [110] = "UI_AUTOHUNT_THREATENED",
    };

    /// <summary>The text in which the player is told, with a place for what was hunted.</summary>
    public static string TextOf(int why) => _texts.GetValueOrDefault(why, "UI_AUTOHUNT_CANCEL");
}
