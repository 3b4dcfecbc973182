using static GaleHarbour.Things;

namespace GaleHarbour;

/// <summary>
/// Somebody who sails against the player's port, and the three ways to meet him: ships, allies, a truce. Of one who is after the catch of a
/// fleet it can be called home, or gathers on under a truce of its own.
/// </summary>
public sealed class WatchDetail1Dlg : UIForm
{
    public enum Components
    {
        Button_X, Back_Collider, Label_Conditon, Button_Coordinate, Label_Coordinate, Label_Name, Label_Lv, Label_TotalShipNum,
        Label_TotalSoldierNum, Button_Ships,
        Label_Until, Label_LastTime, Label_Odds, Sprite_Lord, Slider_Time, Button_Recall, Label_Recall, Button_Help, Label_Help,
        Button_Truce, Label_Truce,
    }

    WatchInfo? _march;
    bool _hasAsked;

    public override eGameEvent[] updateEventIDs => [eGameEvent.FleetsUpdated];

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Coordinate, () =>
        {
            Close();
            _march?.GoThere();
        });
        BindButton(Components.Button_Ships, () => WatchDetail2Dlg.OpenFor(_march!));
        BindButton(Components.Button_Recall, Recall);
        BindButton(Components.Button_Help, AskAllies);
        BindButton(Components.Button_Truce, () => BuffDetailDlg.Show(_march?.Prey == null ? CityBuffs.SHIELD : CityBuffs.GATHERING));
    }

    public void Set(WatchInfo march)
    {
        _march = march;
        march.ShowFace(this, Components.Sprite_Lord);
        SetText(Components.Label_Name, march.Other);
        SetText(Components.Label_Lv, PublicUIMethod.GetCastleLevelString(march.otherLevel));
        SetText(Components.Label_TotalShipNum, march.Ships);
        SetText(Components.Label_TotalSoldierNum, march.Crews);
        Refresh();
    }

    /// <summary>The fleet may have turned round meanwhile.</summary>
    public override void Refresh()
    {
        if (!Visible || Closing || _march == null) return;
        if (User.Instance.Marches.WatchInfos.Find(info => info.IsSameAs(_march)) is not { IsThreat: true } now)
        {
            if (_march.RemainTime > 0) PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_WATCHTOWER_TURNED"), _march.Other));
            Close();
            return;
        }
        _march = now;
        SetText(Components.Label_Conditon, now.What);
        SetText(Components.Label_Until, now.Until);
        ShowOdds();
        var prey = now.Prey;
        SetActive(Components.Button_Help, prey == null);
        SetActive(Components.Button_Truce, prey != null || now.actionType != eWT_ACTION_TYPE.eATTACKING);   // too late before a port
        SetText(Components.Label_Truce, Text(prey == null ? "UI_WATCHTOWER_TRUCE" : "UI_WATCHTOWER_TRUCE_GATHERING"));
        var (away, helpers) = (Callable.Count, User.Instance.Marches.WatchInfos.Count(info =>
            info.userType == eWT_USER_TYPE.eMEMBER && !info.IsRally));
        SetText(Components.Label_Recall, prey != null ? Text("UI_WATCHTOWER_RECALL_PREY")
            : away == 0 ? Text(Away.Exists(fleet => fleet.HeadsHome) ? "UI_WATCHTOWER_RECALL_COMING"
                : Away.Exists(fleet => fleet.Stays == OCCUPANCY_TROOP_TARADE_CITY) ? "UI_WATCHTOWER_RECALL_HOLDING"
                : Away.Exists(fleet => fleet.Stays == OCCUPANCY_FLEET_SUPPORT) ? "UI_WATCHTOWER_RECALL_GUARDING"
                : Away.Count > 0 ? "UI_WATCHTOWER_RECALL_BUSY" : "UI_WATCHTOWER_RECALL_NONE")
                    : string.Format(Text("UI_WATCHTOWER_RECALL_FLEETS"), Count(away)));
        SetText(Components.Label_Help, !User.Instance.HasGuild() ? Text("UI_WATCHTOWER_HELP_NOBODY") : helpers > 0
            ? Text("UI_WATCHTOWER_HELP_COMING", helpers)
            : Text(_hasAsked ? "UI_WATCHTOWER_HELP_ASKED" : "UI_WATCHTOWER_HELP_ASK"));
        Grey(Components.Button_Recall, away < 1);
        Grey(Components.Button_Help, !User.Instance.HasGuild() || _hasAsked);
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>
    /// How the port would fare against him, or the fleet whose catch he is after, as soon as the lookout sees who is aboard.
    /// </summary>
    void ShowOdds()
    {
        var his = User.Instance.Marches.WatchShips(_march!).Where(ship => ship.GetUnitCount() > 0).ToArray();
        SetActive(Components.Label_Odds, his.Length > 0);
        if (his.Length == 0) return;
        var (me, prey) = (User.Instance, _march!.Prey);
        var odds = BattleForecast.OfDefence(prey == null ? Territory.Instance.Defence : new(me.UID, me.CharName, me.Level,
            OwnShips.ForBattle(prey.Ships.Select(me.Ships.GetShipFromShipID).OfType<Ship>())),
            new(1, "", _march.otherLevel, [.. his.Select(ship => ship.AsTheTableHasHer)]));
        SetText(Components.Label_Odds, prey == null ? Text($"UI_WATCHTOWER_ODDS_{odds.ToString().ToUpperInvariant()}")
            : MonsterInfoDlg.OddsText(odds));
        SetTextColor(Components.Label_Odds, MonsterInfoDlg.OddsColor(odds));
    }

    protected override void Frame()
    {
        if (!Visible || Closing || _march == null) return;
        SetText(Components.Label_LastTime, PublicMethod.TimeToString(Math.Max(0, _march.RemainTime)));
        SetProgressBarValue(Components.Slider_Time, _march.Done);
        if (_march.RemainTime <= 0) Close();
    }

    // ---- ships

    /// <summary>Scouts, torpedoes and boats with goods or a chain would be of no help.</summary>
    static List<Fleet> Away => Fleets.Listed.FindAll(fleet => Array.Exists(fleet.Ships, ship => ship > 0));

    /// <summary>Fleets that could come home; nobody leaves a rally under sail.</summary>
    static List<Fleet> AtSea => Away.FindAll(fleet =>
        fleet.Move < (byte)RETURN_BEGIN && !fleet.IsInBattle && fleet.Goes != GOTO_RALLY_ATTACK || Lies(fleet));

    /// <summary>Whom it helps to call home: those who are in danger, or all who could fight for the port.</summary>
    List<Fleet> Callable => _march?.Prey is { } prey ? [prey] : AtSea;

    /// <summary>It gathers or trades, and may leave whenever its lord wants.</summary>
    static bool Lies(Fleet fleet) => fleet.Stays is OCCUPANCY_RESOURCE or OCCUPANCY_RESOURCE_GUILD_OBJECT or OCCUPANCY_WAIT_TARADE_CITY;

    static string Count(int fleets) =>
        fleets == 1 ? Text("UI_WATCHTOWER_RECALL_ONE") : string.Format(Text("UI_WATCHTOWER_RECALL_MANY"), fleets);

    /// <summary>Who lies somewhere comes at once; who is under sail takes a flag each, or what flags cost.</summary>
    void Recall()
    {
        if (TableItemInfo.Instance.Get(RecallFlag) is not { } flag) return;
        var sailing = Callable.Count(fleet => !Lies(fleet));
        var flags = Math.Min(sailing, Inventory.Instance.GetItemKindNum(RecallFlag));
        var gold = (sailing - flags) * flag.GoldPrice;
        if (User.Instance.Gold < gold) PublicUIMethod.WarningEnoughGold(gold);
        else if (sailing == 0) CallHome(flag);
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), gold > 0 ? string.Format(Text("UI_WATCHTOWER_RECALL_GOLD"), gold)
                : string.Format(Text("UI_WATCHTOWER_RECALL_FLAGS"), flags), Caption.Translate("Call home"), () => CallHome(flag),
                Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    void CallHome(NrItemDataInfo flag)
    {
        var held = (int)Inventory.Instance.GetItemKindNum(RecallFlag);
        foreach (var fleet in Callable)
            if (fleet.Stays == OCCUPANCY_WAIT_TARADE_CITY) Traders.Leave(fleet);
            else if (Lies(fleet)) SendBytes(b => b.GS_FIELD_COMMAND_WITHDRAW_RESOURCE_REQ(fleet.Id));
            else
            {
                var (count, price, left) = held > 0 ? (1, 0L, held--) : (0, flag.GoldPrice, 0);
                SendBytes(b => b.GS_WORK_FIELD_RETURN_REQ(fleet.Id, RecallFlag, ItemCount: count, Gold: price,
                    StartCellX: fleet.FromX, StartCellY: fleet.FromY, EndCellX: fleet.ToX, EndCellY: fleet.ToY, CurGold: User.Instance.Gold,
                    CurItemCount: left));
            }
    }

    // ---- allies

    /// <summary>They hear of the port's place, as of any that is worth a voyage.</summary>
    void AskAllies()
    {
        var me = User.Instance;
        SendBytes(b => b.GS_CHAT_GUILD_SEND_REQ(ChatType: (byte)eCHAT_TYPE.COORD_SHARE, Message: "",
            Param: $"{me._field_Pos_X}&{me._field_Pos_Y}"));
        _hasAsked = true;
        Refresh();
    }
}
