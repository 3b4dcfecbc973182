using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class ListTests
{
    public sealed class Numbered(int number)
    {
        public int Number = number;
    }

    public sealed class NumberRow : Row<Numbered>
    {
        public enum Components { Label_Number }

        public override void BindControls() => BindControl<Components>();

        public int Tapped;

        protected override void BindEvents() => BindTap(() => Tapped = Record.Number);
        protected override void Show(Numbered record) => SetText(Components.Label_Number, record.Number.ToString());
    }

    public sealed class NumbersDlg : UIForm
    {
        public enum Components { Grid }

        public override void BindUIControls()
        {
            BindControl<Components>();
            BindList<NumberRow, Numbered>(Components.Grid);
        }
    }

    /// <summary>Its window holds as many rows as its number says.</summary>
    public sealed class WindowRow : Row<Numbered>
    {
        public enum Components { Group }

        public override void BindControls() => BindControl<Components>();
        protected override void Show(Numbered record) { }
        protected override void UpdateExtWindowItem() =>
            SetWindowItems<NumberRow, Numbered>(Components.Group, Enumerable.Range(1, Record.Number).Select(i => new Numbered(i)));
    }

    public sealed class WindowsDlg : UIForm
    {
        public enum Components { Grid }

        public override void BindUIControls()
        {
            BindControl<Components>();
            BindList<WindowRow, Numbered>(Components.Grid);
        }
    }

    [Fact]
    public void A_window_is_as_high_as_the_items_of_its_record()
    {
        using var _ = new World().Enter();
        Open();
        Assets.Register("*UI/Prefabs/WindowsDlg*",
            _ => Templates.Build(TemplateLine.Parse("screen WindowsDlg\n  list Grid h=100", "screen"), "WindowsDlg"));
        Assets.Register("*UI/Prefabs/WindowRow*",
            _ => Templates.Build(TemplateLine.Parse("item WindowRow h=100\n  ExtensionWindow0:col x=0 y=0 gap=0\n    Group:col gap=0 collapse", "item"), "WindowRow"));
        var grid = UIFormManager.Instance.OpenUIForm<WindowsDlg>()!.Node.GetBelow<InfinityGrid>()!;
        grid.SetData([new Numbered(3), new Numbered(2)]);
        float Height(int row)
        {
            var shown = grid.Rows.Single(shown => ((WindowRow)shown).Record == grid.DataList[row]);
            shown.SetExtensionWindow(true);
            Assert.Equal(((Numbered)grid.DataList[row]).Number, shown.Node.AllBelow<NumberRow>().Count);
            return shown.Node.Find("ExtensionWindow0")!.Get<Cell>()!.Size.Y;
        }
        var (three, two) = (Height(0), Height(1));
        Assert.Equal(three / 3, two / 2);

        bool[] Unfolded() =>
            [.. grid.DataList.Select(record => grid.Rows.Any(row => row.IsExtension && ((WindowRow)row).Record == record))];
        var before = Unfolded();
        Assert.Contains(true, before);
        grid.SetData([new Numbered(1), .. grid.DataList], toStart: false);   // news while the player reads
        Assert.Equal([false, .. before], Unfolded());
        grid.SetData([.. grid.DataList]);
        Assert.DoesNotContain(true, Unfolded());
    }

    [Fact]
    public void A_list_asks_for_more_when_its_end_comes_into_view_and_takes_nobodys_place_away()
    {
        using var _ = new World().Enter();
        var grid = Open();
        void Run() => Loop.Tick(1 / 30f);
        var asked = 0;
        void Show(int count) => grid.SetData(Enumerable.Range(0, count).Select(i => new Numbered(i)), toStart: asked == 0);
        grid.SetLimitOverCallback(null, () =>
        {
            asked++;
            if (grid.DataList.Count < 103) Show(grid.DataList.Count + 50);   // the last time it asks in vain
        });
        Show(3);
        for (var i = 0; i < 5; i++) Run();
        Assert.Equal((1, 53), (asked, grid.DataList.Count));

        for (var i = 0; i < 120; i++)
        {
            grid.View.Scroll(-1);
            Run();
        }
        Assert.Equal((3, 103), (asked, grid.DataList.Count));
        Assert.Contains(grid.Rows, row => row.GetText(NumberRow.Components.Label_Number) == "102");

        var before = Shown(grid);
        GameEventController.Instance.AttachUpdateListener(_ => grid.SetData([.. grid.DataList]), [eGameEvent.MailUpdated]);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.MailUpdated, 0);
        GameEventController.Instance.UpdateEvent();
        Assert.Equal(before, Shown(grid));

        grid.SpringTarget(0);
        Run();
        grid.SetData([.. grid.DataList.Take(30)]);   // another list: what still moved the old one has ended
        for (var i = 0; i < 20; i++) Run();
        Assert.Equal("0 1 2", Shown(grid));
    }

    [Fact]
    public void News_under_the_players_finger_takes_no_tap_away()
    {
        using var client = new TestClient();
        Art.Makers.Register();
        new Node("Framework").Add<GameFramework>();
        var grid = Open();
        var all = Enumerable.Range(0, 40).Select(i => new Numbered(i)).ToList();
        grid.SetData(all);
        client.Run(1);
        grid.JumpOnTarget(9);
        client.Run(1);
        var row = grid.Rows.Cast<NumberRow>().Single(row => row.Record.Number == 12);
        client.Tap(TestClient.Aim(row.Node).Pixel, () => grid.SetData([new Numbered(-1), .. all], toStart: false));
        Assert.Contains(grid.Rows, row => ((NumberRow)row).Tapped == 12);
    }

    static InfinityGrid Open()
    {
        FormTests.Forms();
        Assets.Register("*UI/Prefabs/NumbersDlg*",
            _ => Templates.Build(TemplateLine.Parse("screen NumbersDlg\n  list Grid h=100", "screen"), "NumbersDlg"));
        Assets.Register("*UI/Prefabs/NumberRow*",
            _ => Templates.Build(TemplateLine.Parse("item NumberRow\n  Label_Number", "row"), "NumberRow"));
        return UIFormManager.Instance.OpenUIForm<NumbersDlg>()!.Node.GetBelow<InfinityGrid>()!;
    }

    static string Shown(InfinityGrid grid) =>
        string.Join(" ", grid.Rows.Select(r => int.Parse(r.GetText(NumberRow.Components.Label_Number))).Order().Take(3));

    [Fact]
    public void A_long_list_has_only_the_rows_in_view_and_shows_any_place_at_once()
    {
        using var _ = new World().Enter();
        var grid = Open();
        grid.SetData(Enumerable.Range(0, 10_000).Select(i => new Numbered(i)));
        Assert.Equal("0 1 2", Shown(grid));
        var rows = grid.Rows.Count();
        Assert.InRange(rows, 5, 25);

        grid.JumpOnTarget(5_000);
        Assert.Contains("5000", Shown(grid));
        Assert.InRange(grid.Rows.Count(), 5, rows + 2);

        grid.JumpOnTarget(9_999);
        Assert.Contains(grid.Rows, r => r.GetText(NumberRow.Components.Label_Number) == "9999");

        grid.RemoveRange(3, 9_997);   // the view goes back to what is left
        Assert.Equal("0 1 2", Shown(grid));
        grid.InsertRange(1, [new Numbered(77)]);
        Assert.Equal(4, grid.Rows.Count());
        grid.Clear();
        Assert.Empty(grid.Rows);
    }
}
