namespace GaleHarbour;

/// <summary>What the deck officer reports: where the player's troops are, what they eat, and the arms in store.</summary>
public sealed class CorpsStatusDlg : UIForm
{
    public enum Components
    {
        Button_Return, Label_TotalUnitNum, Label_imperishabilityNum, Label_GarrisonNum, Label_ShipNum, Label_InjuryNum, Label_PrisonerNum,
        Label_HideoutNum, Label_FoodConsumptionNum, Grid_MiddleList,
        Button_LinkBarrack, Button_LinkWeapon, Button_LinkCannon,
    }

    const string Better = "4E8A3A";
    const float ShoutAfter = 0.5f;

    Rows<GridItem_CorpsStatusInfo> _grid = null!;

    public override void BindUIControls()
    {
        _grid = BindList<GridItem_CorpsStatus, GridItem_CorpsStatusInfo>(Components.Grid_MiddleList);
    }

    public override void BindUIEvents()
    {
        foreach (var (button, house) in (ReadOnlySpan<(Components, int)>)[(Components.Button_LinkBarrack, KIND_BUILD_BARRACK),
            (Components.Button_LinkWeapon, KIND_BUILD_FORGE), (Components.Button_LinkCannon, KIND_BUILD_BOOMHOUSE)])
            BindButton(button, () =>
            {
                Close();
                TerritoryController.Instance?.GetBuildingController_ByKind(house)?.Focus();
            });
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.Items];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => UpdateInfo(toStart: false);

    public override void Open()
    {
        base.Open();
        Territory.onUpdateUnitInfo += OnUnits;
        UpdateInfo();
    }

    public override void Close()
    {
        base.Close();
        Territory.onUpdateUnitInfo -= OnUnits;
        Tween.After(ShoutAfter, TerritoryUnit_Officer.PlayShoutAll);
    }

    void OnUnits(UNIT_INFO _) => UpdateInfo(toStart: false);

    void UpdateInfo(bool toStart = true)
    {
        var (port, user) = (Territory.Instance, User.Instance);
        var ships = user.Ships._dicShipInfo.Values;
        var eaten = port.GetTotalConsumeBreadPerHour(out var saved);
        var more = Buffed(KIND_BUILD_MEALPLACE, eBUFF_STAT_KIND.VIP_SOLDIER_COUNT);

        Write(Components.Label_TotalUnitNum, port.Fed(false), PublicMethod.GetCampRoom(false), more);
        Write(Components.Label_imperishabilityNum, port.Fed(true), PublicMethod.GetCampRoom(true), more / 10);
        Write(Components.Label_GarrisonNum, port.TerritoryUnitCount());
        Write(Components.Label_ShipNum, ships.Sum(ship => ship.GetTotalFreightCount()), ships.Sum(ship => ship.buffedCabin),
            ships.Sum(ship => ship.buffedCabin - ship.baseCabin));
        Write(Components.Label_InjuryNum, user.Hospital_.GetUnitTotalCount(), Hospital.Beds, Hospital.Beds - Hospital.PlainBeds);
        Write(Components.Label_PrisonerNum, user.POWCamp_.GetUnitTotalCount(),
            PublicMethod.GetCurrentBuildingMaxAmount(KIND_BUILD_POWCAMP, 0),
            Buffed(KIND_BUILD_POWCAMP, eBUFF_STAT_KIND.BATTLE_TROOP_PRISONERCAPACITY));
        Write(Components.Label_HideoutNum, user.Cave_.GetUnitTotalCount() + user.Cave_.GetTotalStorageCaveUnitCount());
        Write(Components.Label_FoodConsumptionNum, eaten, buff: saved);

        var reach = PublicMethod.GetMaxBuildLevelFromServerAge();
        _grid.SetData([
            .. TableBarrackInfo.Instance.GetAll().Values.Where(troops => troops.Army_Type is 2 or 10 && troops.HireBarrackLevel <= reach)
            .OrderBy(troops => troops.Kind)
                .Select(troops =>
                    new GridItem_CorpsStatusInfo(troops.KindSpriteName, port.GetUnitCount(troops.Kind, out var count) ? count : 0,
                        () => BarrackDetailDlg.Show(troops.Kind))),
            .. TableItemInfo.Instance.GetAll().Values.Where(item => item.IsForgeItem() && MainForge2Dlg.IsStored(item))
                .OrderBy(item => item.itemKind)
                .Select(item => new GridItem_CorpsStatusInfo(item.itemIcon, Inventory.Instance.GetItemKindNum(item.itemKind),
                    () => ForgeDetailDlg.OpenForgeDetailDlg(MainForge2Dlg.TypeOf(item), item.ArmsTier))),
        ], toStart);
    }

    /// <summary>How much more buffs make a building hold.</summary>
    static long Buffed(int buildKind, eBUFF_STAT_KIND stat) =>
        Territory.Instance.GetBuildInfo(buildKind) is { } build
            && TableBuildingInfo.Instance.Get(buildKind, build.i32Level, build.i32SubLevel) is { } row
            ? BuffAssistant.GetTotalOnUser_U(row.Room, stat) - (long)row.Room : 0;

    void Write(Components label, long held, long? room = null, long buff = 0)
    {
        var text = $"{held:N0}";
        if (room is { } most) text += "/" + $"{most:N0}";
        if (buff != 0) text += $" [{Better}]({buff:+#,0;-#,0})[-]";
        SetText(label, text);
    }
}
