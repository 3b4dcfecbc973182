namespace GaleHarbour.Server;

/// <summary>The lords who live around the new players, with their alliances. They keep a truce.</summary>
static partial class Neighbours
{
    static readonly string[] _lords =
    [
        "Odalys Finch", "Bram Tolliver", "Maren Quill", "Ser Corbin", "Imke Vane", "Old Pettigrew", "Jory Saltmarsh", "Linnea Frisk",
        "Captain Thrush", "Rosalind Sloe",
        "Amos Teal", "Yara Stormwell", "Hamish Reef", "Elspeth Dunn", "Nils Harrow", "Wilhelmina Oar", "Caspar Flood", "Ines Marlowe",
        "Gideon Pike", "Sunniva Berg",
        "Felix Ambergate", "Dorothea Lune", "Anselm Crowe", "Petra Longshore", "Rufus Keel", "Ottilie Brand", "Silas Fenwick",
        "Marguerite Sol", "Edmund Tarry", "Freya Lindqvist",
        "Barnaby Cope", "Seraphine Dusk", "Hugo Winterbourne", "Agnes Cutler", "Leopold Swift", "Tamsin Gale", "Orlando Mist",
        "Beatrix Moor", "Conrad Ashby", "Ylva Northcote",
        "Percival Drake", "Clementine Rush", "Magnus Tide", "Harriet Blythe", "Ignatius Brook", "Vesna Kolar", "Rowan Thistle",
        "Adelaide Spar", "Emeric Stone", "Josefa Marin",
        "Lucian Frost", "Matilda Ferry", "Osric Penrose", "Coralie Shell", "Benedict Hawser", "Astrid Fjell", "Cornelius Bell",
        "Juniper Shaw", "Alaric Sound", "Philippa Starling",
    ];

    /// <summary>The faces of those who talk; the others take one of the first.</summary>
    static readonly short[] _faces = [20, 73, 52, 89, 14, 12, 53, 65, 25, 55, 78, 26, 63, 36, 22];

    /// <summary>Those that players can have, too: men and women in turn, as the others' names are.</summary>
    static readonly short[] _lordsFaces = [2, 1, 3, 4, 5, 7, 9, 10];

    static readonly string[] _alliances = ["FOX", "TID", "OAK", "STR", "WRN", "KRK"];

    /// <summary>The grade of the lords of other seas who live here; 0 where it is home.</summary>
    static readonly PerWorld<int> _foreign = new(() => 0);
    static bool AreForeign => _foreign.Value > 0;
    static int Foreigner(SeaThing thing) => Foreigners.At(thing.Kind, _foreign.Value);

    /// <summary>Lords of other seas take the harbours of this one.</summary>
    /// <param name="levels">The castles of guests, each of whom shall find some weaker than him, and some stronger.</param>
    /// <param name="known">The castles of lords who were there before the last guest came, and have met others.</param>
    public static void Invite(int[] levels, int grade, Dictionary<int, int> known)
    {
        _foreign.Value = grade;
        SeaLife.Grow(thing => known.TryGetValue(thing.Kind, out var castle) ? castle : Math.Clamp(
            levels[thing.Kind % levels.Length] - Contest.Weakest + Contest.Spread * thing.Kind / Count, 3, 40));
    }

    public static string NameOf(SeaThing thing) => thing.IsOutpost ? CodeOf(thing)
        : AreForeign ? Foreigners.NameOf(Foreigner(thing)) : _lords[thing.Kind];
    /// <summary>The alliance that he began in; <see cref="Alliances.Of"/> knows the one he belongs to now.</summary>
    public static string AllianceOf(SeaThing thing) => _alliances.ElementAtOrDefault(AllianceNumber(thing)) ?? "";
    /// <summary>The short name that a neighbours' alliance was founded with.</summary>
    public static string TagOf(long alliance) => _alliances.ElementAtOrDefault((int)(alliance - SeaThing.FirstId)) ?? "";
    /// <summary>Beyond the last alliance for those who sail alone.</summary>
    static int AllianceNumber(SeaThing thing) => AreForeign || thing.IsOutpost ? _alliances.Length : thing.Kind % (_alliances.Length + 2);
    public static long AllianceIdOf(SeaThing thing) => AllianceOf(thing) == "" ? 0 : SeaThing.FirstId + AllianceNumber(thing);
    public static short FaceOf(SeaThing thing) => thing.IsOutpost ? (short)0 : AreForeign ? Foreigners.FaceOf(Foreigner(thing))
        : thing.Kind < _faces.Length ? _faces[thing.Kind] : _lordsFaces[(thing.Kind + thing.Kind / 8 * 2) % _lordsFaces.Length];
    public static int Count => _lords.Length;
    /// <summary>Nobody else may take his name.</summary>
    public static bool HasLord(string name) => _lords.Contains(name, StringComparer.OrdinalIgnoreCase);

    /// <param name="alliance">The one he belongs to now.</param>
    /// <param name="prize">What is to be had there.</param>
    public static Offset<Fb.FIELD_ISLE> Isle(FlatBufferBuilder b, SeaThing thing, Sea sea, Alliance? alliance, int prize) =>
        b.FIELD_ISLE(thing.Id, OwnerUID: thing.Id, PosX: (short)thing.X, PosY: (short)thing.Y, Level: (short)thing.Level,
            Status: (sbyte)((HasTruce(thing, sea, alliance) ? eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_SHIELD : 0)
                | (IsSpared(thing, sea, alliance) ? eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_SHIELD_SYSTEM : 0)
                | (Burns(thing, sea) ? eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_FIRE : 0)),
            GuildID: alliance?.Id ?? HouseIdOf(thing), GuildNickName: alliance?.Tag ?? HouseOf(thing),
            GuildFlagInfo: alliance == null ? default : b.GUILDFLAG(alliance.Flag, alliance.Symbol),
            GuildNation: alliance?.NationalFlag ?? 0, UserSN: thing.Id, CharName: NameOf(thing),
            LordLevel: (short)thing.Level, LordImgIndex: FaceOf(thing),
            IsPlunderEquipItem: (sbyte)(sea.HasBooty(thing.Id) ? 1 : 0), BattleRoyalStatus: sea.StandingOf(thing.Id).Status,
            BattleRoyalPoint: sea.StandingOf(thing.Id).Points, AIBonus: prize);
}
