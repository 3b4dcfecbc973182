/*
 * Lets the player take resources back out of the guild depot, each up to the amount that Stored
 * holds. When all three amounts are zero, OpenAt shows a refusal instead of opening the dialog.
 */
namespace GaleHarbour;

/// <summary>Fetches what the player has in the alliance's cellar.</summary>
public sealed class GuildWithdrawDlg : GuildDepotForm
{
    protected override GameDefine.eFIELD_MOVE_GOTO Way => GameDefine.eFIELD_MOVE_GOTO.GOTO_GUILD_DEPOT_GET;
    protected override string Caption => "UI_FIELD_MENU_GUILD_RETRIEVE_RESOURCE";
    protected override AllyFreight Most => new(Stored.i64Bread, Stored.i64Wood, Stored.i64Silver);

    public static void OpenAt(int x, int y)
    {
        if (Stored is { i64Bread: 0, i64Wood: 0, i64Silver: 0 }) Refuse("ERROR_GUILD_DEPOT_NO_RESOURCE");
        else OpenAt<GuildWithdrawDlg>(x, y);
    }
}
