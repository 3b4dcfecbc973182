using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>Parts that many dialogs are made of.</summary>
public class PartTests
{
    public sealed class Line : DynamicGridItem
    {
        public enum Components { Label_Text }
        public override void BindUIControls() => BindControl<Components>();
    }

    public sealed class TalkDlg : UIForm;

    [Fact]
    public void Rows_of_all_heights_follow_each_other_without_gaps_wherever_the_list_stands_and_grows()
    {
        using var _ = new World().Enter();
        FormTests.Forms();
        Assets.Register("*UI/Prefabs/TalkDlg*",
            _ => Templates.Build(TemplateLine.Parse("screen TalkDlg\n  list Grid row=Line varied", "screen"), "TalkDlg"));
        Assets.Register("*UI/Prefabs/Line*",
            _ => Templates.Build(TemplateLine.Parse("item Line varied\n  Label_Text multi grow=1", "row"), "Line"));
        var grid = UIFormManager.Instance.OpenUIForm<TalkDlg>()!.Node.GetBelow<DynamicGrid>()!;
        var said = Enumerable.Range(0, 300).Select(i => string.Join(' ', Enumerable.Repeat($"word{i}", 1 + i * 7 % 40))).ToList();
        grid.Init<Line>(() => said.Count, (index, row) => row.SetText(Line.Components.Label_Text, said[index]));

        grid.MoveToEnd();
        Check(299);
        Assert.True(grid.IsEnd);
        for (var i = 0; i < 40; i++) grid.View.MoveRelative(new(0, -90, 0));
        Check();
        Assert.False(grid.IsEnd);

        // Older words come in above; what is read stays where it is.
        var (row, place) = (grid.Rows.ElementAt(2), grid.Rows.ElementAt(2).Node.Pos);
        var text = row.GetText(Line.Components.Label_Text);
        said.InsertRange(0, Enumerable.Range(0, 20).Select(i => "older " + i));
        grid.DelayIndex(20);
        Assert.Equal((text, place), (row.GetText(Line.Components.Label_Text), row.Node.Pos));
        grid.MoveTo(0);
        Check(0);

        void Check(int? shows = null)
        {
            var rows = grid.Rows.ToList();
            Assert.InRange(rows.Count, 2, 60);
            if (shows is { } index) Assert.Contains(rows, r => r.Index == index);
            for (var i = 0; i < rows.Count; i++)
            {
                Assert.Equal(said[rows[i].Index], rows[i].GetText(Line.Components.Label_Text));
                if (i == 0) continue;
                Assert.Equal(rows[i - 1].Index + 1, rows[i].Index);
                var gap = rows[i - 1].Node.LocalPos.Y - Half(rows[i - 1]) - (rows[i].Node.LocalPos.Y + Half(rows[i]));
                Assert.Equal(grid.Gap, gap, 0.01);
            }
        }

        float Half(DynamicGridItem row) => row.Node.Get<Cell>()!.Size.Y / 2;
    }

    [Theory]
    [InlineData(2500, 10000, 1000, 2, 0.5f)]
    [InlineData(2000, 10000, 1000, 1, 1)]
    [InlineData(1, 10000, 1000, 0, 0.001f)]
    [InlineData(400, 800, 1000, 0, 0.5f)]
    [InlineData(0, 10000, 1000, 0, 0)]
    public void Layered_strength(long hp, long max, long layer, int behind, float fill)
    {
        var parts = UIHPBar.Parts(hp, max, layer);
        Assert.Equal(behind, parts.Behind);
        Assert.Equal(fill, parts.Fill, 0.0001f);
    }

    [Fact]
    public void A_text_is_written_out_with_its_tags_whole_and_ends_at_a_tap()
    {
        using var _ = new World().Enter();
        Clock.StepFrom(new(2026, 1, 1));
        var label = new Node("Story");
        var writer = label.Add<CustomTypewriterEffect>();
        var ends = 0;
        writer.onFinished = () => ends++;
        const string text = "Hi. [FF8800]There[-] she blows!";
        writer.Write(text);
        for (var i = 0; i < 400 && writer.isActive; i++)
        {
            Loop.Tick(1 / 60f);
            var shown = label.Get<Label>()!.Text;
            Assert.Equal(Markup.Strip(text), Markup.Strip(shown));
            Assert.DoesNotContain("[FF88[", shown);
        }
        Assert.Equal((1, text), (ends, label.Get<Label>()!.Text));

        writer.Write(text);
        Loop.Tick(1 / 60f);
        writer.SkipTextDirection();
        Assert.Equal((2, text, false), (ends, label.Get<Label>()!.Text, writer.isActive));
    }

    [Fact]
    public void A_notice_stays_away_for_its_days_and_for_that_player_alone()
    {
        using var _ = new World().Enter();
        Clock.StepFrom(new(2026, 1, 1, 12, 0, 0));
        User.Instance.UserSN = 7;
        var marks = new TodayTimeChecker("ImageNotice", 1);
        marks.AddTodayTime(31);
        marks.Save();
        Clock.Advance(23 * 3600);
        Assert.True(new TodayTimeChecker("ImageNotice", 1).Contains(31));
        User.Instance.UserSN = 8;
        Assert.False(new TodayTimeChecker("ImageNotice", 1).Contains(31));
        User.Instance.UserSN = 7;
        Clock.Advance(2 * 3600);
        Assert.False(new TodayTimeChecker("ImageNotice", 1).Contains(31));
        Prefs.Set("ImageNotice_7", "{ damaged");
        Assert.False(new TodayTimeChecker("ImageNotice", 1).Contains(31));
    }
}
