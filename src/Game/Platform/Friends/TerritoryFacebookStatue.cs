namespace GaleHarbour;

/// <summary>
/// The statue of friendship: a tap on it leads to the player's friends, and it shows when one of them has left a present.
/// </summary>
public sealed class TerritoryFacebookStatue : TerritoryUnit
{
    const string Place = "SpawnPoint_Statue";

    N3DFBPresentDlg? _present;

    /// <summary>Puts it up, once.</summary>
    public static void Show()
    {
        if (!User.UseFacebook()
            || TerritoryController.Instance?.territoryUnitRoot.GetBelow<TerritoryFacebookStatue>(includeOff: true) != null
            || Take<TerritoryFacebookStatue>(KIND_OBJ.T_FBstatue_01) is not { } statue) return;
        statue.StandAt(Place);
        statue.SetCastleInfo(Text("UI_FACEBOOK_FRIEND_TITLE"));
        statue._present = UIFormManager.Instance.InstantiateUIForm3D<N3DFBPresentDlg>(nameof(N3DFBPresentDlg), statue.Node, null);
    }

    public override void OnClick()
    {
        if (PublicMethod.IsBattleRoyalServer())
        {
            PublicUIMethod.ShowAlarmUnsupportedFuncByBattleRoyal();
            return;
        }
        base.OnClick();
        if (WaitsForRampart) return;
        PublicSoundMethod.PlayClickCommon();
        Focus(onlymove: true);
        UIFormManager.Instance.OpenUIForm<FacebookDlg>();
    }

    public override void DestroyUnit()
    {
        OrNull(_present)?.Node.Destroy();
        _present = null;
        base.DestroyUnit();
    }
}
