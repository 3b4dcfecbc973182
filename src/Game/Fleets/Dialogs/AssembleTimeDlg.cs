namespace GaleHarbour;

/// <summary>How long a rally waits for its members before it sets out.</summary>
public sealed class AssembleTimeDlg : UIForm
{
    public enum Components { Back_Collider, Button_5M, Button_10M, Button_15M, Button_30M, Button_X, Label_5M, Label_10M,
        Label_15M, Label_30M, Later }

    /// <summary>So many of the choices are for a siren.</summary>
    const int Short = 2;

    /// <summary>The city that the rally is to take; none when it is about what the player has selected.</summary>
    int _city = -1;

    public static void OpenFor(int city)
    {
        if (!IsInTime(city, 0)) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_RALLY_TOO_LATE"));
        else if (UIFormManager.Instance.GetUIForm<AssembleTimeDlg>() is { } dialog)
        {
            dialog._city = city;
            dialog.Open();
        }
    }

    /// <summary>For a rally to what the player has selected, whose form closes; not without an alliance, or with no fleet left.</summary>
    public static void OpenAfter(UIForm form)
    {
        if (!User.Instance.HasGuild())
        {
            PublicSoundMethod.PlayClickFail();
            ErrorNetworkHandler.OnError(R_FAIL_RALLY_NEED_GUILDID);
        }
        else if (!MessageBoxDlg.Check_CreateFleet()) PublicSoundMethod.PlayClickFail();
        else
        {
            form.Close();
            UIFormManager.Instance.OpenUIForm<AssembleTimeDlg>();
        }
    }

    static bool IsFast(int city) => city < 1 && FieldObject.CurFieldObject is { } target
        && RallyTime.IsFast(target.occupancy, target.foBuild.IsEmpireNPC);

    public override void BindUIEvents()
    {
        for (var i = 0; i < RallyTime.Count; i++)
        {
            var choice = i;
            BindButton(Components.Button_5M + i, () => ChooseFleet(RallyTime.Code(choice)));
        }
    }

    public override void Open()
    {
        if (User.Instance.Marches.LeadsRally)
        {
            PublicSoundMethod.PlayClickFail();
            ErrorNetworkHandler.OnError(R_FAIL_ALREADY_RALLY_ATTACK);
            Close();
            return;
        }
        base.Open();
        for (var i = 0; i < RallyTime.Count; i++) SetActive(Components.Button_5M + i, IsInTime(_city, i) && (i < Short || !IsSiren));
        SetActive(Components.Later, IsActive(Components.Button_5M + Short));
        for (var i = 0; i < RallyTime.Count; i++)
            SetText(Components.Label_5M + i, $"{RallyTime.Minutes(i, IsFast(_city))} {Text("MEASURE_MINUTE_COUNT")}");
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>The next one soon comes up, and the last one sinks again within the hour.</summary>
    bool IsSiren => _city < 1 && FieldObject.CurFieldObject?.occupancy == Occupancy.MermaidIsleRaidMonster;

    /// <summary>A city is taken before its war ends, or not at all.</summary>
    static bool IsInTime(int city, int choice) => city < 1 || User.Instance.Trade.GetTradeCity(city)?.Stage is not { } war
        || ServerClock.Left(war.progressCompleateTime) > 60 * RallyTime.Minutes(choice, IsFast(city));

    void ChooseFleet(long time)
    {
        Close();
        UnitOrganizationDlg2.OpenForRally(time, _city);
        Advise(_city > 0 ? eBattleUserType.eBATTLE_USER_TRADE_CITY_TROOP : FieldObject.CurFieldObject switch
        {
            { foBuild.isWorldBoss: true } => eBattleUserType.eBATTLE_USER_WORLDBOSS,
            { occupancy: Occupancy.MermaidIsleRaidMonster } => eBattleUserType.eBATTLE_USER_MERMAID,
            { occupancy: Occupancy.Monster or Occupancy.RaidMonster } => eBattleUserType.eBATTLE_USER_MONSTER,
            { occupancy: Occupancy.Isle or Occupancy.AssaultIsle } => eBattleUserType.eBATTLE_USER_ISEL,
            _ => eBattleUserType.eBATTLE_USER_RESOURCE,
        });
    }

    /// <summary>May advise other equipment for whom a rally sails against.</summary>
    public static void Advise(eBattleUserType target)
    {
        ePRESET_ADVICE_TYPE? advice = target switch
        {
            eBattleUserType.eBATTLE_USER_ISEL => ePRESET_ADVICE_TYPE.ATTACK_USER,
            eBattleUserType.eBATTLE_USER_MONSTER => ePRESET_ADVICE_TYPE.ATTACK_RAIDMONSTER,
            eBattleUserType.eBATTLE_USER_TRADE_CITY_TROOP => ePRESET_ADVICE_TYPE.ATTACK_TRADECITY,
            eBattleUserType.eBATTLE_USER_MERMAID => ePRESET_ADVICE_TYPE.ATTACK_MERMAID,
            eBattleUserType.eBATTLE_USER_WORLDBOSS => ePRESET_ADVICE_TYPE.ATTACK_WORLDBOSS,
            _ => null,
        };
        if (advice is { } found) PublicMethod.CheckRecommandPreset(found, true, false);
    }
}
