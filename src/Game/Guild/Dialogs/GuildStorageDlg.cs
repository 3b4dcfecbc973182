/*
 * Lets the player put port resources into the guild depot within two limits: the total room still
 * free and what may still be stored today. OpenAt checks them in that order and shows the matching
 * refusal instead of opening. Once the dialog is open, Most caps each resource by the stock and by
 * the volume still left.
 */
namespace GaleHarbour;

/// <summary>Brings resources of the port into the alliance's cellar, where nobody can plunder them.</summary>
public sealed class GuildStorageDlg : GuildDepotForm
{
    protected override GameDefine.eFIELD_MOVE_GOTO Way => GameDefine.eFIELD_MOVE_GOTO.GOTO_GUILD_DEPOT_SET;
    protected override string Caption => "UI_FIELD_MENU_GUILD_STORE_RESOURCE";

    static long Today => GuildManager.Instance.GetDepotDayAssetAmount(User.Instance.UID);
    static long RoomAtAll => Mine.GetMaxDepotAsset() - GuildManager.Instance.GetDepotAssetAmount(User.Instance.UID);
    static long Room => Math.Max(0, Math.Min(RoomAtAll, Mine.GetMaxDayDepotAsset() - Today));

    protected override AllyFreight Most
    {
        get
        {
            var (stocks, left) = (User.Instance.assets, Room - Chosen.Volume);
            // What is already chosen has been taken out of left, so it is added back before the
            // cap by stock. The division rounds down: with 10 left, a volume of 4 and 3 chosen,
            // the cap is 3 + 2 = 5.
            long Of(long stock, long chosen, long volume) => Math.Min(stock, chosen + Math.Max(0, left) / volume);
            return new(Of(stocks.bread, Chosen.Bread, GameDefine.GUILD_BREAD_VOLUME_VAL),
                Of(stocks.wood, Chosen.Wood, GameDefine.GUILD_WOOD_VOLUME_VAL),
                Of(stocks.silver, Chosen.Silver, GameDefine.GUILD_SILVER_VOLUME_VAL));
        }
    }

    protected override string About =>
        string.Format(Text("UI_GUILD_BUILDING_GUILDDEPOT_STORE_RESOURCE"), $"{Today + Chosen.Volume:N0}",
            $"{Mine.GetMaxDayDepotAsset():N0}");

    public static void OpenAt(int x, int y)
    {
        if (RoomAtAll < 1) Refuse("ERROR_GUILD_STORAGE_RESOURCES_MAX");
        else if (Room < 1) Refuse("ERROR_GUILD_STORAGE_RESOURCES_MAX_DAILY");
        else OpenAt<GuildStorageDlg>(x, y);
    }
}
