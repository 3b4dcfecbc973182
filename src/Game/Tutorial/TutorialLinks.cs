namespace GaleHarbour;

/// <summary>Which tutorials and quests belong together. The ways there and back are not the same.</summary>
public static class TutorialLinks
{
    static readonly Dictionary<int, int> _questOf = new()
    {
        [12] = 551, [14] = 1001, [16] = 1002, [18] = 801, [20] = 802, [24] = 550, [26] = 901, [28] = 800, [29] = 818, [30] = 819,
        [31] = 804, [47] = 817, [48] = 949, [56] = 780, [69] = 2100,
        [75] = 11500, [77] = 11501, [78] = 11502, [2009] = 2010, [2010] = 2012, [2011] = 2014, [2012] = 2016, [2013] = 2017, [2014] = 2018,
        [2015] = 2020,
    };

    static readonly Dictionary<int, int> _opensWith = new()
    {
        [406] = 65, [550] = 24, [551] = 12, [565] = 73, [616] = 36, [780] = 56, [800] = 28, [801] = 18, [802] = 20, [804] = 31, [806] = 66,
        [817] = 47, [818] = 29, [819] = 30, [830] = 64, [901] = 26,
        [949] = 48, [950] = 68, [1001] = 14, [1002] = 16, [2010] = 2009, [2012] = 2010, [2014] = 2011, [2016] = 2012, [2017] = 2013,
        [2018] = 2014, [2020] = 2015, [2100] = 69,
        [11500] = 75, [11501] = 77, [11502] = 78,
    };

    static readonly Dictionary<int, int> _follows =
        new() { [551] = 13, [801] = 19, [901] = 57, [1001] = 15, [1002] = 17, [1102] = 80, [11500] = 76 };

    static bool IsStory(int kind) => kind is >= 2000 and <= 2008;

    /// <summary>The quest that a tutorial teaches; 0 for none.</summary>
    public static int QuestOf(int tutorial) => IsStory(tutorial) ? tutorial : _questOf.GetValueOrDefault(tutorial);

    /// <summary>The tutorial that opens when a quest is recommended; 0 for none, and for what the player is doing already.</summary>
    public static int OpensWith(int quest) => quest switch
    {
        616 when Territory.Instance.Works.GetResearchWorkCount() > 0 => 0,
        780 when User.Instance.Ships.HaveLaunchingShip() => 0,
        802 when Territory.Instance.Works.GetArmyWorkCount() > 0 => 0,
        _ => IsStory(quest) ? quest : _opensWith.GetValueOrDefault(quest),
    };

    /// <summary>The tutorial that follows when a quest is done.</summary>
    public static int Follows(int quest) => _follows.GetValueOrDefault(quest);
}
