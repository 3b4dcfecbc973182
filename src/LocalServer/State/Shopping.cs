namespace GaleHarbour.Server;

/// <summary>What a player has bought, and what came of it.</summary>
public sealed class Shopping : Stored
{
    /// <summary>Points that came with a purchase, and how many of them are spent.</summary>
    public sealed class Points : Stored
    {
        public long Id, At, Until;
        public int Count, Spent, Package;
    }

    /// <summary>Points that were spent on a package.</summary>
    public sealed class Spending : Stored
    {
        public long Id, At;
        public int Count, Package;
    }

    /// <summary>Something that is brought on each of some days.</summary>
    public sealed class Pass : Stored
    {
        public int Kind, Brought;
        public long Since;
    }

    /// <summary>Gold that was bought, in all.</summary>
    public long GoldBought;
    /// <summary>Crowns that were spent, in all.</summary>
    public long PatronPoints;
    /// <summary>Days on which the patrons' present was taken, and when the last one was, or when the thirty days began.</summary>
    public List<byte> Presents = [];
    public long PresentAt;
    /// <summary>Packages of special stores, which are bought once; and the stores whose chest was taken.</summary>
    public HashSet<int> BoughtOnce = [], Completed = [];
    /// <summary>When stores that close after some time were opened for the player.</summary>
    public Dictionary<int, long> Opened = [];
    public List<Pass> Passes = [];
    public List<Points> Earned = [];
    public List<Spending> Spent = [];
    /// <summary>How often packages were bought that are limited, in the week that began then.</summary>
    public Dictionary<int, int> Bought = [];
    public long Week;
    /// <summary>The week whose free package was taken.</summary>
    public long FreeOf;
    /// <summary>The harbour charter: since when it holds, until when it is paid, and whether it is then paid again.</summary>
    public long CharterSince, CharterUntil;
    public bool CharterGoesOn;
    /// <summary>When the last offer came by mail.</summary>
    public long OfferedAt;
    /// <summary>When each package was last shown by itself; the first entry, 0, says since when it could have been.</summary>
    public Dictionary<int, long> Shown = [];
}
