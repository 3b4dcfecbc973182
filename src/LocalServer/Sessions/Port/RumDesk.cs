namespace GaleHarbour.Server;

/// <summary>Rum, and what it is traded for.</summary>
sealed class RumDesk : Desk
{
    int GlassRoom => (int)At<StrengthDesk>().Buffed(Rum.Measure, eBUFF_STAT_KIND.RUM_GLASS_SIZE);

    void GS_RUM_STATE_REQ(Fb.GS_RUM_STATE_REQ request) => SendRum();

    void GS_RUM_REWARD_REQ(Fb.GS_RUM_REWARD_REQ request)
    {
        var (rules, kind, result) = (TableConstData.Instance, (eRESOURCE_TYPE)request.AssetKind, Judge(R_OK));
        Me.Rum.Pour(LocalServer.Now, GlassRoom);
        var rum = result == 0 ? (int)Me.Rum.Glass : 0;

        long For(eRESOURCE_TYPE resource, int rate) => kind == resource ? (long)(rum * GrownGift.MoreAt(Me.Castle.Level) * rate * Rate) : 0;
        var (bread, wood, silver) = kind == eRESOURCE_TYPE.eZERO ? RumWorth.OfThirds(rum, Me.Castle.Level) :
            (For(eRESOURCE_TYPE.eBREAD, rules.CONST_RUM_EXCHANGE_BREAD_SHOW), For(eRESOURCE_TYPE.eWOOD, rules.CONST_RUM_EXCHANGE_WOOD_SHOW),
            For(eRESOURCE_TYPE.eSILVERMINE, rules.CONST_RUM_EXCHANGE_SILVER_SHOW));
        if (result == 0) (Me.Rum.Glass, Me.Rum.Over) = (0, 0);
        Me.Bread += bread;
        Me.Wood += wood;
        Me.Silver += silver;
        Send(b => b.GS_RUM_REWARD_ACK(result, bread, wood, silver));
        SendRum();
    }

    /// <summary>Each morning the cellarman brings some: enough for two glasses.</summary>
    internal void RollIn()
    {
        var (rum, most) = (Me.Rum, TableConstData.Instance.CONST_RUM_MAX_BARREL);
        rum.Pour(LocalServer.Now, GlassRoom);
        rum.Barrel = Math.Max(rum.Barrel, Math.Min(most, rum.Barrel + 2 * Rum.Measure));
    }

    /// <summary>Rum from the bag goes into the barrel.</summary>
    internal void FillBarrel(NrItemDataInfo item, long count)
    {
        var (rum, added) = (Me.Rum, item.Amount * count);
        rum.Pour(LocalServer.Now, GlassRoom);
        if (rum.Barrel + added > TableConstData.Instance.CONST_RUM_MAX_BARREL)
        {
            At<BagDesk>().Refuse(item.itemKind, R_FAIL_OVER_LIMIT_COUNT);
            return;
        }
        Spend(item.itemKind, count);
        rum.Barrel += added;
        Send(b => b.GS_ITEM_USE_ACK(0, b.ITEM(item.itemKind, count), CurAsset: Stocks(b), AddRumCount: added));
        SendRum();
    }

    internal void SendRum()
    {
        var rum = Me.Rum;
        var room = GlassRoom;
        rum.Pour(LocalServer.Now, room);
        Send(b => b.GS_RUM_STATE_NFY(0, TableConstData.Instance.CONST_RUM_MAX_BARREL, BarrelCurrent: (int)rum.Barrel, GlassMAX: Rum.Measure,
            GlassMAXCurrent: room, GlassMAXShowCurrent: room, GlassCurrent: (float)rum.Glass, GlassOver: (int)rum.Over,
            RumPerSecCurrent: (float)Rum.PerSecond, UpdateTime: rum.At, NotifyTime: rum.At));
    }
}
