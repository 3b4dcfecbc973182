namespace GaleHarbour;

/// <summary>The player's lord, strolling through the port in the likeness of the portrait.</summary>
public sealed class TerritoryUnit_MyLord : TerritoryResident<TerritoryUnit_MyLord>
{
    const string Home = "SpawnPoint_MyLord";

    protected override string Title => User.Instance.LORD.GetName();
    protected override string Front => Home;

    /// <summary>Makes the lord, or only renames the one that is there.</summary>
    public static void RefreshUnitInstance()
    {
        var (lord, first) = (User.Instance.LORD, KIND_OBJ._LORD_BEGIN_);
        if (lord.GetImage() > 0 && first + lord.GetImage() < KIND_OBJ._LORD_END_) Begin(first + lord.GetImage(), Home);
        if (Instance is { } unit) PersonHeadupDlg.Over<MyLordHeadupDlg>(unit.Node);
    }

    /// <summary>The portrait may have changed.</summary>
    public static void UpdateUnitInstance()
    {
        DestroyUnitInstance();
        RefreshUnitInstance();
    }

    public override void OnClick()
    {
        if (PublicMethod.IsBattleRoyalServer())
        {
            PublicUIMethod.ShowAlarmUnsupportedFuncByBattleRoyal();
            return;
        }
        base.OnClick();
        PublicSoundMethod.PlayClickCommon();
        Focus();
    }
}
