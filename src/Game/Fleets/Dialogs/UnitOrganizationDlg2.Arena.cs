namespace GaleHarbour;

// The ships are chosen that fight for the player in the arena, or in the alliance war. They stay where they are.
public partial class UnitOrganizationDlg2
{
    static bool ForArena => MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_MERIDIA_BATTLE_DEFENSE;

    public static void ChooseForTheArena()
    {
        MODE = eORGANIZATION_MODE.eORGANIZATION_MODE_MERIDIA_BATTLE_DEFENSE;
        UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>();
    }

    /// <summary>The ships that fight there already.</summary>
    protected virtual BATTLE_RESULT? Deck => Meridia.Instance.Deck;
    protected virtual bool MayJoinDeck(Ship ship) => true;
    protected virtual string? WhyNoUnique => "ERROR_BATTLEFIELD_UNIQUESHIP_FLEET";

    /// <summary>They are chosen at first.</summary>
    void ShowDeck()
    {
        selectedShipUIDSet.UnionWith((Deck?.Ships ?? []).Select(ship => ship.UID)
            .Where(id => _ships.Exists(ship => ship.shipUID == id && CanFight(ship))));
        _showUnique |= Selected.Exists(ship => ship.IsUniqueShip);
        SetText(Components.Label_Sailing, Text("UI_ARENA_DECK_SET"));
    }

    protected virtual void Register(long[] ships) => Ask(b => b.GS_BATTLEGROUND_DECK_SET_REQ(Meridia.Instance.Season, ships), _ => Close());
}
