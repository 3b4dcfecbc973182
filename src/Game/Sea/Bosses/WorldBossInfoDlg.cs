namespace GaleHarbour;

/// <summary>What has come up from the deep: how much of it is left, for how long it stays, and who has struck it hardest.</summary>
public sealed class WorldBossInfoDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_X, Label_WorldBoss, Label_About, PortraitOffset, Slider_Health, Label_Health,
        Slider_TimeRemaining, Label_TimeRemaining, Label_Contribution, Label_UserName1,
        Label_UserName2, Label_UserName3, Label_ContributionNum1, Label_ContributionNum2,
        Label_ContributionNum3, Label_UserNameMy, Label_ContributionNumMy, Button_Sharing, Button_Question, Button_Assemble, Button_Attack,
    }

    const int Best = 3;

    long StartTime, ExpireTime;
    FieldObject? _target;

    public override bool HidesBars => true;

    public static void OpenFor(FieldObjBuilder there) => Ask(b => b.GS_WORLD_BOSS_INFO_GET_REQ(there.x, there.y), ack =>
    {
        if (ack.WorldBoss is { Kind: > 0 } boss && TableMonsterInfo.Instance.Get(boss.Kind) is { } row)
            UIFormManager.Instance.OpenUIForm<WorldBossInfoDlg>()?.Show(boss, row, ack.Contributions);
    });

    public override eGameEvent[] updateEventIDs => [eGameEvent.SeaUpdated];

    /// <summary>Others strike it, too, and may beat it meanwhile.</summary>
    public override void Refresh()
    {
        if (!Visible || Closing || FieldObject.CloseWhenGone(this, _target)) return;
        Ask(b => b.GS_WORLD_BOSS_INFO_GET_REQ(_target!.foBuild.x, _target.foBuild.y), ack =>
        {
            if (ack.WorldBoss is { Kind: > 0 } boss && TableMonsterInfo.Instance.Get(boss.Kind) is { } row)
                ShowState(boss, row, ack.Contributions);
            else Close();
        }, Close);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Attack, OnClick_MonsterAttack);
        BindButton(Components.Button_Assemble, OnClick_RaidRallyAttack);
        BindButton(Components.Button_Question,
            () => PublicUIMethod.OpenHelpDlg(Text("UI_WORLDBOSS_HELP_TITLE"), Text("UI_WORLDBOSS_HELP"), "monster"));
        BindButton(Components.Button_Sharing, () =>
        {
            if (FieldObject.CurFieldObject?.foBuild is { } there) PublicUIMethod.ShareCoord(there.x, there.y, Close);
        });
    }

    void Show(Fb.WORLDBOSS boss, NrMonsterDataInfo row, Records<Fb.WORLDBOSS_CONTRIBUTION> contributions)
    {
        PublicSoundMethod.PlaySelectOrAttackMonster(row.MonsterPortrait);
        SetText(Components.Label_WorldBoss, PublicUIMethod.GetLevelAndName(row));
        SetText(Components.Label_About, Text(row.MonsterInstruction));
        SetPortrait_Monster(Components.PortraitOffset, row.MonsterKind);
        _target = FieldObject.CurFieldObject;
        ShowState(boss, row, contributions);
    }

    void ShowState(Fb.WORLDBOSS boss, NrMonsterDataInfo row, Records<Fb.WORLDBOSS_CONTRIBUTION> contributions)
    {
        SetText(Components.Label_Health, $"{boss.HP:N0} / {row.MonsterHP:N0}");
        if (FindControl<ProgressBar>(Components.Slider_Health) is { } health) health.Value = boss.HP / (float)Math.Max(1, row.MonsterHP);

        (Enum Name, Enum Number)[] places =
        [
            (Components.Label_UserName1, Components.Label_ContributionNum1),
            (Components.Label_UserName2, Components.Label_ContributionNum2),
            (Components.Label_UserName3, Components.Label_ContributionNum3),
            (Components.Label_UserNameMy, Components.Label_ContributionNumMy),
        ];
        foreach (var (name, number) in places)
        {
            SetText(name, Text("UI_WORLDBOSS_NO_BATTLE"));
            SetText(number, "");
        }
        SetText(Components.Label_UserNameMy, Text("UI_WORLDBOSS_NO_BATTLE_ME"));
        foreach (var (i, each) in contributions.Where(each => each.Kind > 0).OrderByDescending(each => each.Contribution).Index())
        {
            if (i < Best) Put(places[i], each);
            if (each.UserID == User.Instance.UID) Put(places[Best], each);
        }
        SetActive(Components.Button_Sharing, !GameMain.IsStoryStage && User.Instance.HasGuild());
        (StartTime, ExpireTime) = (boss.StartTime, boss.ExpireTime);
        CancelCall(ShowTime);
        Call(ShowTime, 0, 1);
    }

    void Put((Enum Name, Enum Number) place, Fb.WORLDBOSS_CONTRIBUTION each)
    {
        SetText(place.Name, PublicUIMethod.MergeGuildAndLrodName(each.GuildNickName, each.LordName));
        SetText(place.Number, $"{each.Contribution:N0} ({100 * each.Ratio:0.0}%)");
    }

    void ShowTime()
    {
        var left = ServerClock.Left(ExpireTime);
        SetText(Components.Label_TimeRemaining, PublicMethod.TimeToString(Math.Max(0, left)));
        if (FindControl<ProgressBar>(Components.Slider_TimeRemaining) is { } bar)
            bar.Value = Math.Clamp(1 - left / (float)Math.Max(1, ExpireTime - StartTime), 0, 1);
        if (left < 1) Close();
    }

    void OnClick_MonsterAttack()
    {
        if (!MessageBoxDlg.Check_Stamina_MonsterAttack() || !MessageBoxDlg.Check_CreateFleet())
        {
            PublicSoundMethod.PlayClickFail();
            Close();
            return;
        }
        Close();
        UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>();
        PublicMethod.CheckRecommandPreset(ePRESET_ADVICE_TYPE.ATTACK_WORLDBOSS, true, false);
    }

    /// <summary>Allies gather at the player's port, and sail together.</summary>
    void OnClick_RaidRallyAttack() => AssembleTimeDlg.OpenAfter(this);

    public override void CloseProcess()
    {
        base.CloseProcess();
        CancelCall(ShowTime);
    }
}
