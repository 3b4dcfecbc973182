namespace GaleHarbour;

/// <summary>One rally: against whom, who comes along, and when it sets out or is there.</summary>
public sealed class AssembleDetailDlg : UIForm
{
    public enum Components
    {
        Button_Return, Sprite_Target, Label_Destination, Label_TargetLevel, Button_Coordinate, Label_CoordinateNum, Label_TotalPopulation_Num,
        Label_TotalShip_Num, Label_TotalTroops_Num, Label_Conditon, Progress_Time, Label_RestTime, Grid_AssembleList, Button_Assemble,
        Label_Assemble, Button_Shortened, Label_Shortened,
    }

    /// <summary>Others may join meanwhile.</summary>
    const float AskEvery = 3;
    /// <summary>
    /// So long the leader cannot break it up: this page opens by itself, and his finger may be on its way to a button of the one before.
    /// </summary>
    const float Safe = 1.5f;

    Rows<RallyInfo.Member> _members = null!;
    long _rally;
    double _safeUntil;

    RallyInfo? Rally => RallyInfo.Last is { } last && last.RallyID == _rally ? last : null;

    public override eGameEvent[] updateEventIDs => [eGameEvent.FleetsUpdated];

    public static void OpenFor(long rally) => Ask(b => b.GS_RALLY_TROOP_GET_REQ(rally), _ =>
    {
        if (UIFormManager.Instance.GetUIForm<AssembleDetailDlg>() is not { } dialog) return;
        dialog._rally = rally;
        dialog.Open();
    });

    public override void BindUIControls() => _members = BindList<GridItem_RallyDetail, RallyInfo.Member>(Components.Grid_AssembleList);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Assemble, JoinOrDisband);
        BindButton(Components.Button_Shortened, () => AssembleTimeShortened.OpenFor(_rally));
        BindButton(Components.Button_Coordinate, () =>
        {
            if (Rally is { } rally)
                User.Instance.ForceMoveFieldStage(FieldType.PVP, PublicUIMethod.GetFinalCamPos(rally.TargetX, rally.TargetY));
        });
    }

    public override void Open()
    {
        base.Open();
        _safeUntil = Clock.RealNow + Safe;
        Refresh();
        if (!IsCalling(AskAgain)) Call(AskAgain, AskEvery, AskEvery);
    }

    /// <summary>In its last moment the question would come too late, and be refused.</summary>
    void AskAgain()
    {
        if (Visible && !Closing && Rally is { Now.RemainTime: > 1 }) SendBytes(b => b.GS_RALLY_TROOP_GET_REQ(_rally));
    }

    public override void Refresh()
    {
        if (!Visible || Closing || Rally is not { } rally) return;
        rally.Now?.ShowFace(this, Components.Sprite_Target);
        SetText(Components.Label_Destination, rally.TargetName);
        SetText(Components.Label_TargetLevel, rally.TargetCastle);
        SetActive(Components.Label_TargetLevel, rally.TargetCastle != "");
        SetText(Components.Label_CoordinateNum, $"{rally.TargetX}:{rally.TargetY}");
        SetText(Components.Label_TotalPopulation_Num, rally.Members.Length, true);
        SetText(Components.Label_TotalShip_Num, $"{rally.Ships}/{rally.MostShips}");
        SetText(Components.Label_TotalTroops_Num, rally.Members.Sum(member => member.Troops), true);
        SetText(Components.Label_Assemble, Text(rally.IsMine ? "UI_BATTLE_RALLY_DISBAND" : "UI_BATTLE_RALLY_JOIN"));
        SetSprite(Components.Button_Assemble, Theme.Button(rally.IsMine ? "red" : "green"));
        var waits = rally.Now is { actionType: eWT_ACTION_TYPE.eRALLY_WAIT };
        SetActive(Components.Button_Assemble, waits && (rally.IsMine || rally.Joinable));
        SetActive(Components.Button_Shortened, waits && rally.IsMine);
        _members.SetData(rally.Members, toStart: false);
        Node.Get<Cell>()?.Lay();
    }

    protected override void Frame()
    {
        if (!Visible || Closing || Rally is not { } rally) return;
        if (rally.Now is not { } now)
        {
            Close();   // it is over
            return;
        }
        SetText(Components.Label_Conditon, now.What);
        SetText(Components.Label_RestTime, PublicMethod.TimeToString(Math.Max(0, now.RemainTime)));
        SetProgressBarValue(Components.Progress_Time, now.Done);
    }

    void JoinOrDisband()
    {
        if (Rally is not { } rally) return;
        if (rally.IsMine)
        {
            if (Clock.RealNow < _safeUntil) return;
            SendBytes(b => b.GS_RALLY_CANCEL_REQ(rally.RallyID));
            Close();
        }
        else if (!MessageBoxDlg.Check_CreateFleet()) PublicSoundMethod.PlayClickFail();
        else
            FieldMenu.GivingUpTruce(!rally.IsHunt, () =>
            {
                if (Alive) Close();
                UnitOrganizationDlg2.OpenToJoin(rally);
                AssembleTimeDlg.Advise(rally.Target);
            });
    }
}
