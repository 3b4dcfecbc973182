namespace GaleHarbour;

/// <summary>The button over a forest that can be cleared.</summary>
public sealed class TerritoryForestHeadupDlg : HeadupDlg
{
    Node? _unlockNudgeEffect;

    public int forestID { get; private set; }
    public override eGameEvent[] updateEventIDs => [eGameEvent.ForestDataUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => SetControl();

    public static void ShowHeadupDlg(int forestID, Node forest)
    {
        if (forestID == 0
            || (GetHeadup(forest) as TerritoryForestHeadupDlg
                ?? UIFormManager.Instance.InstantiateUIForm3D<TerritoryForestHeadupDlg>("HeadupDlg", forest)) is not { } headup) return;
        headup.forestID = forestID;
        headup.SetControl();
    }

    public static TerritoryForestHeadupDlg? GetHeadupDlg(int forestID) =>
        HeadupDlgList.OfType<TerritoryForestHeadupDlg>().FirstOrDefault(headup => Ok(headup) && headup.forestID == forestID);
    public static void HideHeadupDlg(int forestID) => GetHeadupDlg(forestID)?.Hide();

    public override void SetControl()
    {
        base.SetControl();
        UpdateState();
        if (CanClear) Show();
        else Hide();
    }

    bool CanClear => Territory.Instance.GetForest(forestID) is { HasForest: true, CanUnlock: true };

    public override void UpdateState()
    {
        if (!Alive) return;
        InitControls();
        if (!CanClear)
        {
            ReleaseNudgeEffect();
            return;
        }
        foreach (var part in (ReadOnlySpan<Components>)[Components.Label_Icon, Components.Sprite_IconFree, Components.Sprite_IconGlow])
            SetActive(part, false);
        SetActive(Components.Icon, true);
        SetActive(Components.Sprite_Icon, true);
        SetSprite(Components.Button_Icon, "n3dbutton");
        SetSprite(Components.Sprite_Icon, "Pic_OpenResource");
        BindButton(Components.Button_Icon, OnClick_Unlock);
        AttachNudgeEffect();
    }

    void OnClick_Unlock()
    {
        PublicSoundMethod.Play_CommonN3DIcon();
        TerritoryController.Instance?.Send_GS_TERRITORY_FOREST_OPEN_REQ(forestID);
    }

    void AttachNudgeEffect()
    {
        if (Ok(_unlockNudgeEffect) || GetGameObject(Components.Button_Icon) is not { } button) return;
        _unlockNudgeEffect =
            FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Strengthen_Button, button.Find("DM_FX_Button") ?? button,
                manageTimeLife: false);
        _unlockNudgeEffect?.SetLayerDeep(Layers.C4);
    }

    void ReleaseNudgeEffect()
    {
        if (Ok(_unlockNudgeEffect)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_UI_Strengthen_Button, _unlockNudgeEffect);
        _unlockNudgeEffect = null;
    }

    public override void Close()
    {
        ReleaseNudgeEffect();
        base.Close();
    }
}
