namespace GaleHarbour;

/// <summary>The mouth of Ilvesa's cave: from here one sees the lamp inside, and can still turn back.</summary>
[Form(StaysAfter = typeof(StoryStage))]
public sealed class CaveMainDlg2 : UIForm
{
    public enum Components { Label_Title, Label_About, Button_Return, Button_Sell, Label_Sell }

    /// <summary>How long clouds take to close over the screen.</summary>
    const float Clouds = 0.7f;
    /// <summary>The share of a wide window that words and button take below the bottles; in a high one there is room enough.</summary>
    const float Covered = 0.19f;

    public override bool HidesBars => true;

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Sell, Enter);
        BindButton(Components.Button_Return, Leave);
    }

    /// <summary>Goes there from the port.</summary>
    public static void Visit() => BehindClouds(() => UIFormManager.Instance.OpenUIForm<CaveMainDlg2>());

    /// <summary>Changes the scene while nobody sees it.</summary>
    public static void BehindClouds(Action change)
    {
        UIFormManager.Instance.OpenUIForm<CloudDlg>();
        Tween.After(Clouds, change, GameMain.Instance);
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Title, Text("QUEST_SUBJECT_ILVESACAVE"));
        SetText(Components.Label_Sell, Text("UI_ILVESACAVE_ENTER"));
        StoryCave.Instance.StandBefore(StoryCave.WayIn);
        StoryCave.Instance.MakeRoom(Display.Width > Display.Height ? Covered : 0, 0);
        MemoryLightDlg.Sink();
        if (UIFormManager.Instance.FindUIForm<CloudDlg>() is not { Visible: true } clouds) return;
        SetPanelDepth(clouds.GetPanelDepth() - 1);
        Call(Greet, 2 * Clouds);
    }

    /// <summary>Somebody is down there.</summary>
    void Greet() => StoryTalks.HearBefore(StoryTalks.Next, StoryTalks.Place.Cave, () => { });

    void Enter()
    {
        TellLesson(Components.Button_Sell);
        StoryCave.Sound("SFX_C_Story");
        StoryCave.Instance.MakeRoom(0, 1);
        UIFormManager.Instance.OpenUIForm<CaveCabinetDlg2>();
        Close();
    }

    void Leave()
    {
        TellLesson(Components.Button_Return);
        BehindClouds(Close);
    }

    public override bool GoesBack()
    {
        Leave();
        return true;
    }
}
