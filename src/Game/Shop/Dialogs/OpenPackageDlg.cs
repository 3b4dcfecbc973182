using System.Collections;
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>A box shakes and springs open; then what was in it is shown.</summary>
public sealed class OpenPackageDlg : UIForm
{
    public enum Components { Anchor_Center, Sprite_Glow, Sprite_Open, Sprite_Close }

    const int Tier = 1000;
    const float Shakes = 1.2f, ShakesForMuch = 2.2f;

    public override void Init() => (ignoreOpenCheck, ignoreDeviceEsc) = (true, true);

    public void Open(NrItemDataInfo box, eOPEN_PACKAGE_EFFECT_TYPE effect, int price)
    {
        AudioManager.Instance.SetBGM_AMB_Volum_Zero();
        var (closed, open) = price > 0 ? ($"PackageBox{price / Tier}_Close", $"PackageBox{price / Tier}_Open")
            : (box.itemIcon, OpenIcon(box.itemIcon));
        SetSprite(Components.Sprite_Close, box.atlasName, closed);
        SetSprite(Components.Sprite_Open, box.atlasName, open);
        Run(Play(effect == eOPEN_PACKAGE_EFFECT_TYPE.JACKPOT ? ShakesForMuch : Shakes));
    }

    /// <summary>The mark that tells one kind of box from another stays on it.</summary>
    static string OpenIcon(string icon) => icon.Split('+') is [var box, var mark] ? $"{box}_open+{mark}" : icon + "_open";

    public override void CloseProcess() => GameMain.Instance.Run(AudioManager.Instance.Increasing_Volum_BGM_AMB(0.2f));

    IEnumerator Play(float seconds)
    {
        GetGameObject(Components.Sprite_Glow)?.LocalScale = new(3);   // larger it would be a square
        SetActive(Components.Sprite_Open, true);
        GetGameObject(Components.Sprite_Open)?.LocalScale = new(0.001f);   // unseen, so that its picture is there when it is wanted
        SetActive(Components.Sprite_Close, true);
        AudioManager.Instance.PlayUI(null, "SFX_E_PackageOpen", AudioManager.ePlayType.OVERLAP);
        var shaken = GetGameObject(Components.Sprite_Close)!;
        Tween.Float(0, seconds, seconds,
            at => shaken.LocalRot = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 0.16f * at / seconds * MathF.Sin(at * 34)), shaken);
        yield return Yielders.GetWaitForSeconds(seconds);

        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_OpenPackage, GetGameObject(Components.Anchor_Center));
        SetActive(Components.Sprite_Close, false);
        DoScale(Components.Sprite_Open, new(0.7f), new(1.2f), 0.25f, Ease.OutBack, null);
        yield return Yielders.GetWaitForSeconds(0.8f);
        Close();
    }
}
