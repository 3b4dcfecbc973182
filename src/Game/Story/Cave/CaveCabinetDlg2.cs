using System.Collections;

namespace GaleHarbour;

/// <summary>The cabinet with its five bottles, and in each a chapter of the story.</summary>
[Form(StaysAfter = typeof(StoryStage))]
public sealed class CaveCabinetDlg2 : UIForm
{
    public enum Components
    {
        Button_Return, Button_Home, Bottles, Button_Chapter01, Button_Chapter02, Button_Chapter03, Button_Chapter04, Button_Chapter05,
        Label_Chapter01, Label_Chapter02, Label_Chapter03, Label_Chapter04, Label_Chapter05,
        Sprite_Lock01, Sprite_Lock02, Sprite_Lock03, Sprite_Lock04, Sprite_Lock05,
    }

    const int Chapters = 5;

    int _chapter;

    public override bool HidesBars => true;

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, Leave);
        BindButton(Components.Button_Home, () => CaveMainDlg2.BehindClouds(Close));
        for (var i = 1; i <= Chapters; i++)
        {
            var chapter = i;
            BindButton(Components.Button_Chapter01 + i - 1, () => Choose(chapter));
        }
    }

    public override void Open()
    {
        base.Open();
        for (var i = 0; i < Chapters; i++)
        {
            var open = StoryEpisode.Of(i + 1)[0].Gate != StoryOrder.Gate.Chapter;
            SetText(Components.Label_Chapter01 + i, open ? StoryEpisode.TitleOf(i + 1)
                : string.Format(Text("UI_STORYMODE_CHAPTER"), i + 1));
            SetActive(Components.Sprite_Lock01 + i, !open);
        }
        ShowBottles(false);
        Run(Arrive(StoryCave.Instance.Fly(StoryCave.WayIn)));
    }

    IEnumerator Arrive(float seconds)
    {
        MemoryLightDlg.Sink();   // whoever comes back from a story comes out of it
        yield return Wait.Sec(seconds);
        if (StoryTalks.News is > 0 and var told) StoryTalks.HearAfter(told, () => ShowBottles(true));
        else ShowBottles(true);
    }

    /// <summary>What can be tapped lies upon the bottles, also when the window changes.</summary>
    protected override void LateFrame()
    {
        if (!IsActive(Components.Bottles) || UiCamera.Main is not { } forms) return;
        for (var i = 0; i < Chapters; i++)
            if (GetGameObject(Components.Button_Chapter01 + i) is { } button)
            {
                button.Pos = forms.Camera.ViewToWorld(new(StoryCave.Instance.MiddleOf(i + 1), 1));
                button.LocalPos = button.LocalPos with { Z = 0 };
            }
    }

    void ShowBottles(bool show)
    {
        SetActive(Components.Bottles, show);
        SetActive(Components.Button_Return, show);
        SetActive(Components.Button_Home, show);
    }

    void Choose(int chapter)
    {
        _chapter = chapter;
        TellLesson(Components.Button_Chapter01 + chapter - 1);
        StoryCave.Sound("SFX_C_Story");
        ShowBottles(false);
        StoryCave.Instance.Fly($"BottleCam_{chapter:D2}");
        UIFormManager.Instance.GetUIForm<CaveChapterDlg2>()?.Show(chapter);
    }

    /// <summary>The player has put the bottle back.</summary>
    public void StepBack() => Run(Return(StoryCave.Instance.Fly($"BottleCam_{_chapter:D2}_Reverse")));

    IEnumerator Return(float seconds)
    {
        yield return Wait.Sec(seconds);
        ShowBottles(true);
    }

    /// <summary>Sails into the bottle, where the story goes on.</summary>
    public void SailIn() => Run(Into(StoryCave.Instance.Fly($"IntoBottle_{_chapter:D2}")));

    static IEnumerator Into(float seconds)
    {
        const float LightRises = 0.7f;
        yield return Wait.Sec(seconds - LightRises);
        MemoryLightDlg.Rise(() => GameMain.Instance.ChangeStage(typeof(StoryStage)));
    }

    void Leave()
    {
        UIFormManager.Instance.OpenUIForm<CaveMainDlg2>();
        Close();
    }

    public override bool GoesBack()
    {
        if (IsActive(Components.Button_Return)) Leave();
        return true;
    }
}
