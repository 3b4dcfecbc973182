namespace GaleHarbour;

/// <summary>The ring of buttons over a chosen building, ship or person.</summary>
public sealed class MainBuildSelectDlg : UIForm
{
    public const float LOCAL_SCALE = 0.033f;

    /// <summary>What the buttons are for.</summary>
    public enum Selector
    {
        Castle, Resource, Barrack, Shipyard, Dock, Forge, Repositorium, Ship, GamblingHouse, RoyalSociety, Workshop, WareHouse, Rampart,
        Watchtower, POWCamp, Hospital, TradingDelegation, CannonForge, Embassy, Cave, Depot, MealPlace, TerritoryUnit_MyLord,
        TerritoryUnit_Rook, NoticeBoard, Torpedo, TerritoryUnit_Marsh, __Count__
    }

    /// <summary>The kind of building that the menu is about; 0 for others.</summary>
    public int BuildKind => Pending.Value<int>();

    public static void OpenOver(TerritoryBuildingController building, bool silent = false) => Pending.Do();
    /// <summary>Shows again what an unlocked building had hidden for its ceremony.</summary>
    public static void GiveScreenBack() => Pending.Do();

    public Selector GetCurSelector => Pending.Value<Selector>();

    /// <summary>Points out one of the buttons to a beginner.</summary>
    public void ShowEffect(int button) => Pending.Do();
}
