namespace GaleHarbour;

/// <summary>The sign over the player's lord: a gift of the day waits.</summary>
public sealed class MyLordHeadupDlg : HeadupDlg
{
    /// <summary>What the sign shows; only one thing at a time.</summary>
    public enum State { NONE = 0, DAILY_ACTIVE = 1 }

    static readonly PerWorld<MyLordHeadupDlg?> _instance = new(() => null);
    public static MyLordHeadupDlg? Instance => OrNull(_instance.Value);

    const float OverHat = 62;

    State _curState;
    protected override float TerritoryScale => 0.75f;

    public override eGameEvent[] updateEventIDs => [eGameEvent.NPCDataUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Update_DailyActive();

    /// <summary>Hangs it over the lord, unless it is there.</summary>
    public static MyLordHeadupDlg? OpenHeadUpDlg(Node lord) =>
        Instance ?? UIFormManager.Instance.InstantiateUIForm3D<MyLordHeadupDlg>("HeadupDlg", lord);

    public override void Init()
    {
        base.Init();
        _instance.Value = this;
        if (GetGameObject(Components.Icon) is { } icon) icon.LocalPos = new(0, OverHat, 0);   // a person is lower than a house
        BindButton(Components.Button_Icon, OnClick_DailyActive);
        UpdateState();
        Call(Update_DailyActive, 0, 1);
    }

    void Update_DailyActive()
    {
        if (!GameMain.IsTerritoryStage) return;
        var state = User.Instance.IsDailyBonusDay() && !PublicMethod.IsBattleRoyalServer() ? State.DAILY_ACTIVE : State.NONE;
        if (state == _curState) return;
        _curState = state;
        UpdateState();
    }

    public override void UpdateState()
    {
        if (!Alive) return;
        InitControls();
        if (_curState == State.NONE)
        {
            Hide();
            return;
        }
        SetActive(Components.Icon, true);
        SetActive(Components.Sprite_Icon, true);
        SetActive(Components.Label_Icon, false);
        SetActive(Components.Sprite_IconGlow, true);
        SetSprite(Components.Button_Icon, "n3dbutton");
        SetSprite(Components.Sprite_Icon, "Pic_DailyCheck");
        Show();
    }

    void OnClick_DailyActive()
    {
        if (_curState == State.NONE) return;
        UIFormManager.Instance.OpenUIForm<DailyAttendanceDlg>();
    }
}
