using System.Collections;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class PresentationTests
{
    static bool IsShown<T>() where T : UIForm => UIFormManager.Instance.isShow<T>();
    static bool OthersAreDrawn => (UiCamera.Main!.Camera.Mask & Layers.Mask(Layers.Forms)) != 0;

    [Fact]
    public void What_comes_at_once_is_shown_one_after_the_other_with_nothing_between()
    {
        using var client = new TestClient();
        client.Expect("It cannot be shown");
        client.EnterPort("ann");
        client.Run(2);
        var queue = EventDirectionQueueManager.Instance;
        var item = TableItemInfo.Instance.Get(4019)!;
        queue.Add(new LordLevelUpDirection([new(1102, 2)]));
        queue.Add(new Failing());
        queue.Add(new EndlessBuffDirection("Calm seas", "Ships sail faster", "For ever", item));
        queue.Add(new LordLevelUpDirection([new(1102, 3)]));   // while the first still waits
        client.Until(IsShown<LordLevelUpDlg2>);
        client.Run(1);
        Assert.Equal("5", client.Text("Label_Item_Number"));
        Assert.False(IsShown<PermanentBuffDlg>());
        PublicUIMethod.SetMessageBox("Notice", "The server closes.", "OK");
        client.Tap("Button_Confirm");   // what the player must hear of stands above

        client.Tap("Button_GetReward");
        client.Until(() =>
        {
            Assert.False(OthersAreDrawn);
            return IsShown<PermanentBuffDlg>();
        });
        client.Run(1);
        var lasting = UIFormManager.Instance.FindUIForm<PermanentBuffDlg>()!;
        Assert.Equal(item.itemIcon, lasting.GetSprite(PermanentBuffDlg.Components.Sprite_Picture));
        client.Tap(lasting.GetGameObject(PermanentBuffDlg.Components.Sheet)!);
        client.Until(() => OthersAreDrawn);
        Assert.False(queue.IsRunningEvent());
    }

    [Fact]
    public void What_belongs_to_the_port_waits_there_and_holds_up_nothing_else()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        GameMain.Instance.ChangeStage(typeof(FieldStage));
        client.Until(() => FieldStage._InitComplete);
        EventDirectionQueueManager.Instance.Add(new CastleLevelUpDirection());
        PublicUIMethod.ShowGetItemPackageDlg([1102], [2], 0, GameDefine.eOPEN_PACKAGE_EFFECT_TYPE.NORMAL);
        client.Until(IsShown<GetItemPackageDlg>);
        client.Run(1);
        client.Tap(UIFormManager.Instance.FindUIForm<GetItemPackageDlg>()!.GetGameObject(GetItemPackageDlg.Components.Button_Confirm)!);
        client.Run(2);
        Assert.False(IsShown<FortressLevelUpDlg>());
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        client.Until(IsShown<FortressLevelUpDlg>);
    }

    [Fact]
    public void A_notice_that_comes_with_a_new_level_is_read_after_it()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        client.In(() => PopUpAlarmDlg.Tell("The walls are repaired."));
        client.Run(0.5f);
        client.In(() =>
        {
            PublicUIMethod.AddPopUpAlarmMsg("Troops have gone aboard.");
            EventDirectionQueueManager.Instance.Add(new LordLevelUpDirection([new(1102, 2)]));
        });
        client.Until(IsShown<LordLevelUpDlg2>);
        PublicUIMethod.AddPopUpAlarmMsg("A ship is back.");
        for (var i = 0; i < 4; i++)
        {
            client.Run(1);
            Assert.Null(Node.FindActive("Com_Alarm"));
        }
        client.Tap("Button_GetReward");
        UIFormManager.Instance.CloseAllNonStatic();   // as a button does that leads elsewhere
        foreach (var text in (string[])["The walls are repaired.", "Troops have gone aboard.", "A ship is back."])
            client.Until(() => Node.FindActive("Com_Alarm")?.GetBelow<Label>()?.ProcessedText == text);
    }

    [Fact]
    public void News_wait_until_people_of_the_story_have_talked_but_the_answer_to_a_tap_does_not()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        string? Notice() => Node.FindActive("Com_Alarm")?.GetBelow<Label>()?.ProcessedText;
        client.In(() =>
        {
            PublicUIMethod.AddPopUpAlarmMsg("Troops have gone aboard.");
            StoryDialogBoxDlg.Say([new(StoryPerson.Marsh, "STORYMODE_CH1_INTRO_01")]);
            PublicUIMethod.AddPopUpAlarmMsg("A ship is back.");
        });
        client.Run(3);
        Assert.Null(Notice());
        PublicUIMethod.SetPopUpAlarmMsg("The lamp is out.");
        client.Until(() => Notice() == "The lamp is out.", 1);
        client.Run(4);
        Assert.Null(Notice());
        client.Tap(StoryDialogBoxDlg.Components.Back_Collider.ToString());
        client.Until(() => Notice() == "Troops have gone aboard.");
        client.Until(() => Notice() == "A ship is back.");
    }

    [Fact]
    public void A_notice_leaves_the_title_of_a_window_to_be_read()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        Tell();
        client.In(() => UIFormManager.Instance.OpenUIForm<TargetServerDlg>());
        client.Run(1);
        var header = Widget.BoundsOf(Node.FindActive(nameof(TargetServerDlg))!.Find("Button_Exit")!.Parent!, Node.FindActive("UI Root"))!.Value;
        Assert.True(Tell() > header.Top);
        client.In(() => UIFormManager.Instance.CloseUIForm<TargetServerDlg>());
        client.Run(1);
        Assert.True(Tell() < header.Top);   // back in its place

        float Tell()
        {
            client.Until(() => Node.FindActive("Com_Alarm") == null);
            client.In(() => PublicUIMethod.AddPopUpAlarmMsg("A ship is back."));
            client.Until(() => Node.FindActive("Com_Alarm") != null);
            client.Run(1);
            return Widget.BoundsOf(Node.FindActive("Com_Alarm")!, Node.FindActive("UI Root"))!.Value.Y;
        }
    }

    /// <summary>Whatever goes wrong in one, the others follow.</summary>
    sealed class Failing : EventDirection
    {
        public override IEnumerator Play()
        {
            yield return null;
            throw new InvalidOperationException("It cannot be shown");
        }
    }
}
