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

    static InfinityGrid Open()
    {
        FormTests.Forms();
        Assets.Register("*UI/Prefabs/NumbersDlg*", _ => Templates.Build(TemplateLine.Parse("screen NumbersDlg\n  list Grid h=100", "screen"), "NumbersDlg"));
        Assets.Register("*UI/Prefabs/NumberRow*", _ => Templates.Build(TemplateLine.Parse("row NumberRow\n  Label_Number", "row"), "NumberRow"));
        return UIFormManager.Instance.OpenUIForm<NumbersDlg>()!.Node.GetBelow<InfinityGrid>()!;
    }

    static string Shown(InfinityGrid grid) => string.Join(" ", grid.Rows.Select(r => int.Parse(r.GetText(NumberRow.Components.Label_Number))).Order().Take(3));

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
