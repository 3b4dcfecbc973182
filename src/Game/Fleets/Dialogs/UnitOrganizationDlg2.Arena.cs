namespace GaleHarbour;

// The ships are chosen that fight for the player in the arena. They stay where they are.
public sealed partial class UnitOrganizationDlg2
{
    static bool ForArena => MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_MERIDIA_BATTLE_DEFENSE;

    public static void ChooseForTheArena()
    {
        MODE = eORGANIZATION_MODE.eORGANIZATION_MODE_MERIDIA_BATTLE_DEFENSE;
        UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>();
    }

    /// <summary>At first those are chosen who fight there already.</summary>
    void ShowDeck()
    {
        selectedShipUIDSet.UnionWith((Meridia.Instance.Deck?.Ships ?? []).Select(ship => ship.UID).Where(id => _ships.Exists(ship => ship.shipUID == id && CanFight(ship))));
        SetText(Components.Label_Sailing, Text("UI_ARENA_DECK_SET"));
    }

    void Register(long[] ships) => Ask(b => b.GS_BATTLEGROUND_DECK_SET_REQ(Meridia.Instance.Season, ships), _ => Close());
}
