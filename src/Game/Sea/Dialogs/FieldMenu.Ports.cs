namespace GaleHarbour;

// The ports of the sea map: cities, the free town, the tower of challenge, the mermaids' isles.
public static partial class FieldMenu
{
    /// <summary>The kinds of ports with what each offers; the first that fits holds.</summary>
    static readonly (Func<FieldFixture, bool> Is, Func<FieldFixture, IEnumerable<MenuButton?>> Offers)[] _ports =
    [
        (port => port.City is { Type: GameDefine.TOWER_OF_CHALLENGE_CITY_TYPE }, Cave),
        (port => PublicMethod.IsMermaidIsle(port.portId), NotYet),
        (port => PublicMethod.IsBrackhaven(port.portId), FreeCity),
        (port => port.Sea != FieldType.PVP, NotYet),
        (_ => true, City),
    ];

    static IEnumerable<MenuButton?> NotYet(FieldFixture port) => [];

    public static List<MenuButton> Of(FieldFixture port) => [.. _ports.First(kind => kind.Is(port)).Offers(port).OfType<MenuButton>()];

    /// <summary>Why no menu opens over a port; null when one does.</summary>
    public static string? WhyClosed(FieldFixture port)
    {
        const int FirstUnknown = 50, LastUnknown = 53, FirstTower = 100, LastTower = 180;
        if (TableBrackhavenInfo.Instance.Get(port.portId) == null && port.Sea == FieldType.PVP)
        {
            if (port.City is not { } city || port.portId is >= FirstUnknown and <= LastUnknown
                || port.portId is >= FirstTower and <= LastTower && city.Type != GameDefine.TOWER_OF_CHALLENGE_CITY_TYPE)
                return "NOTICE_NOT_EXPLORE_YET";
            if (PublicMethod.IsMermaidIsle(port.portId)) return "ERROR_TOUCH_MERMAIDISLAND";
            // What would be won in the cave is lost with the copy of the harbour
            if (city.Type == GameDefine.TOWER_OF_CHALLENGE_CITY_TYPE && PublicMethod.IsBattleRoyalServer())
                return "UI_COMBINE_SERVER_BATTLE_NOT_FUNCTION";
        }
        return Of(port).Count == 0 ? "ERROR_NOT_DEVELOPMENT_CONTENTS" : null;
    }
}
