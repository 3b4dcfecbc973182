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

    static InfinityGrid Open()
    {
        FormTests.Forms();
        Assets.Register("*UI/Prefabs/NumbersDlg*",
            _ => Templates.Build(TemplateLine.Parse("screen NumbersDlg\n  list Grid h=100", "screen"), "NumbersDlg"));
        Assets.Register("*UI/Prefabs/NumberRow*",
            _ => Templates.Build(TemplateLine.Parse("row NumberRow\n  Label_Number", "row"), "NumberRow"));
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
