namespace GaleHarbour;

/// <summary>A city before which a fleet of the player lies: what it sells and buys, what people say there, and who holds it.</summary>
public sealed class TradeCityLobbyDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Button_ReturntoPort, Button_Buy, Button_Sell, Occupation, Button_GuildFlag, Sprite_Guild_Symbol,
        Label_GuildName,
        Label_Governor, Progress_RestTime, Label_LastTime, Label_Population, Label_Npctalk, Notice_Number2, Label_Number2,
        PortraitOffset, View_City,
        ReceiveItem_01, ReceiveItem_02, ReceiveItem_03, ReceiveItem_04, ReceiveItem_05, ReceiveItem_06, ReceiveItem_07, ReceiveItem_08,
        Label_Name_01, Label_Name_02, Label_Name_03, Label_Name_04, Label_Name_05, Label_Name_06, Label_Name_07, Label_Name_08,
        Label_Price_01, Label_Price_02, Label_Price_03, Label_Price_04, Label_Price_05, Label_Price_06, Label_Price_07, Label_Price_08,
        Sprite_ReceiveItemIcon_01, Sprite_ReceiveItemIcon_02, Sprite_ReceiveItemIcon_03, Sprite_ReceiveItemIcon_04,
        Sprite_ReceiveItemIcon_05,
        Sprite_ReceiveItemIcon_06, Sprite_ReceiveItemIcon_07, Sprite_ReceiveItemIcon_08,
    }

    /// <summary>Places for goods that the city sells; as many follow for those that it wants.</summary>
    const int Half = 4;

    int selectCityKind = -1;

    public override eGameEvent[] updateEventIDs => [eGameEvent.TradeUpdated, eGameEvent.FleetsUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Visible && !Closing) Refresh();
    }

    /// <summary>Goes ashore, when a fleet of the player lies there.</summary>
    public static void Enter(int city)
    {
        if (Traders.At(city) is not { } fleet) return;
        Ask(b => b.GS_TRADE_ITEM_GET_REQ(city, fleet.Id), _ =>
        {
            if (UIFormManager.Instance.GetUIForm<TradeCityLobbyDlg>() is not { } lobby) return;
            lobby.selectCityKind = city;
            lobby.Open();
            SendBytes(b => b.GS_SHIPGROUP_TRADE_GET_REQ(city, fleet.Id));
        });
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Buy, () => TradeCityDlg.OpenFor(selectCityKind, TradeCityDlg.TradeType.Buy));
        BindButton(Components.Button_Sell, () => TradeCityDlg.OpenFor(selectCityKind, TradeCityDlg.TradeType.Sell));
        BindButton(Components.Occupation, () => TradeCityManageDlg.OpenFor(selectCityKind));
        BindButton(Components.Button_ReturntoPort, () =>
        {
            if (Traders.At(selectCityKind) is not { } fleet) return;
            Close();
            Traders.CallHome(fleet);
        });
    }

    public override void Open()
    {
        base.Open();
        AudioManager.Instance.StopSound_BGM_AMB();
        PublicSoundMethod.PlayTradeCity_BGM();
        Refresh();
        if (FieldMapManager.GetTradePortModel(selectCityKind) is > 0 and var isle)
            GetControl<ModelView>(Components.View_City).Show(isle, Box.Around(new(3, 0.7f, 3), new(4.6f, 1, 4.6f)));
        Call(ShowHold, 0, 1);
    }

    public override void Close()
    {
        base.Close();
        PublicSoundMethod.PlayFieldSounds();
    }

    public override void Refresh()
    {
        if (TableTradeCityInfo.Instance.Get(selectCityKind) is not { } row) return;
        if (Traders.At(selectCityKind) == null)
        {
            Close();   // the fleet has left
            return;
        }
        var city = User.Instance.Trade.GetTradeCity(selectCityKind);
        SetText(Components.Label_Title, Text(row.Name));
        SetText(Components.Label_Population, city?.PopulationNum ?? row.Population, true);
        SetText(Components.Label_Npctalk, string.Format(Text(row.Massage), Text(row.Name), User.Instance.LORD.GetName()));
        SetPortrait_NPC(Components.PortraitOffset, $"ca_npc_{row.Image:00}");
        ShowGoods();
        var aboard = GoodsAboard;
        SetActive(Components.Notice_Number2, aboard > 0);
        SetText(Components.Label_Number2, $"{aboard}");
        Grey(Components.Button_Sell, aboard == 0);
        ShowHolder(city);
        Node.Get<Cell>()?.Lay();
    }

    int GoodsAboard => Traders.At(selectCityKind) is { } fleet
        ? User.Instance.Trade.GetShipGroupTradeInfo(fleet.Id)?.Count(good => good.TradeItemCount > 0) ?? 0 : 0;

    /// <summary>
    /// On the left what the city sells, on the right what it would like to have, each with the price that the player pays or gets.
    /// </summary>
    void ShowGoods()
    {
        var (goods, price) = (User.Instance.Trade.GetTradeItemInfos(selectCityKind) ?? [], TradeRoute.In(selectCityKind));
        foreach (var sells in (ReadOnlySpan<bool>)[true, false])
        {
            var half = goods.FindAll(good => good.CurItemState == sells);
            for (var i = 0; i < Half; i++)
            {
                var place = i + (sells ? 0 : Half);
                SetActive(Components.ReceiveItem_01 + place, i < half.Count);
                if (i >= half.Count || TableTradeItemInfo.Instance.Get(half[i].ItemKind) is not { } row) continue;
                SetText(Components.Label_Name_01 + place, Text(row.Name));
                SetText(Components.Label_Price_01 + place,
                    sells ? price.Paid(half[i].CurPricePerUnit) : price.Got(half[i].ItemKind, half[i].CurPricePerUnit), true);
                SetSprite(Components.Sprite_ReceiveItemIcon_01 + place, row.Icon);
            }
        }
    }

    void ShowHolder(TradeCity? city)
    {
        var held = city is { OccupationGuildID: > 0 };
        SetActive(Components.Occupation, held);
        if (!held) return;
        SetText(Components.Label_GuildName, city!.OccupationGuildName);
        SetText(Components.Label_Governor, string.Format(Text("UI_FIELDMAP_GOVERNOR_FORMAT"), city.OccupationGuildMasterName));
        if (TableGuildFlagInfo.Instance.Get((short)city.OccupationGuildFlag) is { } flag)
            SetSprite(Components.Button_GuildFlag, flag.SprName);
        if (TableGuildSymbolInfo.Instance.Get(city.OccupationGuildFlagSymbol) is { } symbol)
            SetSprite(Components.Sprite_Guild_Symbol, symbol.SprName);
        ShowHold();
    }

    /// <summary>How long the alliance is sure of the city: until the next war.</summary>
    void ShowHold()
    {
        if (User.Instance.Trade.GetTradeCity(selectCityKind) is not { IsHeld: true, Stage: { } stage }) return;
        var left = ServerClock.Left(stage.progressCompleateTime);
        SetText(Components.Label_LastTime, PublicMethod.TimeToString(left));
        SetSlider(Components.Progress_RestTime, 1 - left / (float)Math.Max(1, stage.progressTotalSecond));
    }
}
