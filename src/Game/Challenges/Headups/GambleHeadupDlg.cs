namespace GaleHarbour;

/// <summary>The gambling house's head-up: a throw costs nothing, or the Crow has an offer.</summary>
public sealed class GambleHeadupDlg : BuildingHeadupDlg
{
    const int FirstCastle = 5;   // newcomers are not led here

    /// <summary>What the Crow brings, by the days for which it comes.</summary>
    static readonly (int Days, State Flag, string Picture)[] _offers =
        [(7, State.WEEK, "Pic_WeeklyBonus"), (15, State.HALF_MONTH, "Pic_15DayBonus"), (30, State.MONTH, "Pic_MonthlyPackage")];

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated, eGameEvent.ShopUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => SetControl();

    protected override Sign[] Signs =>
    [
        Free, Guild, Unlock, new(State.GAMBLE, "Pic_Casino_Dice", OnClick_Gamble, WaitsForUpgrade: true),
        .. _offers.Select(offer => new Sign(offer.Flag, offer.Picture, RecommendPackageDlg.OpenList)),
    ];

    protected override State Conditions(TerritoryBuilding building)
    {
        if (building.IsLocked || Territory.Instance.GetCastleLevel() < FirstCastle) return State.NONE;
        var days = GameFramework.Instance is { ShopStatus: true, MonthlyStatus: true }
            ? User.Instance.MonthRewardShop.Advised?.Row?.TotalDay : null;
        var mayThrow = User.Instance.GambleData.DiceFreeCount > 0 && !GamblingDiceDlg_New01.IsOverForToday;
        return (mayThrow ? State.GAMBLE : State.NONE) | Array.Find(_offers, offer => offer.Days == days).Flag;
    }

    /// <summary>The house grants the next throws when they are due, to who asks.</summary>
    public override void SetControl()
    {
        const int NotSooner = 60;
        base.SetControl();
        CancelCall(GamblingDiceDlg_New01.AskForFreeThrows);
        var dice = User.Instance.GambleData;
        if (_buildingData is { IsLocked: false } && dice.DiceFreeCount == 0)
            Call(GamblingDiceDlg_New01.AskForFreeThrows,
                Math.Max(NotSooner, ServerClock.Left(dice.DiceLastFreeGetTime + GAMBLE_DICE_FREE_GET_TIME)));
    }

    static void OnClick_Gamble() => UIFormManager.Instance.OpenUIForm<GamblingDiceDlg_New01>();
}
