using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class FormTests
{
    public sealed class TwoButtonsDlg : UIForm
    {
        public enum Components { Label_Title, Button_Close, Button_OK, Label_OK, Nowhere }

        public int Opened, Told;
        public override void BindUIControls() => BindControl<Components>();
        public override void BindUIEvents() => BindButton(Components.Button_OK, () => Told++);
        public override void OpenInitialize() => Opened++;
    }

    public sealed class AloneDlg : UIForm
    {
        public override void Init() => ignoreOtherDlg = true;
    }

    /// <summary>Its class says nothing about the way out: the template does.</summary>
    public sealed class WritingDlg : UIForm
    {
        public enum Components { Button_Leave, Input_Text, Back_Collider }
    }

    public sealed class RoomDlg : UIForm
    {
        public enum Components { Label_Text, Button_First, Button_Second }
    }

    internal static UIFormManager Forms()
    {
        Assets.Register("*UI/Prefabs/RoomDlg*", path => Templates.Build(TemplateLine.Parse(
            "popup RoomDlg w=400 collapse\n  Label_Text \"Short\" multi\n  Button_First \"\"\n  Button_Second \"\"", "room"), "RoomDlg"));
        Assets.Register("*UI/Prefabs/WritingDlg*", path => Templates.Build(TemplateLine.Parse(
            "popup WritingDlg\n  header close=Button_Leave\n  Input_Text \"\"", "writing"), "WritingDlg"));
        Assets.Register("*UI/Prefabs/TwoButtonsDlg*",
            path => Templates.Build(TemplateLine.Parse(TemplateDraft.Text("TwoButtonsDlg",
                Enum.GetNames<TwoButtonsDlg.Components>().Where(n => n != "Nowhere")), "draft"), "TwoButtonsDlg"));
        Assets.Register("*UI/Prefabs/AloneDlg*", path => Templates.Build(TemplateLine.Parse("plate AloneDlg", "plate"), "AloneDlg"));
        return UIFormManager.Instance;
    }

    static void Run(float seconds)
    {
        for (; seconds > 0; seconds -= 1 / 30f) Loop.Tick(1 / 30f);
    }

    [Fact]
    public void A_form_opens_above_the_others_and_is_made_anew_after_closing()
    {
        using var _ = new World().Enter();
        var forms = Forms();
        var form = forms.OpenUIForm<TwoButtonsDlg>()!;
        Assert.Equal(105, form.GetPanelDepth());
        Assert.True(forms.isShow<TwoButtonsDlg>());
        Assert.Same(form, forms.OpenUIForm<TwoButtonsDlg>());
        Run(0.5f);

        form.GetBindButton(TwoButtonsDlg.Components.Button_OK)!(form.Node);
        Assert.Equal((1, 1), (form.Opened, form.Told));
        Assert.Equal("OK", form.GetText(TwoButtonsDlg.Components.Label_OK).ToUpperInvariant());
        form.SetText(TwoButtonsDlg.Components.Nowhere, "no harm");

        var closed = false;
        form._closeFunc = () => closed = true;
        form.Close();
        Assert.False(closed);   // its tween runs first
        Run(0.5f);
        Assert.True(closed);
        Assert.Null(forms.FindUIForm<TwoButtonsDlg>());
        Assert.Equal(105, forms.OpenUIForm<TwoButtonsDlg>()!.GetPanelDepth());
    }

    [Fact]
    public void What_goes_leaves_no_hole_and_a_longer_text_pushes_down_what_stands_below()
    {
        using var _ = new World().Enter();
        var form = Forms().OpenUIForm<RoomDlg>()!;
        var text = form.GetControl<Label>(RoomDlg.Components.Label_Text);
        Run(0.5f);
        var before = Below();

        form.SetActive(RoomDlg.Components.Button_First, false);
        Loop.Tick(1 / 30f);
        Assert.Equal(before - Theme.ButtonHeight - Theme.Gap, Below(), 0.5f);

        form.SetText(RoomDlg.Components.Label_Text, string.Join(' ', Enumerable.Repeat("word", 30)));
        Loop.Tick(1 / 30f);
        Assert.Equal(text.FontSize, text.FinalFontSize);
        Assert.InRange(Below(), text.PrintedSize.Y, before + text.PrintedSize.Y);

        // From the text's head to the last button's.
        float Below() => text.Node.LocalPos.Y + text.Height / 2
            - form.GetGameObject(RoomDlg.Components.Button_Second)!.LocalPos.Y - Theme.ButtonHeight / 2;
    }

    [Fact]
    public void The_cross_and_a_tap_beside_close_a_popup_unless_something_typed_would_be_lost()
    {
        using var _ = new World().Enter();
        var forms = Forms();
        var form = forms.OpenUIForm<WritingDlg>()!;
        var input = form.GetControl<TextInput>(WritingDlg.Components.Input_Text);
        input.Value = "put there by the form";
        input.Insert("!");
        Tap(WritingDlg.Components.Back_Collider);
        Assert.True(forms.isShow<WritingDlg>());
        Tap(WritingDlg.Components.Button_Leave);
        Assert.False(forms.isShow<WritingDlg>());

        form = forms.OpenUIForm<WritingDlg>()!;
        form.GetControl<TextInput>(WritingDlg.Components.Input_Text).Value = "put there by the form";
        Tap(WritingDlg.Components.Back_Collider);
        Assert.False(forms.isShow<WritingDlg>());

        void Tap(Enum control)
        {
            form.GetBindButton(control)!(form.Node);
            Run(0.5f);
        }
    }

    [Fact]
    public void A_form_that_is_wanted_again_while_it_closes_stays_open()
    {
        using var _ = new World().Enter();
        Templates.Register();
        var forms = Forms();
        var told = 0;
        MessageBoxDlg.OpenMessageBox("", "Sail on?", "Yes", () => MessageBoxDlg.OpenMessageBox("", "For gold?", "Yes", () => told++));
        Run(0.5f);
        void Yes()
        {
            var box = forms.FindUIForm<MessageBoxDlg>()!;
            box.GetBindButton(MessageBoxDlg.Components.Button_Yes)!(box.Node);
        }

        Yes();
        forms.OpenUIForm<TwoButtonsDlg>()!.Close();
        Run(0.03f);
        forms.OpenUIForm<TwoButtonsDlg>();
        Run(0.5f);
        Assert.True(forms.isShow<TwoButtonsDlg>());
        Assert.True(forms.isShow<MessageBoxDlg>());
        Yes();
        Run(0.5f);
        Assert.Equal((1, false), (told, forms.isShow<MessageBoxDlg>()));
    }

    [Fact]
    public void A_form_that_stands_alone_keeps_others_from_opening()
    {
        using var _ = new World().Enter();
        var forms = Forms();
        var alone = forms.OpenUIForm<AloneDlg>()!;
        forms.OpenUIForm<TwoButtonsDlg>();
        Assert.False(forms.isShow<TwoButtonsDlg>());
        alone.Close();
        forms.OpenUIForm<TwoButtonsDlg>();
        Assert.True(forms.isShow<TwoButtonsDlg>());
    }

    [Fact]
    public void Forms_closed_for_another_one_come_back_after_it()
    {
        using var _ = new World().Enter();
        var forms = Forms();
        var first = forms.OpenUIForm<TwoButtonsDlg>()!;
        Run(0.5f);
        var second = forms.GetUIForm<AloneDlg>()!;
        second.Open([first]);
        Run(0.5f);
        Assert.False(forms.isShow<TwoButtonsDlg>());
        second.Close();
        Assert.True(forms.isShow<TwoButtonsDlg>());

        // The game itself clears the screen: nothing comes back, and when it begins anew nothing else follows
        first = forms.FindUIForm<TwoButtonsDlg>()!;
        forms.GetUIForm<AloneDlg>()!.Open([first]);
        Run(0.5f);
        forms.CloseShowingDlg();
        Assert.False(forms.isShow<TwoButtonsDlg>());
        var told = false;
        forms.OpenUIForm<TwoButtonsDlg>()!._closeFunc = () => told = true;
        forms.AllClear();
        Assert.False(told || forms.isShow<TwoButtonsDlg>());
    }

    [Fact]
    public void A_second_message_stands_before_the_first_and_each_answer_reaches_its_own_call()
    {
        using var _ = new World().Enter();
        Templates.Register();
        var said = "";
        var first = PublicUIMethod.SetMessageBox("Storm", "Sail on?", "Aye", () => said += "aye ", "Nay", () => said += "nay ")!;
        var second = PublicUIMethod.SetMessageBox("Reef", "Mind the reef")!;
        Assert.NotSame(first, second);
        Assert.True(second.GetPanelDepth() > first.GetPanelDepth());
        Assert.Equal(("Sail on?", "Mind the reef"),
            (first.GetText(MessageBoxDlg.Components.Label_Contents), second.GetText(MessageBoxDlg.Components.Label_Contents)));
        Assert.False(second.GetGameObject("Button_No")!.OnInScene);

        second.GetBindButton(MessageBoxDlg.Components.Button_Confirm)!(second.Node);
        first.GetBindButton(MessageBoxDlg.Components.Button_No)!(first.Node);
        Run(0.5f);
        Assert.Equal("nay ", said);
        Assert.False(UIFormManager.Instance.isShow<MessageBoxDlg>());
    }

    [Fact]
    public void Important_messages_wait_for_each_other_and_come_back_until_answered()
    {
        using var _ = new World().Enter();
        Templates.Register();
        var said = "";
        string Shown() =>
            UIFormManager.Instance.FindUIForm<ImportantMessageBoxDlg>()!.GetText(ImportantMessageBoxDlg.Components.Label_Message);
        void Tap(ImportantMessageBoxDlg.Components button)
        {
            var box = UIFormManager.Instance.FindUIForm<ImportantMessageBoxDlg>()!;
            box.GetBindButton(button)!(box.Node);
            Run(0.5f);
        }
        foreach (var text in (string[])["Storm", "Reef"])
            ImportantMessageBoxDlg.Show(new ImportantMessageBoxDlg.Builder().SetText("", text).SetShowQuitPopup(true)
                .SetButtonCB(answer => said += $"{text} {answer} ").Build());
        Run(0.5f);

        Tap(ImportantMessageBoxDlg.Components.Back_Collider);
        Assert.NotEqual("Storm", Shown());   // it asks whether to quit
        Tap(ImportantMessageBoxDlg.Components.Button_No);
        Assert.Equal("Storm", Shown());
        Tap(ImportantMessageBoxDlg.Components.Button_Yes);
        Assert.Equal("Reef", Shown());
        Tap(ImportantMessageBoxDlg.Components.Button_Yes);
        Assert.Equal("Storm eCloseButton Storm ePositiveButton Reef ePositiveButton ", said);
        Assert.False(UIFormManager.Instance.isShow<ImportantMessageBoxDlg>());
    }

    [Theory]
    [InlineData("popup A\n   Label_X", "A.ui, line 2")]
    [InlineData("popup A\n  Label_X wobbly", "A.ui, line 2")]
    [InlineData("popup A\nplate B", "A.ui")]
    public void A_faulty_template_names_file_and_line(string text, string place) =>
        Assert.StartsWith(place, Assert.Throws<FormatException>(() => TemplateLine.Parse(text, "A.ui")).Message);
}
