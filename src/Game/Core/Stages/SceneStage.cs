using System.Collections;

namespace GaleHarbour;

/// <summary>A stage that nobody has built yet: it shows its part of the scene, tells the player so, and waits.</summary>
public abstract class SceneStage : CoState
{
    public override void OnStart()
    {
        SetCoUpdater(OnUpdate());
        GameMain.Instance.SetActiveMapRoot(GetType());
        if (GameMain.Instance.GetMapData(GetType()) is { } root) root.On = true;
    }

    public override void OnClear() { }

    public override IEnumerator OnUpdate()
    {
        Pending.Do(nameof(OnUpdate), stateName);
        PublicUIMethod.ShowAlarmERROR_NOT_DEVELOPMENT_CONTENTS();
        while (true) yield return null;
    }
}
