namespace GaleHarbour;

/// <summary>Resources on their way between allies, or to their cellar and back.</summary>
public readonly record struct AllyFreight(long Bread, long Wood, long Silver)
{
    public static AllyFreight OfTicket
    {
        get
        {
            var rules = TableConstData.Instance;
            return new(rules.CONST_GUILD_RESOURCES_SUPPORT_BREAD, rules.CONST_GUILD_RESOURCES_SUPPORT_WOOD,
                rules.CONST_GUILD_RESOURCES_SUPPORT_SILVER);
        }
    }

    /// <summary>The room it takes in the alliance's cellar.</summary>
    public long Volume =>
        Bread * GameDefine.GUILD_BREAD_VOLUME_VAL + Wood * GameDefine.GUILD_WOOD_VOLUME_VAL + Silver * GameDefine.GUILD_SILVER_VOLUME_VAL;

    public bool IsNothing => Bread + Wood + Silver == 0;

    /// <summary>A load that has been begun takes its ticket.</summary>
    public int Tickets => (int)(Loads(Bread, OfTicket.Bread) + Loads(Wood, OfTicket.Wood) + Loads(Silver, OfTicket.Silver));

    public static long Loads(long amount, long load) => (amount + load - 1) / load;
}
