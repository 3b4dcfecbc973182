namespace GaleHarbour.Server;

/// <summary>Lords of other seas, who come to the contest. There each of them fights for himself.</summary>
static class Foreigners
{
    const int Seas = 5;

    static readonly string[] _first =
    [
        "Aldous", "Benna", "Cosmo", "Dagny", "Evander", "Fenella", "Gustav", "Hesper", "Isidor", "Jocasta", "Klemens", "Liv", "Mortimer", "Nadja", "Ossian",
        "Pernilla", "Quentin", "Ragna", "Sixten", "Thea",
    ];

    static readonly string[] _last =
    [
        "Barrow", "Cask", "Doldrum", "Eddy", "Fairlead", "Grapnel", "Halyard", "Inlet", "Jetty", "Kelp", "Lanyard", "Marl", "Nettle", "Oakum", "Pennant",
        "Quoin", "Ratline", "Scupper", "Tiller", "Wrack",
    ];

    static readonly short[] _faces = [5, 1, 9, 10, 3, 7, 2, 4];

    public static string NameOf(int who) => $"{_first[who % _first.Length]} {_last[(who * 7 + who / _first.Length) % _last.Length]}";
    public static short FaceOf(int who) => _faces[who % _faces.Length];
    /// <summary>The server on which he is at home.</summary>
    public static int SeaOf(int who) => LocalServer.HomeId + 1 + who % Seas;
}
