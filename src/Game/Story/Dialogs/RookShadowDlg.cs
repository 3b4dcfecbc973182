namespace GaleHarbour;

/// <summary>Somebody whom the story has mended joins the player, and stays with his ship.</summary>
public sealed class RookShadowDlg : UIForm
{
    public enum Components { Label_Main_Title, PortraitOffset, Label_Lines, Button_GetReward, Label_GetReward }

    static readonly Dictionary<int, string> _texts = new() { [9000] = "ROOK", [9001] = "MORROWKELL", [9002] = "CORVANE",
        [9003] = "GRIMSALDSHADE" };

    /// <summary>There is something to say about him.</summary>
    public static bool Knows(int mateKind) => _texts.ContainsKey(mateKind);

    public override void BindUIEvents() => BindButton(Components.Button_GetReward, () =>
    {
        PublicSoundMethod.PlayUseItemSound();
        Close();
    });

    public void SetMateKind(int mateKind)
    {
        SetText(Components.Label_Main_Title, Text($"UI_STORYMODE_{_texts[mateKind]}_GET_TITLE"));
        SetText(Components.Label_Lines, Text($"UI_STORYMODE_{_texts[mateKind]}_GET_TEXT"));
        SetPortrait_ShipMate(Components.PortraitOffset, mateKind);
        DoScale(Components.PortraitOffset, new(0.6f), Vector3.One, 0.5f, Ease.OutBack, null);
        AudioManager.Instance.PlayUI(null, "SFX_E_FirstKill", AudioManager.ePlayType.FORCE);
    }
}
