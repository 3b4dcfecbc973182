namespace GaleHarbour;

// What a tap on it does.
public sealed partial class FieldObject : IClicked
{
    Node? _ring;

    public void OnClick()
    {
        if (BuildingMove.MyselfIsleMove || BuildingMove.MyselfAssultIsleMove || reserveRemove) return;
        TutorialManager.Instance.OnClear(TutorialStep_Type.FIELDOBJECTGUILDE, $"{_build.x}", $"{_build.y}");
        DettachGuideRingEffect();
        CurFieldObject = this;
        switch (occupancy)
        {
            case Occupancy.Monster or Occupancy.RaidMonster or Occupancy.MermaidIsleRaidMonster: TapMonster(); break;
            case Occupancy.Resource:
                if (!PublicMethod.IsValidBattleRoyalUser()) return;
                SendBytes(b => b.GS_FIELD_RESOURCE_INFO_REQ(_build.x, _build.y));
                OpenMenu();
                break;
            case Occupancy.Isle or Occupancy.AssaultIsle: TapIsle(); break;
            case Occupancy.GuildBuild_1x1 or Occupancy.GuildBuild_2x2 or Occupancy.StoryIsle:
                if (PublicMethod.IsValidBattleRoyalUser()) OpenMenu();
                break;
        }
    }

    void TapMonster()
    {
        UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();
        if (!PublicMethod.IsValidBattleRoyalUser()) return;
        if (_build.isWorldBoss && !GameMain.IsStoryStage) WorldBossInfoDlg.OpenFor(_build);
        else if (occupancy == Occupancy.MermaidIsleRaidMonster)
            Ask(b => b.GS_MERMAIDISLE_MONSTER_INFO_REQ(User.Instance.UID), ack =>
            {
                (_build.CurHP, _build.maxHP) = (ack.Unitcount, ack.UnitcountMax);
                UIFormManager.Instance.OpenUIForm<MonsterInfoDlg>();
            });
        else UIFormManager.Instance.OpenUIForm<MonsterInfoDlg>();
    }

    /// <summary>Closes the page of one that is gone or about to go, and says so.</summary>
    /// <param name="shown">What the player had tapped when the page opened.</param>
    public static bool CloseWhenGone(UIForm page, FieldObject? shown)
    {
        if (Ok(shown) && CurFieldObject == shown && !shown.reserveRemove) return false;
        PublicUIMethod.AddPopUpAlarmMsg(Text("ERROR_SAILING_TARGET_GONE"));
        page.Close();
        return true;
    }

    /// <summary>In a battle royal nobody has to do with those who are out, and they can only come back.</summary>
    void TapIsle()
    {
        if (PublicMethod.IsBattleRoyalServer() && _build.battleRoyalStatus == (int)eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_OUT)
        {
            if (_build.uid == User.Instance.UID) PublicUIMethod.BattleRoyalServerContinue(0);
            else PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_COMBINE_SERVER_BATTLE_IMPOSSIBLE_ACTION_02"));
        }
        else if (PublicMethod.IsValidBattleRoyalUser()) OpenMenu();
    }

    void OpenMenu()
    {
        if (occupancy == Occupancy.StoryIsle && FieldMenu.Of(this).Count == 0) return;   // the story has nothing to do there
        GameCameraController.Instance?.SetFieldFleetCommand(null);
        UIFormManager.Instance.GetUIForm<MainFieldSelectDlg>()?.OpenOver(this);
        VisibleCannonTowerGuide(true);
    }

    // ---- a ring that shows the player where it is

    /// <param name="manageTime">After so many seconds it goes by itself; 0 leaves it until it is taken away.</param>
    public void AttachGuideRingEffect(float manageTime = 0)
    {
        DettachGuideRingEffect();
        _ring = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_GuideRing, Node, manageTimeLife: manageTime > 0, time: manageTime,
            onReleaseCallback: _ => _ring = null);
        if (_ring == null) return;
        (_ring.Pos, _ring.LocalScale) = (Middle, new(0.35f * _build.size));
    }

    public void DettachGuideRingEffect()
    {
        if (Ok(_ring)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_Territory_GuideRing, _ring);
        _ring = null;
    }

    // ---- where a cannon tower aims

    public CannonTowerController? Guns => OrNull(_model)?.Get<CannonTowerController>();

    public void SetCannonTowerAngle(int angle)
    {
        _build.aim = angle;
        Guns?.Aim(angle);
    }

    /// <summary>Turns it by steps, once around.</summary>
    public void AddCannonTowerAngle(int addangle) => SetCannonTowerAngle((_build.aim + addangle + 360) % 360);

    public void VisibleCannonTowerGuide(bool value) => Guns?.SetVisible(value);
}
