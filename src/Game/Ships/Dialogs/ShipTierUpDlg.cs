using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>
/// Plans in hand, a ship is rebuilt as one of the next kind. The server says which ships that can be, and what each costs.
/// </summary>
public sealed class ShipTierUpDlg : ShipDialog
{
    public enum Components
    {
        Label_Title, Button_Return, View_Ship, Label_Level, Label_Crew, Label_UpgradePoint, Button_Left, Button_Right, DM_FX,
        Label_ShipName2, Sprite_Arrow, Label_ShipName3,
        Label_Detail, Info, Sheet_Requirement,
        Button_Blessing, Button_Confirm, Gold, Label_GoldNumber_01,
    }

    /// <summary>A ship that can be rebuilt, and what that costs.</summary>
    public sealed record Offer(long ShipID, OrderPrice Cost, long Gold);

    /// <summary>Plans of the great ships, each with a message of its own.</summary>
    static readonly Dictionary<int, Action<long, int>> _greatPlans = new()
    {
        // The answer to the first has another name.
        [SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND] = (ship, plans) =>
            SendBytes(b => b.GS_SHIP_TIER_UP_VULCAN_REQ(ship, plans)),
        [SHIP_POSEIDON_GLORY_TIERUP_TICKET_KIND] = (ship, plans) => Ask(b => b.GS_SHIP_TIER_UP_POSEIDON_REQ(ship, plans)),
        [SHIP_EYEOFSTORM_TIERUP_TICKET_KIND] = (ship, plans) => Ask(b => b.GS_SHIP_TIER_UP_EYEOFSTORM_REQ(ship, plans)),
        [SHIP_BLUESIREN_TIERUP_TICKET_KIND] = (ship, plans) => Ask(b => b.GS_SHIP_TIER_UP_BLUESIREN_REQ(ship, plans)),
    };

    static readonly string[] _grown =
        ["UI_MAMMOTH_GET_HELP2", "UI_SHIP_TIERUP_HIGHRANK_POSEIDON_CHANGE", "UI_SHIP_TIERUP_HIGHRANK_STORM_CHANGE",
            "UI_SHIP_TIERUP_HIGHRANK_THEBLUESIREN_CHANGE"];

    Rows<BuildingDetail> _gains = null!;
    Rows<Requirement> _needs = null!;
    List<Offer> _offers = [];
    int _plans, _target, _at;
    bool _isDone;

    public override void BindUIControls()
    {
        _gains = BindList<BuildingDetailRow, BuildingDetail>(Components.Info);
        _needs = BindList<RequirementRow, Requirement>(Components.Sheet_Requirement);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Confirm);
        BindButton(Components.Button_Left, () => Turn(-1));
        BindButton(Components.Button_Right, () => Turn(1));
        BindButton(Components.Button_Blessing, OnClick_TierUp);
    }

    /// <summary>Uses plans from the bag, on any ship or on the one that the player has chosen.</summary>
    public static void Use(int plans, int kind, long shipID = -1)
    {
        if (_greatPlans.ContainsKey(plans))
        {
            if (HasRoomFor(plans - SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND + GreatShips.First))
                SendBytes(b => b.GS_SHIPTIERUP_VULCAN_OPEN_REQ(User.Instance.UID, plans, kind, shipID));
            else Refuse("UI_MAMMOTH_MAX_HAVE");
        }
        else SendBytes(b => b.GS_SHIPTIERUP_OPEN_REQ(User.Instance.UID, plans, kind, shipID));
    }

    /// <summary>The yard takes one more of that kind. Until it does, her plans wait in the bag.</summary>
    public static bool HasRoomFor(int great) => GreatShips.HasRoomFor(great, Buyer.Me, User.Instance.Ships.GetShipCountFromShipKind);

    /// <param name="target">The kind that she becomes.</param>
    public static void OpenFor(int plans, int target, long shipID, IEnumerable<Offer> offers)
    {
        List<Offer> mine =
            [.. offers.Where(offer => User.Instance.Ships.GetShipFromShipID(offer.ShipID) != null)
                .OrderBy(offer => User.Instance.Ships.GetShipFromShipID(offer.ShipID)!.m_posIndex)];
        if (mine.Count == 0 || UIFormManager.Instance.GetUIForm<ShipTierUpDlg>() is not { Visible: false } form) return;
        UIFormManager.Instance.CloseUIForm<MainDetailShipDlg2>();
        MainItemDlg.Leave();
        form._offers = mine;
        form._plans = plans;
        form._target = target;
        form._at = Math.Max(0, mine.FindIndex(offer => offer.ShipID == shipID));
        form.Show(mine[form._at].ShipID);
        form.Open();
    }

    void Turn(int step)
    {
        _at = (_at + step + _offers.Count) % _offers.Count;
        Show(_offers[_at].ShipID);
        Refresh();
    }

    /// <summary>Yard and research must be ready for the new kind, unless she becomes a great ship.</summary>
    IEnumerable<Requirement> Conditions(NrShipDataInfo next)
    {
        if (_greatPlans.ContainsKey(_plans)) yield break;
        yield return Requirement.Building(KIND_BUILD_SHIPYARD, next.buildShipyardLevel);
        if (next.unlockSkill.kind > 0)
            yield return Requirement.Research(next.unlockSkill.kind, next.unlockSkill.count);
    }

    /// <summary>Why nobody can rebuild her now; null when somebody can.</summary>
    static string? Hindrance(Ship ship) => ship.isShipSailing ? "ERROR_ITEM_CONVERT_SHIP_6"
        : ship.IsShipUnderRecovery() ? "RESTORE_SINKING"
        : ship.IsShipUnderUpgrade() ? "ERROR_ITEM_CONVERT_SHIP_5"
        : ship.IsShipUnderLevelUp() ? "ERROR_MESSAGE_CANT_TIERUP_DURING_LEVELUP" : null;

    public override void Refresh()
    {
        if (!Visible || Ship is not { } ship || TableShipInfo.Instance.Get(_target, 1) is not { } next) return;
        if (!_isDone && ship.shipKind == _target) Celebrate();
        var (offer, choice, hindrance) = (_offers[_at], _offers.Count > 1 && !_isDone, _isDone ? null : Hindrance(ship));
        Requirement[] needs = _isDone ? [] : [.. Conditions(next), .. Requirement.Stocks(offer.Cost)];
        GetControl<ModelView>(Components.View_Ship).Show(ship);
        SetText(Components.Label_Level, PublicUIMethod.GetLevelString(ship.shipLevel));
        SetText(Components.Label_Crew, $"{ship.GetUnitCount():N0}/{ship.buffedCabin:N0}");
        SetText(Components.Label_UpgradePoint, ship.RemainedUpgradePoint, true);
        SetText(Components.Label_ShipName2, ship.GetShipName_n_Kind("\n"));
        SetText(Components.Label_ShipName3, Text(next.strName));
        SetActive(Components.Label_ShipName3, !_isDone);
        SetActive(Components.Sprite_Arrow, !_isDone);
        SetActive(Components.Button_Left, choice);
        SetActive(Components.Button_Right, choice);
        SetText(Components.Label_Detail,
            Text(_isDone ? _target >= GreatShips.First ? _grown[_target - GreatShips.First] : "UI_ITEM_CONVERT_SHIP_3"
                : hindrance ?? "UI_ITEM_CONVERT_SHIP_1"));
        SetTextColor(Components.Label_Detail, hindrance == null ? Theme.InkDim : Theme.Bad);
        SetActive(Components.Label_Detail, _isDone || choice || hindrance != null);
        SetActive(Components.Button_Blessing, !_isDone);
        SetActive(Components.Button_Confirm, _isDone);
        SetActive(Components.Gold, offer.Gold > 0);
        GetControl<InfinityGrid>(Components.Sheet_Requirement).Node.Parent!.On = needs.Length > 0;
        SetText(Components.Label_GoldNumber_01, offer.Gold, true);
        _gains.SetData([.. _isDone ? AllStats.Select(stat => Detail(stat.Text, stat.Icon, stat.Value(ship)))
            : Stats(ship, ship.shipLevel, _target)]);
        _needs.SetData(needs);
        Node.Get<Cell>()?.Lay();
    }

    void OnClick_TierUp()
    {
        if (Ship is not { } ship || TableShipInfo.Instance.Get(_target, 1) is not { } next) return;
        var (cost, gold) = (_offers[_at].Cost, _offers[_at].Gold);
        if (Conditions(next).FirstOrDefault(need => !need.Met) is { } missing) missing.GoTo!();
        else if (Hindrance(ship) is { } hindrance) Refuse(hindrance);
        else if (!User.Instance.IsEnoughGold(gold)) PublicUIMethod.WarningEnoughGold(gold);
        else if (cost.Lack(Buyer.Me) is not R_OK and var lack) ErrorNetworkHandler.OnError((int)lack);
        else if (_greatPlans.TryGetValue(_plans, out var send)) send(ship.shipUID, _plans);
        else Ask(b => b.GS_SHIP_TIER_UP_SET_REQ(ship.shipUID, _plans));
    }

    /// <summary>She is another ship now: the player takes a good look.</summary>
    void Celebrate()
    {
        _isDone = true;
        PublicSoundMethod.PlayShipMakeOrRepair();
        AudioManager.Instance.PlayUI(null, "SFX_E_ShipLaunching02", AudioManager.ePlayType.OVERLAP);
        if (GetGameObject(Components.DM_FX) is not { } place) return;
        foreach (var effect in (KIND_OBJ[])[KIND_OBJ.FX_UI_ShipUpgrade, KIND_OBJ.FX_UI_FireWork, KIND_OBJ.FX_UI_FestivalPowder])
            FXManager.Instance.AcquireInstance(effect, place, panelObject: Node);
    }
}
