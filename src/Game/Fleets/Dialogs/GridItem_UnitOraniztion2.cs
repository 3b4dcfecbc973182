namespace GaleHarbour;

/// <summary>A ship that can sail; without one, what keeps another ashore, or what the dock has to say about more of them.</summary>
public sealed class GridItem_UnitOraniztionInfo2(long ship, string information = "")
{
    public readonly long shipUID = ship;
    public readonly string Information = information;
    public string Icon { get; init; } = "anchor";
    /// <summary>What changes that, and where it is done.</summary>
    public string Help { get; init; } = "";
    public Action? Go { get; init; }

    public bool IsInfomation() => shipUID == 0;
}

/// <summary>Lets the player choose one ship for the fleet, and see to her crew.</summary>
public sealed class GridItem_UnitOraniztion2 : Row<GridItem_UnitOraniztionInfo2>
{
    public enum Components
    {
        Contents, Empty_Slot, Sprite_Ashore, Label_AddCondition, Button_Ashore, Label_Ashore, Fx_Sprite_Glow, Sprite_Ship, Label_Tier,
        Label_ShipName, Label_Load, Label_Crew, Label_Hull, Unique_Ship_Time, Label_CoolTime, Button_NavigatorPortrait,
        ChiefNavigator, Sprite_KindShip, Sprite_Portrait, NavigatorInfo, Sprite_Properties3, Label_MateTier, Button_Menu, Button_Lack, Normal_Button_Select,
        Normal_Button_NoSelect, Sheet_Board,
    }

    /// <summary>A hull as weak as this is shown in red.</summary>
    const int Weak = 20;

    /// <summary>What a ship is built for, by her class from 1 on: to hold out, to fire, to carry.</summary>
    static readonly string[] _classes = ["shield", "cannon", "crate"];

    GridItem_UnitOraniztionInfo2? Info => Record;
    UnitOrganizationDlg2? Dialog => Node.GetAbove<UnitOrganizationDlg2>();

    /// <summary>Where the player ticks the ship.</summary>
    public Node? GetItem() => GetGameObject(Components.Normal_Button_NoSelect);

    protected override void BindEvents()
    {
        foreach (var part in (Components[])[Components.Contents, Components.Normal_Button_Select, Components.Normal_Button_NoSelect])
            BindButton(part, () => Dialog?.Toggle(Info!));
        foreach (var part in (Components[])[Components.Button_Menu, Components.Button_Lack]) BindButton(part, () =>
        {
            CrewOrganizationDlg.OpenCrewOrganizationDlg(Info!.shipUID);
        });
        BindButton(Components.Button_Ashore, () => Info?.Go?.Invoke());
        BindButton(Components.Button_NavigatorPortrait, () =>
        {
            if (User.Instance.Ships.GetShipFromShipID(Info!.shipUID) is { isShipSailing: false } ship)
                NavigatorOrganizationDlg.OpenFor(ship, unfold: () => ToggleExtensionWindow());
        });
    }

    protected override void UpdateExtWindowItem()
    {
        if (User.Instance.Ships.GetShipFromShipID(Info!.shipUID) is { } ship)
            SetWindowItems<GridItem_ShipNavigator, ShipNavigator>(Components.Sheet_Board,
                NavigatorOrganizationDlg.Fitting(ship).Select(mate => new ShipNavigator(ship, mate)));
    }

    protected override void Show(GridItem_UnitOraniztionInfo2 row)
    {
        SetActive(Components.Contents, !row.IsInfomation());
        SetActive(Components.Empty_Slot, row.IsInfomation());
        SetText(Components.Label_AddCondition, row.Information);
        SetSprite(Components.Sprite_Ashore, row.Icon);
        SetText(Components.Label_Ashore, row.Help);
        SetActive(Components.Button_Ashore, row.Go != null);
        if (Dialog is not { } dialog || User.Instance.Ships.GetShipFromShipID(row.shipUID) is not { } ship)
        {
            SetActive(Components.Fx_Sprite_Glow, false);
            Node.Get<Cell>()?.Lay();
            return;
        }
        var (chosen, crew, hull) = (dialog.IsSelected(ship.shipUID), Math.Min(ship.GetUnitCount(),
            ship.buffedCabin), ship.buffedCurDurability);
        SetActive(Components.Fx_Sprite_Glow, chosen);
        SetActive(Components.Normal_Button_Select, chosen);
        SetActive(Components.Normal_Button_NoSelect, !chosen);
        SetSprite(Components.Sprite_Ship, ship.GetIconName);
        SetSpriteGray(Components.Sprite_Ship, crew < 1);
        SetText(Components.Label_Tier, $"{ship.GetTier()}");
        SetSprite(Components.Sprite_KindShip, _classes.ElementAtOrDefault((ship.GetShipInfo?.shipClass ?? 1) - 1) ?? _classes[0]);
        SetText(Components.Label_ShipName, $"{PublicUIMethod.GetLevelString(ship.shipLevel)} {ship.GetShipName()}");
        SetText(Components.Label_Load, $"{ship.buffedMaxLoadage:N0}");
        Write(Components.Label_Crew, $"{crew:N0}/{ship.buffedCabin:N0}", crew < 1);
        Write(Components.Label_Hull, $"{hull:N0}/{ship.buffedMaxDurability:N0}", hull <= Weak);
        SetActive(Components.Unique_Ship_Time, ship.IsUniqueShip);
        if (ship.IsUniqueShip) ShowStamina(ship, dialog.GetNeedStamina(), chosen);
        // Nobody comes aboard at sea.
        SetActive(Components.Button_NavigatorPortrait, ship.shipMateKind != 0 || !ship.isShipSailing && PublicMethod.CheckShipMateUnLock());
        ShowNavigator(ship);
        SetActive(Components.Button_Lack, crew < 1 && !ship.isShipSailing);
        SetActive(Components.Button_Menu, crew > 0 && !ship.isShipSailing);
        Node.Get<Cell>()?.Lay();

        void Write(Components label, string text, bool bad)
        {
            SetText(label, text);
            SetTextColor(label, bad ? Theme.Bad : Theme.InkDim);
        }
    }

    void ShowNavigator(Ship ship)
    {
        var row = TableShipMateInfo.Instance.Get(ship.shipMateKind);
        SetActive(Components.NavigatorInfo, row != null);
        SetBorder_ShipMate(Components.ChiefNavigator, ship.shipMateBorderType);
        if (row == null)
        {
            SetSprite(Components.Sprite_Portrait, "Plus_pic");
            return;
        }
        SetPortrait_ShipMate(Components.Sprite_Portrait, ship.shipMateKind);
        SetSprite(Components.Sprite_Properties3, PublicUIMethod.GetTalismanSpriteName((eSHIPMATE_ATTRIBUTE)row.mateAttribute));
        SetText(Components.Label_MateTier, $"{row.mateGrade}");
    }

    /// <summary>What the ship keeps after this voyage, or has now when that is too little or she stays at home.</summary>
    void ShowStamina(Ship ship, int need, bool chosen)
    {
        var left = ship.SHIP_STAMINA - need;
        SetText(Components.Label_CoolTime, $"{(chosen && left >= 0 ? left : ship.SHIP_STAMINA)}");
        SetTextColor(Components.Label_CoolTime, left < 0 ? Theme.Bad : Theme.InkDim);
    }
}
