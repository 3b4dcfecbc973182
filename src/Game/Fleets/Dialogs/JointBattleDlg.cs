namespace GaleHarbour;

/// <summary>Who sails together against a port, a building or a city, and when the battle begins; the place is shown from near.</summary>
public sealed class JointBattleDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_Return, Label_Destination, Label_TargetLevel, Label_Time, Label_RestTime, Progress_Time,
        Label_TotalPopulation_Num, Grid_AssembleList, Button_Check,
    }

    const float AskEvery = 3;
    const int MostRows = 4;

    readonly CloseLook _look = new();
    Rows<RallyInfo.Member> _fleets = null!;
    (int X, int Y) _place;

    RallyInfo? Battle => RallyInfo.Joint is { } joint && (joint.TargetX, joint.TargetY) == _place ? joint : null;

    public override eGameEvent[] updateEventIDs => [eGameEvent.FleetsUpdated];

    public static void OpenFor(int x, int y) => Ask(b => b.GS_JOINT_BATTLE_TROOP_GET_REQ((short)x, (short)y), _ =>
    {
        if (UIFormManager.Instance.GetUIForm<JointBattleDlg>() is not { } dialog) return;
        dialog._place = (x, y);
        if (dialog.Battle is { Members.Length: > 0 }) dialog.Open();
    });

    public override void BindUIControls() => _fleets = BindList<GridItem_JointBattle, RallyInfo.Member>(Components.Grid_AssembleList);

    public override void BindUIEvents() => BindClose(Components.Button_Check);

    public override void Open()
    {
        base.Open();
        Refresh();
        _look.Begin(new(_place.X + 1, 0, _place.Y + 1));
        if (!IsCalling(AskAgain)) Call(AskAgain, AskEvery, AskEvery);
    }

    public override void Close()
    {
        CancelCall(AskAgain);
        _look.End();
        base.Close();
    }

    /// <summary>Others may come meanwhile, or turn round.</summary>
    void AskAgain() => SendBytes(b => b.GS_JOINT_BATTLE_TROOP_GET_REQ((short)_place.X, (short)_place.Y));

    public override void Refresh()
    {
        if (!Visible || Closing || Battle is not { } battle) return;
        if (battle.Members.Length == 0)
        {
            Close();   // it is over
            return;
        }
        SetText(Components.Label_Destination, battle.TargetName);
        SetText(Components.Label_TargetLevel, battle.TargetCastle);
        SetActive(Components.Label_TargetLevel, battle.TargetCastle != "");
        SetText(Components.Label_TotalPopulation_Num, battle.Members.Length, true);
        _fleets.SetFitting(battle.Members, MostRows);
        Node.Get<Cell>()?.Lay();
    }

    protected override void Frame()
    {
        if (!Visible || Closing || Battle is not { } battle) return;
        var left = ServerClock.Left(battle.End);
        SetText(Components.Label_RestTime, PublicMethod.TimeToString(Math.Max(0, left)));
        SetProgressBarValue(Components.Progress_Time, 1 - Math.Clamp(left / (float)Math.Max(1, battle.End - battle.Start), 0, 1));
    }
}
