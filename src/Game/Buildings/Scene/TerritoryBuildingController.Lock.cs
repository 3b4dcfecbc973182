using System.Collections;

namespace GaleHarbour;

// Locked buildings: the server is asked when the port meets the conditions; after the player's tap it is opened with a ceremony.
public sealed partial class TerritoryBuildingController
{
    /// <summary>Seconds that an answer may take.</summary>
    const float Patience = 5;

    double _askedUntil;
    bool _refused;

    /// <summary>The building is being opened; nothing else shows meanwhile.</summary>
    public bool isUnlockEffectPlaying { get; private set; }

    public bool IsBuildingLock() => BuildingData is { IsLocked: true };
    public bool CheckLockCondition() =>
        BuildingData is { } data && TableBuildingInfo.Instance.Get(data.kind) is { } first
        && Territory.Instance.IsBuildingConditionCheck(first);

    TerritoryBuildingUnlock? Lock =>
        BuildingData is { } data && Opening.Locked.Contains(data.kind) ? Model?.Find("Center")?.GetOrAdd<TerritoryBuildingUnlock>() : null;
    void UpdateBuildingLock() => Lock?.UpdateUnlockState(!IsBuildingLock(), true);

    /// <summary>Tells the server that the conditions are met; its answer lets the player open the building.</summary>
    public void CheckBuildingUnlockReady()
    {
        if (BuildingData?.status == TerritoryBuilding.Status.LOCK && CheckLockCondition()) AskToUnlock();
    }

    void AskToUnlock()
    {
        if (Clock.Now < _askedUntil) return;
        _askedUntil = Clock.Now + Patience;
        Territory.Instance.Send_GS_BUILDING_UNLOCK_REQ(BuildingData!.kind, BuildingData.posIndex);
    }

    public void ChangeLockState(TerritoryBuilding.Status state)
    {
        _askedUntil = 0;
        BuildingData?.status = state;
        // The tap came before the server knew of the conditions.
        if (isUnlockEffectPlaying && state == TerritoryBuilding.Status.UNLOCKREADY) AskToUnlock();
    }

    /// <returns>Whether the player was waiting for it.</returns>
    public bool RefuseUnlock()
    {
        (_askedUntil, _refused) = (0, true);
        return isUnlockEffectPlaying;
    }

    /// <summary>The player opens the building.</summary>
    public void Unlock()
    {
        if (IsBuildingLock() && !isUnlockEffectPlaying) Run(Open());
    }

    /// <summary>The server has opened the building; it also does so when the player has given up waiting.</summary>
    public void StartUnLockEffect()
    {
        if (!isUnlockEffectPlaying) Run(Open());
    }

    IEnumerator Open()
    {
        GiveScreen(false);
        try
        {
            if (IsBuildingLock())
            {
                _refused = false;
                AskToUnlock();
                for (var until = Clock.Now + Patience; IsBuildingLock() && !_refused && Clock.Now < until;) yield return null;
                if (IsBuildingLock()) yield break;
            }
            Focus(0.15f, onlymove: true);
            yield return Yielders.GetWaitForSeconds(0.6f);
            Lock?.UpdateUnlockState(true, false);
            AttachEffect(KIND_OBJ.FX_Territory_BuildUnlock);
            PublicSoundMethod.PlayCompleteBuild();
            if (BuildingData?.kind == KIND_BUILD_TRADING_DELEGATION) Territory.Instance.EnableMarketSound(true);
            yield return Yielders.GetWaitForSeconds(2);
            UpdateLevelFlag();
            UpdateVisibleSleepBuildingEffect();

            var introduction = UIFormManager.Instance.OpenUIForm<OpenBuildingDlg>();
            introduction?.SetBuildingKind(BuildingData!.kind, OpenBuildingDlg.OpenType.LockBuild);
            introduction?.StartOpenBuildingEvent();
            while (Ok(introduction) && !introduction.GetIsClick()) yield return null;
        }
        finally
        {
            GiveScreen(true);
        }
    }

    /// <summary>The player gets everything back however the ceremony ends, also when the port goes away meanwhile.</summary>
    void GiveScreen(bool toPlayer)
    {
        isUnlockEffectPlaying = !toPlayer;
        PublicUIMethod.BlockInputSecondary(!toPlayer);
        PublicUIMethod.MainUI(toPlayer);
        PublicUIMethod.Active_HeadUpIcon(toPlayer);
        if (GameCameraController.Instance is { } camera)
        {
            camera.LockBuildingOpen = !toPlayer;
            camera.ShowPlates(toPlayer);
        }
        Territory.PushBuildingUpdated(0);
    }
}
