using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What it takes to raise a ship from the bottom of the sea. Tackle from the bag stands in for a part of the gold.</summary>
/// <param name="Tackle">How many of it are used.</param>
public readonly record struct Salvage(long Gold, long Tackle)
{
    const double Rate = 0.0001;

    public static NrItemDataInfo? Item => TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_SHIP_RECOVERY_TOOL);

    /// <param name="cheaper">In ten-thousandths of the price.</param>
    public static Salvage Of(NrShipDataInfo ship, long tackle, int cheaper = 0)
    {
        var worth = TableConstData.Instance.CONST_BACKUPTOOL_GOLD;
        var gold = (long)Revise.FarFromZero(ship.recoveryGold * (1 - cheaper * Rate));
        var used = worth < 1 ? 0 : Math.Min((long)(gold * TableConstData.Instance.CONST_BACKUPTOOL_RATIO * Rate) / worth, tackle);
        return new(gold - used * worth, used);
    }
}
