using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class LessonTests
{
    [Fact]
    public void Each_lesson_has_its_words_and_points_at_buttons_that_answer()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        List<string> faults = [];
        foreach (var (kind, lesson) in TutorialContent.All)
            foreach (var step in lesson.Steps())
                faults.AddRange(Faults(step).Select(fault => $"{kind}: {fault}"));
        Assert.Empty(faults);
    }

    static IEnumerable<string> Faults(TutorialStep step)
    {
        var keys = step switch
        {
            TutorialStep_TansyTalk talk => talk.Lines.Select(line => line.Key),
            TutorialStep_NpcsTalk talk => talk.Lines.Select(line => line.TextKey),
            _ => [],
        };
        foreach (var key in keys)
            if (NTextManager.Instance.GetText(key) is var text && (text == "" || text == key)) yield return $"nobody has written {key}";
        var (part, button) = step switch
        {
            TutorialStep_DlgClick click => (click.Dialog, click.Button),
            TutorialStep_PartClick click => (click.Part, click.Button),
            _ => (null, ""),
        };
        if (part == null) yield break;
        var isForm = part.IsSubclassOf(typeof(UIForm));
        var shown = isForm ? UIFormManager.Instance.GetUIForm(part)?.Node : Assets.Load<Node>("UI/Prefabs/" + part.Name);
        var target = button == "" ? shown : shown?.Find(button);
        if (target == null) yield return $"{part.Name} has no {button}";
        else if (target.Get<Collider>() == null) yield return $"{part.Name}/{button} cannot be tapped";
        else if (isForm && target.Get<TextInput>() == null && target.Get<Listener>()?.Click == null)
            yield return $"{part.Name}/{button} does not answer";
    }

    [Fact]
    public void Whoever_taps_what_is_pointed_at_comes_to_the_end_of_each_lesson()
    {
        using var client = new TestClient();
        client.Server.Settle = player =>
        {
            GrownPort.Settle(client.Server.State, player);
            player.Buildings.Find(building => building.Kind == GameDefine.KIND_BUILD_CASTLE)!.Level = 8;   // quests open more
        };
        client.EnterPort("ann");
        client.Run(1);
        foreach (var kind in (int[])[14, 24, 31, 33, 29, 30, 34, 35, 36, 20, 26, 66, 69]) Play(client, kind);
    }

    static void Play(TestClient client, int kind)
    {
        var lessons = TutorialManager.Instance;
        FollowAll(client);   // those that begin by themselves
        lessons.AddTutorialForce(kind);
        var guide = lessons.Get(kind);
        Assert.True(guide != null, $"Lesson {kind} has nothing to teach");
        client.Until(() => guide.Start() == TutorialGuide.StartResult.START, 300);   // the fleet may have to come home first
        FollowAll(client);
        while (UIFormManager.Instance.IsWorking())
        {
            UIFormManager.Instance.onEscape();
            client.Run(0.5f);
        }
    }

    /// <summary>Taps whatever the player is shown, until nobody wants to teach him anything.</summary>
    static void FollowAll(TestClient client)
    {
        for (var (taps, idle) = (0, 0f); idle < 2; idle += 0.5f)
        {
            client.Run(0.5f);
            if (TutorialManager.Instance is not { CurrentGuide: { IsRunning: true } guide }) continue;
            idle = 0;
            for (var left = 60f; guide.IsRunning && PointedAt == null && left > 0; left -= 0.5f) client.Run(0.5f);
            if (!guide.IsRunning) continue;
            Assert.True(PointedAt != null, $"Lesson {guide.Kind} does not show where to go on: {guide.GetCurrentStep()}");
            var target = PointedAt!;
            Assert.True(taps++ < 60, $"Lesson {guide.Kind} has no end");
            if (UiCamera.Of(target.Layer) != null) client.Tap(target);
            else client.Tap(target.Get<Collider>()!.Bounds.Center);
        }
        Assert.DoesNotContain(client.Logged, line => line.Contains("breaks off"));
    }

    /// <summary>What the player sees that he is to touch.</summary>
    static Node? PointedAt =>
        UIFormManager.Instance.FindUIForm<Guide_BoxDlg>() is { Visible: true, Closing: false } talk ? talk.Node.Find("Back_Collider")
        : UIFormManager.Instance.FindUIForm<SpotGuideDlg>() is { Visible: true, Closing: false } sheet ? sheet.Target
        : UIFormManager.Instance.FindUIForm<GuideArrowDlg>() is { Visible: true, Closing: false } arrow ? arrow.Target : null;

    [Fact]
    public void A_lesson_can_be_left_alone_and_one_that_breaks_off_is_not_done()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        FollowAll(client);
        var lessons = TutorialManager.Instance;
        lessons.OnNewTutorial(24);
        lessons.Get(24)!.Start();
        client.Tap("Button_Known");
        client.Run(1);
        Assert.True(lessons.HasClearTutorial(24));
        Assert.Null(PointedAt);
        client.Tap("Button_UserPortrait");   // the screen is the player's again
        client.Until(() => UIFormManager.Instance.isShow<LordInfoDlg>());
        UIFormManager.Instance.CloseUIForm<LordInfoDlg>();
        client.Run(1);

        lessons.OnNewTutorial(28);
        var guide = lessons.Get(28)!;
        Assert.Equal(TutorialGuide.StartResult.CANCEL, guide.Start());   // no ship is worn
        lessons.Add(998, new TutorialGuide(998).AddStep(new TutorialStep_DlgClick(typeof(ShipRepairDlg), "Button_Repair")));
        client.Until(() => lessons.IsRunningGuide());
        client.Until(() => !lessons.IsRunningGuide());
        Assert.False(lessons.HasClearTutorial(998));
        Assert.Null(PointedAt);
        Assert.False(UIFormManager.Instance.FindUIForm<SpotGuideDlg>() is { Visible: true, Closing: false });
    }
}
