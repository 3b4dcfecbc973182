namespace GaleHarbour;

/// <summary>The gambling house's head-up: a throw costs nothing.</summary>
public sealed class GambleHeadupDlg : BuildingHeadupDlg
{
    const int FirstCastle = 5;   // newcomers are not led here

    protected override Sign[] Signs => [Free, Guild, Unlock, new(State.GAMBLE, "Pic_Casino_Dice", OnClick_Gamble, WaitsForUpgrade: true)];
    protected override State Conditions(TerritoryBuilding building) =>
        Territory.Instance.GetCastleLevel() >= FirstCastle && User.Instance.GambleData.DiceFreeCount > 0 ? State.GAMBLE : State.NONE;

    /// <summary>The house grants the next throws when they are due, to who asks.</summary>
    public override void SetControl()
    {
        const int Every = 7200, NotSooner = 60;
        base.SetControl();
        CancelCall(GamblingDiceDlg_New01.AskForFreeThrows);
        var dice = User.Instance.GambleData;
        if (_buildingData is { IsLocked: false } && dice.DiceFreeCount == 0)
            Call(GamblingDiceDlg_New01.AskForFreeThrows, Math.Max(NotSooner, ServerClock.Left(dice.DiceLastFreeGetTime + Every)));
    }

    static void OnClick_Gamble() => UIFormManager.Instance.OpenUIForm<GamblingDiceDlg_New01>();
}
