using static GaleHarbour.eBUFF_STAT_KIND;

namespace GaleHarbour.Server;

/// <summary>Painted sails, and blessings.</summary>
sealed partial class ShipsDesk : Desk
{
    void GS_SHIP_SAILCOLOR_SET_REQ(Fb.GS_SHIP_SAILCOLOR_SET_REQ request)
    {
        byte[] sails = [request.Pattern, request.Symbol, request.PColor1, request.PColor2, request.SColor1];
        var (id, guild) = (request.SGID, request.GuildFlag);
        var ours = guild != 0 && Session.GuildRank == Alliances.Leader ? MyAlliance : null;
        var result = Judge(ours == null && (guild != 0 || Me.Ship(id)?.Row?.IsUniqueShip() != false) ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0 && ours != null) ours.Sails = sails;
        else if (result == 0) Me.Ship(id)!.Sails = sails;
        Send(b => b.GS_SHIP_SAILCOLOR_SET_ACK(result, guild, result == 0 ? Sails(b, id, sails) : default));
        if (result == 0 && ours == null) Count(eEVENTCONDITION_TYPE.SHIP_PAINT, 0, 1);
    }

    void GS_GUILD_SAILCOLOR_GET_REQ(Fb.GS_GUILD_SAILCOLOR_GET_REQ request)
    {
        var sails = MyAlliance?.Sails ?? new byte[5];
        Send(b => b.GS_GUILD_SAILCOLOR_GET_ACK(sails[0], sails[1], sails[2], sails[3], sails[4]));
    }

    void GS_SHIP_SAILCOLOR_ALL_SET_REQ(Fb.GS_SHIP_SAILCOLOR_ALL_SET_REQ request)
    {
        byte[] sails = [request.Pattern, request.Symbol, request.PColor1, request.PColor2, request.SColor1];
        var result = Judge(R_OK);
        if (result == 0) foreach (var ship in Me.Ships.Where(ship => ship.Row?.IsUniqueShip() == false)) ship.Sails = sails;
        Send(b => b.GS_SHIP_SAILCOLOR_ALL_SET_ACK(result, result == 0 ? Sails(b, 0, sails) : default));
        if (result == 0) Count(eEVENTCONDITION_TYPE.SHIP_PAINT, 0, Me.Ships.Count);
    }

    /// <summary>Blessings are cast first; the player then takes them or leaves them.</summary>
    void GS_SHIP_BLESSING_GAMBLE_SET_REQ(Fb.GS_SHIP_BLESSING_GAMBLE_SET_REQ request)
    {
        var (id, ship, gold) = (request.ShipID, Me.Ship(request.ShipID), request.UseGold);
        var rules = ship == null ? null : TableShipBlessingInfo.Instance.Get(ship.Kind, ship.Level);
        var token = TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_MERIDIA_TOKEN)?.itemKind ?? 0;
        var (due, tokens) = NrShipBlessingDataInfo.WithTokens(rules == null ? 0
            : At<StrengthDesk>().Whole(rules.Gold(ship!.TimesBlessed), RESOURCE_SHIP_BLESSING_GOLD),
            Me.Items.GetValueOrDefault(token));
        var result = Judge(rules == null || Math.Abs(gold - due) > 1 ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) result = Pay(new(Gold: gold));
        if (result == 0)
        {
            HashSet<int> excluded = [];
            foreach (var buff in request.ExcludeBuff) excluded.Add(buff);
            if (tokens > 0) Spend(token, tokens);
            ship!.Cast = Cast(ship, rules!, excluded);
            ship.TimesBlessed++;
        }
        Send(b => b.GS_SHIP_BLESSING_GAMBLE_SET_ACK(result, id, ShipBlessedCount: ship?.TimesBlessed ?? 0,
            GambleBlessingData: ship == null ? default : Blessings(b, ship, ship.Cast), UseGold: gold, TotalGold: Me.Gold,
            DeleteItem: result == 0 && tokens > 0 ? [b.ITEM(token, Me.Items[token])] : default));
    }

    /// <summary>Some stats share what the blessing brings, each in ten-thousandths of its points.</summary>
    Dictionary<int, int> Cast(Ship ship, NrShipBlessingDataInfo rules, HashSet<int> excluded)
    {
        var row = ship.Row!;
        var total =
            NrShipBlessingDataInfo.Stats.Sum(stat => ship.Blessings.GetValueOrDefault((int)stat.Stat) * 0.01 / Math.Max(1, stat.Base(row)));
        var (least, most) = rules.Range(ship.TimesBlessed, Math.Round(total));
        var stats = NrShipBlessingDataInfo.Stats
            .Where(stat => NrShipBlessingDataInfo.IsBlessed(stat.Stat) && !excluded.Contains((int)stat.Stat)).ToArray();
        Server.Chance.Shuffle(stats);
        stats = stats[..Math.Min(stats.Length,
            Server.Chance.Next((int)rules.statCountRange.minimum, (int)rules.statCountRange.maximum + 1))];
        var share = Server.Chance.NextInt64(least, most + 1) / Math.Max(1, stats.Length);
        return stats.ToDictionary(stat => (int)stat.Stat, stat => (int)(stat.Base(row) * share));
    }

    void GS_SHIP_BLESSING_GAMBLE_CLEAR_REQ(Fb.GS_SHIP_BLESSING_GAMBLE_CLEAR_REQ request)
    {
        var (id, result) = (request.ShipID, Judge(Me.Ship(request.ShipID) == null ? R_FAIL_COMMON_WRONG_REQ : R_OK));
        if (result == 0) Me.Ship(id)!.Cast = [];
        Send(b => b.GS_SHIP_BLESSING_GAMBLE_CLEAR_ACK(result, id));
    }

    void GS_SHIP_BLESSING_APPLY_REQ(Fb.GS_SHIP_BLESSING_APPLY_REQ request)
    {
        var (id, ship) = (request.ShipID, Me.Ship(request.ShipID));
        var result = Judge(ship == null || ship.Cast.Count == 0 ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) (ship!.Blessings, ship.Cast) = (ship.Cast, []);
        if (result == 0) Count(eEVENTCONDITION_TYPE.BLESSING_SHIP_SET, ship!.Kind, 1);
        Send(b => b.GS_SHIP_BLESSING_APPLY_ACK(result, id, ship == null ? default : Blessings(b, ship, ship.Blessings)));
    }
}
