using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Makes the head-up that belongs over a building, or brings the one that is there up to date.</summary>
public static class TerritoryBuildingHeadupDlgFactory
{
    const string Template = "HeadupDlg";

    static readonly Dictionary<int, Func<Node, BuildingHeadupDlg?>> _makers = new()
    {
        [KIND_BUILD_CASTLE] = Make<CastleHeadupDlg>, [KIND_BUILD_FARM] = Make<HeadupDlg_Resource>,
        [KIND_BUILD_LUMBERMILL] = Make<HeadupDlg_Resource>, [KIND_BUILD_SILVERMINE] = Make<HeadupDlg_Resource>,
        [KIND_BUILD_BARRACK] = Make<BarrackHeadupDlg>, [KIND_BUILD_SHIPYARD] = Make<ShipyardHeadupDlg>,
        [KIND_BUILD_DOCK] = Make<DockHeadupDlg>, [KIND_BUILD_DEPOT] = Make<HeadupDlg_Depot>, [KIND_BUILD_POWCAMP] = Make<PowcampHeadupDlg>,
        [KIND_BUILD_HOSPITAL] = Make<HospitalHeadupDlg>, [KIND_BUILD_FORGE] = Make<ForgeWeaponHeadupDlg>,
        [KIND_BUILD_BOOMHOUSE] = Make<ForgeCannonHeadupDlg>, [KIND_BUILD_TORPEDO] = Make<TorpedoHeadupDlg>,
        [KIND_BUILD_WORKSHOP] = Make<HeadupDlg_WorkShop>, [KIND_BUILD_TRADING_DELEGATION] = Make<MarketPlaceHeadupDlg>,
        [KIND_BUILD_CAVE] = Make<HeadupDlg_Cave>, [KIND_BUILD_MEALPLACE] = Make<HeadupDlg_Mealplace>,
        [KIND_BUILD_EMBASSY] = Make<EmbassyHeadupDlg>,
        // Nothing is to be had over these but what every building offers.
        [KIND_BUILD_IRONMINE] = Make<HeadupDlg_Resource>, [KIND_BUILD_WAREHOUSE] = Make<TerritoryBuildingHeadupDlg>,
        [KIND_BUILD_REPOSITORIUM] = Make<TreasureHeadupDlg>, [KIND_BUILD_WATCHTOWER] = Make<HeadupDlg_WatchTower>,
        [KIND_BUILD_RAMPART] = Make<TerritoryBuildingHeadupDlg>,
        [KIND_BUILD_ROYALSOCIETY] = Make<TerritoryBuildingHeadupDlg>, [KIND_BUILD_GAMBLINGHOUSE] = Make<GambleHeadupDlg>,
        [KIND_BUILD_NOTICEBOARD] = Make<HeadupDlg_EventBoard>,
        [KIND_BUILD_SECONDBAGGAGE] = Make<BaggageHeadupDlg>, [KIND_BUILD_SHIPWRECK] = Make<HeadupDlg_ShipWreck>,
    };

    static BuildingHeadupDlg? Make<T>(Node building) where T : BuildingHeadupDlg, new() =>
        UIFormManager.Instance.InstantiateUIForm3D<T>(Template, building);

    public static void Show(int kind, int posIndex, Node building)
    {
        if (posIndex == 0) return;
        if (HeadupDlg.GetHeadup(building) is not BuildingHeadupDlg headup)
        {
            if (!_makers.TryGetValue(kind, out var make))
            {
                Log.Error($"Nothing says what hangs over a building of kind {kind}: list it in {nameof(TerritoryBuildingHeadupDlgFactory)}");
                return;
            }
            if (make(building) is not { } made) return;
            headup = made;
        }
        headup.posIndex = posIndex;
        headup.SetControl();
    }
}
