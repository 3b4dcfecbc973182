using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>An alliance's cellar at sea: how full it is, and what its own members can do with it.</summary>
public sealed class GuildStorageDetailDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Label_Title, Button_x, Sprite_Question, Label_Explanation, Label_Oneday, Slider_Capacity, Label_Capacity,
        Own, Button_Retrieve, Button_Store, Button_Remove, Label_Remove, Button_Enlarge,
    }

    (int X, int Y) _cell;

    public static void OpenAt(int x, int y) => Ask(b => b.GS_GUILD_BUILD_DEPOT_INFO_REQ(x, y),
        ack => UIFormManager.Instance.OpenUIForm<GuildStorageDetailDlg>()?.SetInfo(ack));

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () => GuildBuildQuestionDlg.OpenAt(KIND_BUILD_GUILD_DEPOT));
        BindButton(Components.Button_Remove, () => GuildBuildingListDlg2.AskToWithdraw(_cell.X, _cell.Y, Close));
        BindButton(Components.Button_Enlarge, () => GuildBuildSupportDlg2.Enlarge(_cell));
        BindButton(Components.Button_Retrieve, () =>
        {
            Close();
            GuildWithdrawDlg.OpenAt(_cell.X, _cell.Y);
        });
        BindButton(Components.Button_Store, () =>
        {
            Close();
            GuildStorageDlg.OpenAt(_cell.X, _cell.Y);
        });
    }

    void SetInfo(Fb.GS_GUILD_BUILD_DEPOT_INFO_ACK depot)
    {
        _cell = (depot.PosX, depot.PosY);
        if (TableGuildBuildingInfo.Instance.Get(KIND_BUILD_GUILD_DEPOT, depot.DepotLevel) is not { } row) return;
        var (isMine, held, room) = (depot.OwerType == (byte)eGUILDTYPE.MYGUILD, depot.CurAmount, depot.MaxAmount);
        SetText(Components.Label_Title, GuildHouseLine.TitleOf(row));
        SetText(Components.Label_Explanation, Text(row.DISCIPTION));
        SetText(Components.Label_Oneday, Text(isMine ? "UI_GUILD_DEPOT_YOURS" : "UI_GUILD_FIELD_STOCK"));
        SetText(Components.Label_Capacity, isMine
            ? string.Format(Text("UI_SHOP_USE_RESOURCE_FORMAT"), PublicUIMethod.GetUnitizedString(held),
            PublicUIMethod.GetUnitizedString(room)) : $"{held * 100 / Math.Max(1, room)}%");
        SetSlider(Components.Slider_Capacity, held >= room ? 1 : held / (float)room);
        SetActive(Components.Own, isMine && depot.DepotLevel > 0);
        SetSpriteGray(Components.Button_Enlarge, !GuildBuildSupportDlg2.CanEnlarge(_cell));
        SetActive(Components.Button_Remove, GuildManager.Instance.GetGuild().May(eGUILD_AUTH_LOCK_REQUIRE_BUILDING));
        Node.Get<Cell>()?.Lay();
    }
}
