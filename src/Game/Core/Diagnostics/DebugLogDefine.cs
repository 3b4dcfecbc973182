namespace GaleHarbour;

/// <summary>The kinds of reports to the game server.</summary>
public enum DebugLogDefine
{
    InventorySetZero,
    InputBlockNeverDies,
    SpotGuideNerverDies,
    CurBuildingControllerNull,
    GuideRingHide,
    TutorialButtonEffectNotReleased,
    TutorialShipWreckHeadUpHide,
    POWCampGreyButtonWhy,
    RecommendShopMailFail,
    ShopFail_V2,
    ShopFail_ProductCodeGet,
    ShopFail_ShopOpen,
    TutorialLaunching_Fail,
    Kestro_RequestProfile_Fail,
}
