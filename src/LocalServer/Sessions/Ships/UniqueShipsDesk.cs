namespace GaleHarbour.Server;

/// <summary>The crews of the unique ships: voyages tire them, and in port and at sea they rest by and by.</summary>
sealed class UniqueShipsDesk : Desk
{
    IEnumerable<Ship> Ships => Me.Ships.Where(IsUnique);

    static bool IsUnique(Ship ship) => ship.Row?.IsUniqueShip() == true;

    internal static bool IsTired(Ship ship, int effort)
    {
        Rest(ship);
        return IsUnique(ship) && ship.Stamina < effort;
    }

    /// <summary>Brings the stamina up to this moment.</summary>
    /// <returns>Whether some of it has come back.</returns>
    static bool Rest(Ship ship)
    {
        if (ship.Row is not { } row) return false;
        var (before, every) = (ship.Stamina, Math.Max(1, row.ship_stamina_time));
        var points = (LocalServer.Now - ship.StaminaAt) / every;
        ship.StaminaAt += points * every;
        if (before < row.ship_stamina) ship.Stamina = (int)Math.Min(row.ship_stamina, before + points);
        return ship.Stamina != before;
    }

    /// <summary>The client does not count by itself.</summary>
    internal void Watch()
    {
        foreach (var ship in Ships)
            if (Rest(ship)) Tell(ship);
    }

    /// <param name="effort">Less than nothing gives it back.</param>
    internal void Tire(IEnumerable<Ship> ships, int effort)
    {
        foreach (var ship in ships.Where(IsUnique))
        {
            Rest(ship);
            ship.Stamina = Math.Max(0, ship.Stamina - effort);
            Push(() => Tell(ship));
        }
    }

    internal void Tell(Ship ship)
    {
        Rest(ship);
        Send(b => b.GS_UNIQUE_SHIP_STAMINA_UPDATE_ACK(0, Told(b, ship)));
    }

    internal Offset<Fb.UNIQ_SHIP_STAMINA>[] Told(FlatBufferBuilder b)
    {
        foreach (var ship in Ships) Rest(ship);
        return [.. Ships.Select(ship => Told(b, ship))];
    }

    static Offset<Fb.UNIQ_SHIP_STAMINA> Told(FlatBufferBuilder b, Ship ship) => b.UNIQ_SHIP_STAMINA(ship.Id, ship.Stamina, ship.StaminaAt);

    // ---- draughts, each brewed for one of them

    Ship? For(NrItemDataInfo draught) => Ships.FirstOrDefault(ship => ship.Kind == draught.TiredShip);

    static bool IsRested(Ship ship) => !IsTired(ship, ship.Row!.ship_stamina);

    static void Refresh(Ship ship, long points) => ship.Stamina = (int)Math.Min(ship.Row!.ship_stamina, ship.Stamina + points);

    internal void Drink(NrItemDataInfo draught, long count)
    {
        if (For(draught) is not { } ship || IsRested(ship))
        {
            At<BagDesk>().Refuse(draught.itemKind, ItemResult.ShipStaminaFull);
            return;
        }
        Spend(draught.itemKind, count);
        Refresh(ship, draught.Amount * count);
        Send(b => b.GS_ITEM_POINT_USE_SHIP_STAMINA_ACK(0, ship.Id, draught.itemKind, (int)Me.Items[draught.itemKind], ship.Stamina,
            ship.StaminaAt));
    }

    /// <summary>For gold, and drunk at once.</summary>
    internal void Buy(NrShopStaminaDataInfo offer, NrItemDataInfo draught)
    {
        var ship = For(draught);
        var result = Judge(ship == null ? R_FAIL_COMMON_WRONG_REQ : IsRested(ship) ? R_FAIL_OVER_LIMIT_COUNT : R_OK);
        if (result == 0) result = UseForGold(draught.itemKind, offer.itemPrice);
        if (result == 0) Refresh(ship!, draught.Amount);
        Send(b => b.GS_SHOP_STAMINA_PURCHASE_ACK(result, ship?.Id ?? 0, Me.Gold, ship?.Stamina ?? 0, ship?.StaminaAt ?? 0));
    }
}
