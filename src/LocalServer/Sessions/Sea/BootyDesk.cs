namespace GaleHarbour.Server;

/// <summary>
/// Equipment that raiders carry off. Nobody loses a second piece while the first is under way, nor carries off two; whoever beats the
/// raider's port in time gets his own back, and so does whoever pays.
/// </summary>
sealed class BootyDesk : Desk
{
    /// <summary>Below that castle, raiders send back what nobody has claimed.</summary>
    const int KeepersCastle = 15;
    /// <summary>Of the neighbours, one in so many buys his own back.</summary>
    const int OneBuyerIn = 4;

    internal List<Booty> Booties => Server.State.Booties;

    /// <summary>What the leader of the raiders takes with him if they win. Abroad he could not keep it.</summary>
    internal Piece? Prize(Captain raider, Port port)
    {
        var (chance, owner) = (Server.Chance, port.Lord.Uid);
        if (raider.Session == null && port.Owner == null) return null;   // neighbours settle such things among themselves
        if (Server.IsAbroad || raider.Fleet.LeavesAll
            || Booties.Exists(booty => booty.IsUnderWay && (booty.Owner == owner || booty.Raider == raider.Id))) return null;
        Piece[] pieces = port.Owner == null ? [NeighboursPiece(port.Place.Level)]
            : [.. port.Owner.Equipment.Where(piece => piece.State != Piece.Crafted && piece.Type != 0)];
        if (pieces.Length == 0) return null;
        var piece = pieces[chance.Next(pieces.Length)];
        return chance.Next(10_000) < (RulesOf(piece)?.GetPer ?? 0) ? piece : null;
    }

    static NrBootyInfoData? RulesOf(Piece piece) =>
        TableCraftEquipmentRecipeInfo.Instance.Get(piece.Kind) is { } recipe
            ? TableBootyInfo.Instance.Get(recipe.setType, piece.Tier) : null;

    static long JourneyOf(Piece piece) => RulesOf(piece)?.GetNeedTime(LevelOf(piece)) ?? 0;

    internal static int LevelOf(Piece piece) =>
        TableCraftEquipmentSetInfo.Instance.Get(TableCraftEquipmentRecipeInfo.Instance.Get(piece.Kind)?._setKind ?? 0)?.level ?? 0;

    /// <summary>A lord wears what his workshop can make, of plain materials.</summary>
    Piece NeighboursPiece(int level)
    {
        var sets = TableCraftEquipmentSetInfo.Instance;
        var best = sets.Keys.Cast<int>().Select(kind => sets.Get(kind)!).Where(set => set.setType == 1 && set.level <= Math.Max(1, level))
            .MaxBy(set => set.level)!;
        var recipes = TableCraftEquipmentRecipeInfo.Instance.GetSetList(best._setKind)!;
        var recipe = recipes[Server.Chance.Next(recipes.Count)];
        var id = Piece.FirstId + Server.State.NextId();
        var chance = new Random((int)id);   // the same piece whether somebody looks on or not
        var piece = new Piece
        {
            Id = id, Kind = recipe._ceKind,
            Type = (short)TableItemInfo.Instance.Get(recipe._ceKind)!.EquipmentPlace,
            Tier = (short)EquipmentDesk.Draw(CraftOdds.Of(recipe, [1, 1, 1]), chance),
        };
        EquipmentDesk.Equip(piece, recipe, best.level, chance);
        return piece;
    }

    internal void CarryOff(Piece piece, Captain raider, Port port)
    {
        var now = LocalServer.Now;
        var seconds = JourneyOf(piece);
        var booty = new Booty { Id = Server.State.NextId(), Piece = piece, Owner = port.Lord.Uid, Raider = raider.Id, Start = now,
            End = now + seconds };
        if (port.Owner == null && Server.Chance.Next(OneBuyerIn) == 0) booty.BoughtAt = now + Server.Chance.NextInt64(seconds / 2, seconds);
        if (WaitsForOwner(booty)) booty.End += ShipsDesk.Unseen;
        if (port.Owner?.Equipment.Remove(piece) == true) Server.SessionOf(port.Owner).UnmarkNew((int)piece.Id);
        (piece.State, piece.Preset) = (Piece.Held, 0);
        Booties.Add(booty);
        foreach (var session in Concerned(booty))
            session.Send(b => b.GS_PLUNDER_EQUIPITEM_INFO_NFY([session.At<BootyDesk>().Booty(b, booty)]));
        Server.ShowIsle(booty.Raider);
    }

    /// <summary>Raiders would keep it for good while its owner is away: his time to buy it back begins when he is here.</summary>
    bool WaitsForOwner(Booty booty) => PlayerOf(booty.Raider) == null && PlayerOf(booty.Owner) is { } owner
        && owner.Castle.Level >= KeepersCastle && !Server.SessionOf(owner).Hears;

    /// <summary>The player is back, and has that time for what was carried off meanwhile, or was to be given up.</summary>
    internal void ShowStolen()
    {
        foreach (var booty in Booties.Where(booty => booty.Owner == Me.Uid && booty.IsUnderWay))
            booty.End = Math.Min(booty.End, LocalServer.Now + JourneyOf(booty.Piece));
    }

    /// <summary>The port of a raider is beaten: what he had not brought to safety goes back to its owners.</summary>
    /// <returns>How many pieces that were.</returns>
    internal int FreeBooty(long raider)
    {
        var freed = Booties.FindAll(booty => booty.IsUnderWay && booty.Raider == raider);
        foreach (var booty in freed) Return(booty);
        return freed.Count;
    }

    internal void Return(Booty booty)
    {
        GiveBack(booty);
        if (PlayerOf(booty.Owner) is { } owner)
            Server.SessionOf(owner).Send(b => b.GS_PLUNDER_EQUIPITEM_RETURN_NFY(EquipmentDesk.Equipment(b, booty.Piece)));
    }

    void GiveBack(Booty booty)
    {
        Booties.Remove(booty);
        if (PlayerOf(booty.Owner) is { } owner)
        {
            owner.Equipment.Add(booty.Piece);
            Server.SessionOf(owner).At<MailDesk>().TellAway("BOOTY_RETURNED_EQUIPMENT", "UI_EQUIPITEM_RECLAIM", NameOf(booty));
        }
        Server.ShowIsle(booty.Raider);
    }

    static MailFact NameOf(Booty booty) => new(TableItemInfo.Instance.Get(booty.Piece.Kind)?.itemName ?? "", IsKey: true);

    Player? PlayerOf(long lord) => Server.State.Players.Find(player => player.Uid == lord);

    IEnumerable<Session> Concerned(Booty booty) =>
        Server.Sessions.Where(session => session.Player?.Uid is { } lord && (lord == booty.Owner || lord == booty.Raider));

    internal Offset<Fb.PLUNDER_EQUIP_INFO> Booty(FlatBufferBuilder b, Booty booty)
    {
        var (owner, raider) = (Server.Chat.Find(booty.Owner), Server.Chat.Find(booty.Raider));
        var (x, y) = PlayerOf(booty.Raider) is { } player ? (player.IsleX, player.IsleY)
            : Neighbours.HomeOf(booty.Raider) is { } home ? (home.X, home.Y) : (0, 0);
        return b.PLUNDER_EQUIP_INFO(raider?.Alliance ?? "", owner?.Alliance ?? "", AttackerUserName: raider?.Name ?? "",
            DefenderUserName: owner?.Name ?? "", Tier: (sbyte)booty.Piece.Tier, CellX: (short)x, CellY: (short)y, WorkID: booty.Id,
            UserID: booty.Raider, COMMANDTYPE: (sbyte)eCOMMAND_TYPE.EQUIPMENT_PLUNDER_TYPE, STARTTIME: booty.IsUnderWay ? booty.Start : 0,
            // While it waits for its owner to come, others read the time that he will have
            COMPLETETIME: booty.IsUnderWay ? Math.Min(booty.End, LocalServer.Now + JourneyOf(booty.Piece)) : 0, VALUE0: booty.Piece.Id,
            VALUE1: booty.Owner,
            EquipItem: EquipmentDesk.Equipment(b, booty.Piece));
    }

    internal Booty[] MyBooties => [.. Booties.Where(booty => booty.Owner == Me.Uid || booty.Raider == Me.Uid)];

    /// <summary>What has arrived or is paid for by now.</summary>
    internal void WatchBooty()
    {
        var now = LocalServer.Now;
        Booties.RemoveAll(booty => booty.IsUnderWay && booty.End <= now && PlayerOf(booty.Owner) == null && PlayerOf(booty.Raider) == null);
        foreach (var booty in MyBooties.Where(booty => booty.IsUnderWay))
            if (booty.Raider == Me.Uid && booty.BoughtAt > 0 && booty.BoughtAt <= now) SellBack(booty);
            else if (booty.End > now) { }
            else if (PlayerOf(booty.Raider) is { } raider)
            {
                TellKept(booty, raider);
                booty.Id = 0;
            }
            else if (Me.Castle.Level < KeepersCastle) Return(booty);
            else if (WaitsForOwner(booty) && !booty.Spared)
                (booty.End, booty.Spared) = (booty.End + ShipsDesk.Unseen, true);   // he gets that time once more, as for a wreck
            else
            {
                TellKept(booty);
                Booties.Remove(booty);
                Server.ShowIsle(booty.Raider);
            }
    }

    /// <summary>The piece belongs to whoever has carried it off, and its owner hears that, too.</summary>
    void TellKept(Booty booty, Player? raider = null)
    {
        if (PlayerOf(booty.Owner) is { } owner)
            Server.SessionOf(owner).At<MailDesk>().TellAway("BOOTY_LOSS_EQUIPMENT", "UI_EQUIPITEM_LOST", NameOf(booty),
                new(Server.Chat.Find(booty.Raider)?.Name ?? ""));
        foreach (var lord in (Player?[])[raider, PlayerOf(booty.Owner)])
            if (lord != null)
                Server.SessionOf(lord)
                    .Send(b => b.GS_WORK_COMPLETE_NFY(booty.Id, CommandType: (sbyte)eCOMMAND_TYPE.EQUIPMENT_PLUNDER_TYPE));
    }

    // ---- bought back, taken home, given up

    /// <summary>The player gets what the owner of a piece pays for it.</summary>
    void GetPaid(Booty booty, long gold)
    {
        Me.Gold += gold;
        At<MailDesk>().TellAway("SYSTEM_MAIL_BOUGHT_BACK_TITLE", "SYSTEM_MAIL_BOUGHT_BACK_TEXT", NameOf(booty),
            new(Server.Chat.Find(booty.Owner)?.Name ?? ""), new($"{gold:N0}"));
    }

    /// <summary>The neighbour whose piece it was pays the player for it.</summary>
    void SellBack(Booty booty)
    {
        GetPaid(booty, RulesOf(booty.Piece)!.GetNeedGold(LevelOf(booty.Piece)));
        GiveBack(booty);
        Send(b => b.GS_PLUNDER_EQUIPMENTITEM_RECLAIM_ACK(0, booty.Owner, TargetUserID: Me.Uid, DeleteWorkID: booty.Id,
            EquipID: booty.Piece.Id, GoldCurTarget: Me.Gold, EquipItem: EquipmentDesk.Equipment(b, booty.Piece)));
    }

    void GS_PLUNDER_EQUIPMENTITEM_RECLAIM_REQ(Fb.GS_PLUNDER_EQUIPMENTITEM_RECLAIM_REQ request)
    {
        var (id, booty) = (request.EquipID,
            Booties.Find(booty => booty.Piece.Id == request.EquipID && booty.Owner == Me.Uid && booty.IsUnderWay));
        var price = booty == null ? -1 : RulesOf(booty.Piece)!.GetNeedGold(LevelOf(booty.Piece));
        var result = Judge(price < 0 ? R_FAIL_COMMON_WRONG_REQ : Pay(new(Gold: price)));
        if (result != 0)
        {
            Send(b => b.GS_PLUNDER_EQUIPMENTITEM_RECLAIM_ACK(result, Me.Uid, EquipID: id));
            return;
        }
        var raider = PlayerOf(booty!.Raider);
        if (raider != null) Server.SessionOf(raider).At<BootyDesk>().GetPaid(booty, price);
        GiveBack(booty);
        foreach (var session in Concerned(booty))
            session.Send(b => b.GS_PLUNDER_EQUIPMENTITEM_RECLAIM_ACK(0, booty.Owner, TargetUserID: booty.Raider, DeleteWorkID: booty.Id,
                EquipID: id, CurUserGold: Me.Gold, GoldCurTarget: raider?.Gold ?? 0, EquipItem: EquipmentDesk.Equipment(b, booty.Piece)));
    }

    void GS_PLUNDER_EQUIPMENTITEM_GIVEUP_REQ(Fb.GS_PLUNDER_EQUIPMENTITEM_GIVEUP_REQ request)
    {
        var booty = Booties.Find(booty => booty.Piece.Id == request.EquipID && booty.Raider == Me.Uid && booty.IsUnderWay);
        var result = Judge(booty == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_PLUNDER_EQUIPMENTITEM_GIVEUP_ACK(result));
            return;
        }
        GiveBack(booty!);
        foreach (var session in Concerned(booty!))
            session.Send(b => b.GS_PLUNDER_EQUIPMENTITEM_GIVEUP_ACK(0, booty!.Raider, booty.Owner, booty.Id,
                EquipmentDesk.Equipment(b, booty.Piece)));
    }

    /// <summary>Whoever has the same piece as good or better gets what the smith pays for it.</summary>
    void GS_PLUNDER_EQUIPMENTITEM_RECEIVE_SET_REQ(Fb.GS_PLUNDER_EQUIPMENTITEM_RECEIVE_SET_REQ request)
    {
        var (id, booty) = (request.EquipID,
            Booties.Find(booty => booty.Piece.Id == request.EquipID && booty.Raider == Me.Uid && !booty.IsUnderWay));
        var spare = booty != null && Me.Equipment.Exists(piece => piece.Kind == booty.Piece.Kind && piece.Tier >= booty.Piece.Tier);
        var result = Judge(booty == null ? R_FAIL_COMMON_WRONG_REQ : !spare && Me.Equipment.Count >= EQUIPMENT_MAX ? R_FAIL_MAX_EQUIPMENT
            : R_OK);
        var (silver, gem, gems) = (0L, 0, 0L);
        if (result == 0)
        {
            Booties.Remove(booty!);
            (booty!.Piece.Grown, booty.Piece.Proposed) = (new short[6], []);
            Me.Equipment.Add(booty.Piece);
            if (spare) (_, silver, gem, gems) = At<EquipmentDesk>().TakeApart([id]);
            else At<EquipmentDesk>().ShowNew(booty.Piece);
            Server.ShowIsle(Me.Uid);
        }
        Send(b => b.GS_PLUNDER_EQUIPMENTITEM_RECEIVE_SET_ACK(result, id, RewardSilver: silver, CurSilver: Me.Silver, RewardItemKind: gem,
            RewardItemCount: (int)gems, CurItemCount: (int)Me.Items.GetValueOrDefault(gem)));
    }

    void GS_PLUNDER_EQUIPITEM_OTHERUSER_INFO_REQ(Fb.GS_PLUNDER_EQUIPITEM_OTHERUSER_INFO_REQ request) =>
        Send(b => b.GS_PLUNDER_EQUIPITEM_OTHERUSER_INFO_ACK(Booties.Where(booty => booty.Raider == request.UserID)
            .Select(booty => Booty(b, booty))));

    /// <summary>The player's harbour lies elsewhere now: who wants his piece back must know where.</summary>
    internal void TellWhereBootyIs()
    {
        foreach (var owner in Booties.Where(booty => booty.Raider == Me.Uid).Select(booty => booty.Owner).Distinct())
            if (PlayerOf(owner) is { } player)
                Server.SessionOf(player).Send(b => b.GS_PLUNDER_EQUIPITEM_POSITION_NFY(Me.Uid, (short)Me.IsleX, (short)Me.IsleY));
    }
}
