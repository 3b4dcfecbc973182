namespace GaleHarbour.Server;

/// <summary>Lords of other seas, who come to the contest. There each of them fights for himself.</summary>
static class Foreigners
{
    const int Seas = 5;

    static readonly string[] _first =
    [
        "Aldous", "Benna", "Cosmo", "Dagny", "Evander", "Fenella", "Gustav", "Hesper", "Isidor", "Jocasta", "Klemens", "Liv",
        "Mortimer", "Nadja", "Ossian",
        "Pernilla", "Quentin", "Ragna", "Sixten", "Thea",
    ];

    static readonly string[] _last =
    [
        "Barrow", "Cask", "Doldrum", "Eddy", "Fairlead", "Grapnel", "Halyard", "Inlet", "Jetty", "Kelp", "Lanyard", "Marl",
        "Nettle", "Oakum", "Pennant",
        "Quoin", "Ratline", "Scupper", "Tiller", "Wrack",
    ];

    static readonly short[] _faces = [5, 1, 9, 10, 3, 7, 2, 4];

    /// <summary>What they say to each other; the leader and the speaker's points are filled in.</summary>
    public static readonly string[] Says =
    [
        "Nice harbour. Is that the copy, or did you bring the good one?", "I have {points} points and a cold.",
        "{leader} leads. Somebody tell {leader} that it is rude.", "On my sea the crabs are larger. They also say hello.",
        "Whoever has my anchor: it goes the other way round.", "My cook has changed sides. He is with whoever has onions.",
        "I asked for a truce. They gave me a number and a chair.", "{points} points. I had more before breakfast.",
        "This sea belongs to nobody, and one can tell by the buoys.", "Good evening. I shall attack somebody. Please go on talking.",
        "Does anybody here fix sails? Asking for seven ships.", "I came for the points and stay for the view. You are in it.",
        "{leader} again. I have put {leader} on my list. It is a short list.", "We knock first, where I come from. Then we come in.",
        "My navigator says that we are lost. He says it beautifully.", "Two days, and then it is home and the gutters.",
    ];

    /// <summary>Each sea of death has lords of its own.</summary>
    public static int At(int harbour, int grade) => harbour + (grade - 1) * Neighbours.Count;

    public static string NameOf(int who) =>
        $"{_first[(who + who / _first.Length * 2) % _first.Length]} {_last[(who * 7 + who / _first.Length) % _last.Length]}";
    public static short FaceOf(int who) => _faces[who % _faces.Length];
    /// <summary>The server on which he is at home.</summary>
    public static int SeaOf(int who) => LocalServer.HomeId + 1 + who % Seas;
}
