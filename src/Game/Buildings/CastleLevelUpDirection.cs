using System.Collections;

namespace GaleHarbour;

/// <summary>The castle has risen: the camera goes there, then its new level is celebrated.</summary>
public sealed class CastleLevelUpDirection : EventDirection
{
    const float Journey = 0.3f;

    /// <summary>The player finishes first what he has before him.</summary>
    public override bool CanStart => InPort && !TutorialManager.Instance.IsRunningGuide() && UIFormManager.Instance.IsStandBy();

    public override bool TakeIn(EventDirection later) => later is CastleLevelUpDirection;

    public override IEnumerator Play()
    {
        InAppEventLogger.CastleReached(Territory.Instance.GetCastleLevel());
        PublicUIMethod.HideMainSelectDlg();
        CamController_TerritoryShip.Leave();
        TerritoryController.Instance?.GetBuildingController_ByKind(GameDefine.KIND_BUILD_CASTLE)?.Focus(Journey, onlymove: true);
        yield return Wait.Sec(Journey + 0.1f);
        yield return Watch(UIFormManager.Instance.OpenUIForm<FortressLevelUpDlg>());

        var top = UIFormManager.Instance.FindUIForm<MainTopDlg>();
        if (MainTopDlg.OldBattlePower > 0) top?.startBattlePower(MainTopDlg.OldBattlePower);
        if (GameFramework.Instance.ShopStatus) HttpRequest.RequestSpecialStore(IsCastleLevelUp: true, IsPurchase: false);
    }
}
