using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Many blueprints together make the plans of one of the four great ships.</summary>
public sealed class UpperShipMakingDlg : UIForm
{
    public enum Components
    {
        Button_Return, Button_Built, Sheet_UpperShip, View_Ship, Button_Lack, Sprite_Check, Label_Need, Label_Description,
            Label_titlebar_Making, Label_Built, Label_Own, Label_Name, Sprite_Question, Button_DetailInfo,
    }

    static readonly string[] _names = ["MAMMOTH", "POSEIDON", "STORM", "THEBLUESIREN"];

    Rows<GridItem_ShipInfo> _ships = null!;

    /// <summary>How many blueprints the plans of that kind of ship take.</summary>
    public static int Needed(int kind) => (kind - GreatShips.First) switch
    {
        0 => TableConstData.Instance.CONST_MAMMOTH_GALION_BLUEPRINT_CNT,
        1 => TableConstData.Instance.CONST_POSEIDON_GLORY_BLUEPRINT_CNT,
        2 => TableConstData.Instance.CONST_EYEOFSTORM_BLUEPRINT_CNT,
        _ => TableConstData.Instance.CONST_THEBLUESIREN_BLUEPRINT_CNT,
    };

    static NrItemDataInfo? Blueprint => TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_SHIP_BLUEPRINT);
    static long Held => Blueprint is { } item ? Inventory.Instance.GetItemKindNum(item.itemKind) : 0;
    int Kind => _ships.Chosen?.Ship.shipKind ?? GreatShips.First;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.Items];

    public override void BindUIControls()
    {
        _ships = BindList<GridItem_ShipForSale, GridItem_ShipInfo>(Components.Sheet_UpperShip, _ => Refresh());
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_DetailInfo, () => ShipyardDetailDlg.Show(_ships, _ships.Chosen));
        BindButton(Components.Sprite_Question,
            () => PublicUIMethod.OpenHelpDlg(Text("UI_SHIP_TIERUP_HIGHRANK_MAKE"), Text("UI_SHIP_TIERUP_HIGHRANK_HELP"), "blueprint"));
        BindButton(Components.Button_Lack, () => PublicUIMethod.SetPopUpAlarmMsg(Text("UI_SHIP_TIERUP_HIGHRANK_MAKE_HELP")));
        BindButton(Components.Button_Built, Draw);
    }

    public override void Open()
    {
        MainItemDlg.Leave();
        base.Open();
        _ships.SetData([.. Enumerable.Range(GreatShips.First, _names.Length)
            .Select(kind => TableShipInfo.Instance.Get(kind, 1)).OfType<NrShipDataInfo>()
            .Select(ship => new GridItem_ShipInfo(ship, true))]);
        if (_ships.Count > 0) _ships.Choose(_ships[0]);
    }

    public override void Refresh()
    {
        if (!Visible || TableShipInfo.Instance.Get(Kind, 1) is not { } ship) return;
        var (line, need) = (Kind - GreatShips.First, Needed(Kind));
        SetText(Components.Label_Name, Text(ship.strName));
        SetText(Components.Label_Description, Text($"UI_SHIP_TIERUP_HIGHRANK_{_names[line]}_CONTENTS")
            + (ShipTierUpDlg.HasRoomFor(Kind) ? "" : $"\n[E14F4F]{Text("UI_MAMMOTH_MAX_HAVE")}[-]"));
        SetText(Components.Label_Own,
            string.Format(Text("UI_SHIP_TIERUP_HIGHRANK_MY_SHIPCOUNT"),
            Inventory.Instance.GetItemKindNum(SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND + line)));
        SetText(Components.Label_Need, Requirement.Amount("", Held, need).Caption);
        SetActive(Components.Sprite_Check, Held >= need);
        SetActive(Components.Button_Lack, Held < need);
        GetControl<ModelView>(Components.View_Ship).Show(KindId.GetKindValue(RecycleType.Object, Ship.GetTerritoryShipRecyclerKind(Kind)));
    }

    /// <summary>Each great ship is built from the one before her.</summary>
    void Draw()
    {
        var line = Kind - GreatShips.First;
        var lacks = line > 0 && User.Instance.Ships.GetShipCountFromShipKind(Kind - 1) < 1
            ? $"ERROR_SHIP_TIERUP_HIGHRANK_{_names[line]}_FAIL"
            : Held < Needed(Kind) ? "ERROR_SHIP_TIERUP_HIGHRANK_BLUEPRINTS" : "";
        if (lacks != "" || Blueprint is not { } item)
        {
            Refuse(lacks);
            return;
        }
        PublicSoundMethod.PlayUseItemSound(item.itemKind);
        Ask(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(ItemKind: item.itemKind, ItemNum: Needed(Kind), ItemCurNum: Held,
            ItemSelectKind: SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND + line)), _ => Refresh());
    }
}
