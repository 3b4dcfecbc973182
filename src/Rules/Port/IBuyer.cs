using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Who gives orders to the port, as their prices see him. Client and server each answer for the same player.</summary>
public interface IBuyer
{
    /// <summary>What he holds of a good; nobody holds iron.</summary>
    long Stock(eRESOURCE_TYPE good);
    long Items(int kind);
    long Troops(int kind);

    /// <summary>The level of a research, or of the best building of a kind; 0 without it.</summary>
    int Research(int kind);
    int Building(int kind);

    double Buffed(eBUFF_STAT_KIND stat, double value, BuffCalculator? calc = null);
    /// <summary>What an event of the server takes off a time, in ten-thousandths.</summary>
    long Discount(eCOMBINE_EVENT_TYPE type, int target);
    /// <summary>The server lets gold stand in for arms that are missing.</summary>
    bool PaysGoldForArms { get; }
}
