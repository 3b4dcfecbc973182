namespace GaleHarbour;

/// <summary>A picture by which the server points something out, and where it leads.</summary>
/// <param name="Sub">What the type needs: a package, an address, a form; of an event the main reward, as "kind;count".</param>
public sealed record SwipeBanner(int ID, SwipeBanner.eBannerType Type, int Order, string Address, string Picture, string Sub,
    long Start, long End)
{
    public enum eBannerType { NONE, PACKAGEITEM, URL, COMBACK_USER, DLG, SVIP, EVENT }

    /// <summary>Null for one whose text lacks a part.</summary>
    public static SwipeBanner? Of(Fb.BANNER banner) => banner.BannerInfo.Split(',') is [var address, var picture, var sub, ..]
        ? new(banner.BannerID, (eBannerType)banner.BannerType, banner.OrderIndex, address, picture, sub, banner.StartDate, banner.EndDate)
        : null;

    public long Key => (long)ID << 32 | (uint)Type;

    /// <summary>The event that it is about, while that runs.</summary>
    public CombineEventData? Event => Type == eBannerType.EVENT ? User.Instance.Events.Running(ID) : null;

    /// <summary>The package that it is about; 0 for none.</summary>
    public int Package => Type == eBannerType.PACKAGEITEM ? PackageShopItem.Number(Sub) : 0;

    /// <summary>
    /// Whether it concerns the player now. News are for larger harbours; whoever comes back after a long time is greeted in any.
    /// </summary>
    public bool Concerns
    {
        get
        {
            const int LargeCastle = 6;
            if (Start > ServerClock.Utc || End <= ServerClock.Utc) return false;
            if (Type == eBannerType.COMBACK_USER) return ReturnUserEventDlg.IsOffered;
            if (Type == eBannerType.SVIP) return User.Instance.vipInfo.UseVIpCare();
            return Territory.Instance.GetCastleLevel() >= LargeCastle && Type switch
            {
                eBannerType.EVENT => Event != null,
                eBannerType.PACKAGEITEM => User.Instance.PackageShop.GetbyKind(Package) != null,
                eBannerType.URL or eBannerType.DLG => Sub != "",
                _ => false,
            };
        }
    }

    public void Follow()
    {
        switch (Type)
        {
            case eBannerType.EVENT when Event is { } data: TotalEventListDlg.OpenByGroupID(data.Group, data.EventID); break;
            case eBannerType.PACKAGEITEM: User.Instance.PackageShop.Go(new(Group: User.Instance.PackageShop.GetbyKind(Package)?.Group
                is (HttpRequest.SpecialShop or HttpRequest.PointShop) and var group ? group : 0, Focus: Package)); break;
            case eBannerType.URL: PublicUIMethod.OpenWebPage(Sub); break;
            case eBannerType.SVIP: PublicUIMethod.OpenWebPage(ImageNoticeDlg.VipCarePage()); break;
            case eBannerType.COMBACK_USER: UIFormManager.Instance.OpenUIForm<ReturnUserEventDlg>(); break;
            case eBannerType.DLG: PublicUIMethod.OpenDlg(Sub); break;
        }
    }
}
