using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>Who holds a city, what that is worth, and how the war for it stands.</summary>
public sealed class TradeCityDetailDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Sprite_EnemyGuildFlag, Sprite_Guild_Symbol, Label_titlebar_Enemy, Label_EnemyGuildName,
        Label_EnemyExplane,
        Label_Population, Label_Tax, Buff, Sprite_IconFrame, Label_BuffTitle, Label_Detail, Label_Stage, Progress_PeaceTime, Label_LastTime,
        GuardList, Grid_GuardList, Button_Giveup, Button_Assemble, Button_Confirm,
    }

    int selectCityKind = -1;
    /// <summary>Whose ships the list below shows.</summary>
    long _inside;
    Rows<RallyInfo.Member> _troops = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.TradeUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Visible && !Closing) SetTradeCityDetailDlg();
    }

    /// <summary>Whoever has no alliance learns the same, but can do nothing about it.</summary>
    public static void OpenFor(int city) => Ask(b => b.GS_TRADECITY_TROOP_GET_REQ(city), _ =>
    {
        if (UIFormManager.Instance.GetUIForm<TradeCityDetailDlg>() is not { } form) return;
        (form.selectCityKind, form._inside) = (city, User.Instance.Trade.GetTradeCity(city)?.Inside ?? 0);
        form.Open();
    });

    public override void BindUIControls() => _troops = BindList<GridItem_TradeCityDetail, RallyInfo.Member>(Components.Grid_GuardList);

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Confirm);
        BindButton(Components.Button_Assemble, () =>
        {
            Close();
            Traders.Attack(selectCityKind, rally: PublicMethod.IsBrackhaven(selectCityKind));
        });
        BindButton(Components.Button_Giveup, () => PublicUIMethod.SetMessageBox(Traders.CityName(selectCityKind),
            Text("UI_TRADE_CITY_OCCUPY_CONFIRM_GIVEUP"),
            Text("UI_TRADE_CITY_OCCUPY_GIVEUP"), () => SendBytes(b => b.GS_TRADECITY_GIVEUP_REQ(selectCityKind)),
            Text("UI_COMMON_CONFIRM_CANCEL")));
    }

    public override void Open()
    {
        base.Open();
        SetTradeCityDetailDlg();
        Call(ActionReaminTime, 0, 1);
    }

    void SetTradeCityDetailDlg()
    {
        if (User.Instance.Trade.GetTradeCity(selectCityKind) is not { tradeCityData: { } row } city) return;
        SetText(Components.Label_Title, Text(row.Name));
        SetText(Components.Label_Population, city.PopulationNum, true);
        SetText(Components.Label_Tax, $"{row.Tax + (city.IsHeld ? city.OccupationTax : 0)}%");
        ShowHolder(city);
        SetSprite(Components.Sprite_IconFrame, row.BuffIcon);
        SetText(Components.Label_BuffTitle, Text(row.BuffName));
        SetText(Components.Label_Detail, string.Format(Text("UI_TRADE_CITY_BUFF"), city.BuffText));
        SetText(Components.Label_Stage, Text(city.IsAtWar ? "UI_FIELDMAP_CITY_INFO_OCCUPY_WAR" : "UI_TRADE_CITY_NEXT_WAR"));

        _troops.SetFitting(city.IsAtWar ? city.Troops : [], most: 3);
        SetActive(Components.GuardList, city.IsAtWar);
        if (city.IsAtWar && city.Inside != _inside)   // others have driven them out
        {
            _inside = city.Inside;
            SendBytes(b => b.GS_TRADECITY_TROOP_GET_REQ(selectCityKind));
        }
        var ours = User.Instance.GUILDID > 0 && city.Inside == User.Instance.GUILDID;
        SetActive(Components.Button_Assemble, city.IsAtWar && User.Instance.HasGuild() && !ours);
        SetActive(Components.Button_Giveup, city.IsOurs && !city.IsAtWar
            && GuildManager.Instance.GetGuild().May(eGUILD_AUTH_GIVE_UP_CITY));
        ActionReaminTime();
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>In a war the alliance that has driven the others out.</summary>
    void ShowHolder(TradeCity city)
    {
        var tries = city is { IsAtWar: true, OccupationTryGuildID: > 0 };
        var (id, tag, name, flag, symbol) = tries
            ? (city.OccupationTryGuildID, city.OccupationTryGuildNickName, city.OccupationTryGuildName, city.OccupationTryGuildFlag,
                city.OccupationTryGuildFlagSymbol)
            : (city.OccupationGuildID, city.OccupationGuildNickName, city.OccupationGuildName, city.OccupationGuildFlag,
                city.OccupationGuildFlagSymbol);
        SetActive(Components.Sprite_EnemyGuildFlag, id > 0);
        SetSprite(Components.Sprite_EnemyGuildFlag, TableGuildFlagInfo.Instance.Get((short)flag)?.SprName ?? "");
        SetSprite(Components.Sprite_Guild_Symbol, TableGuildSymbolInfo.Instance.Get(symbol)?.SprName ?? "");
        var state = id <= 0 ? "UI_TRADE_CITY_FREE" : id == User.Instance.GUILDID ? "UI_OCCUPY_OUR_GUILD" : "UI_OCCUPY_OTHER_GUILD";
        SetText(Components.Label_titlebar_Enemy, Text(state));
        SetText(Components.Label_EnemyGuildName, id > 0 ? $"[{tag}] {name}" : "");
        SetActive(Components.Label_EnemyGuildName, id > 0);
        SetText(Components.Label_EnemyExplane, Text(state + "_DESC"));
    }

    void ActionReaminTime()
    {
        if (User.Instance.Trade.GetTradeCity(selectCityKind)?.Stage is not { } stage) return;
        var left = ServerClock.Left(stage.progressCompleateTime);
        SetText(Components.Label_LastTime, PublicMethod.TimeToString(left));
        SetSlider(Components.Progress_PeaceTime, 1 - left / (float)Math.Max(1, stage.progressTotalSecond));
    }
}
