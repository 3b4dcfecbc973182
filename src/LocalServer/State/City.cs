namespace GaleHarbour.Server;

/// <summary>A city: which alliance holds it and what that takes of each trade, and how the war for it goes.</summary>
public sealed class City : Stored
{
    /// <summary>Something that happened there.</summary>
    public sealed class Event : Stored
    {
        public const int NewToll = 1, Taken = 2;

        public int Type, Before, After;
        public long At;
        public string Who = "";
    }

    /// <summary>All trade of a day.</summary>
    public sealed class Trade : Stored
    {
        public long Day, Count, Silver;
        public int Toll;
    }

    public int Kind;
    /// <summary>None where nobody takes a toll.</summary>
    public long Holder;
    /// <summary>In a war the alliance whose ships are in the harbour; if they are still there at its end, the city is theirs.</summary>
    public long Challenger;
    /// <summary>The lord whose ships lie there; 0 where the citizens defend themselves.</summary>
    public long Captain;
    /// <summary>So many attacks they have driven off.</summary>
    public int HeldOut;
    /// <summary>In percent.</summary>
    public int Toll;
    public long TollAt;

    public eTRADECITY_OCCUPATION Stage = eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_PEACE;
    /// <summary>When that began, and when somebody next tries to get in.</summary>
    public long Since, NextFight;
    /// <summary>The newest first.</summary>
    public List<Event> Log = [];
    public List<Trade> Days = [];

    public long Inside => Challenger != 0 ? Challenger : Holder;
    public bool IsAtWar => Stage == eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_ACTION;
}
