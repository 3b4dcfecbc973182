namespace GaleHarbour;

/// <summary>Points that came, or went, at once.</summary>
/// <param name="Until">When they expire; 0 for points that were spent.</param>
public sealed record ShopPointEntry(long Id, string Says, long At, long Until = 0)
{
    const int FromEvent = 1, Present = 2;

    public bool IsExpired => Until > 0 && Until < ServerClock.Utc;

    public static ShopPointEntry Of(Fb.SHOP_POINT_INFO? earned) => earned == null ? new(0, "", 0) : new(earned.PointID,
        Text(earned.PointType switch { FromEvent => "UI_POINT_EVENT_SAVE_NOTICE", Present => "UI_POINT_GM_SAVE_NOTICE", _ =>
            "UI_POINT_SAVE_NOTICE" }, $"{earned.Point:N0}", earned.PackageKindName), earned.StartTime, earned.EndTime);

    public static ShopPointEntry Of(Fb.SHOP_POINT_LOG_INFO? spent) => spent == null ? new(0, "", 0) : new(spent.LogID,
        Text("UI_POINT_USE_NOTICE", $"{spent.UsePoint:N0}", spent.PackageKindName),
        spent.UseTime);
}
