/*
 * Draws rows of research or skills as nodes and connecting lines on the ground object of a form.
 * Grow clears the old tree before it plants a new one, and Show refreshes just the nodes that Grow
 * has put into _nodes.
 */
namespace GaleHarbour;

/// <summary>Researches or skills of the alliance, as they grow from each other.</summary>
public sealed class GuildTree(UIForm form, Enum view, Enum ground)
{
    readonly List<GuildResearchNode> _nodes = [];

    public void Grow(IEnumerable<GuildSkillUIRow> kinds)
    {
        Clear();
        if (form.GetGameObject(ground) is not { } soil) return;
        var rows = kinds.ToList();
        // Positions count from 0, so a highest _positionY of 4 needs 5 rows. kinds must hold at
        // least one row, as Max needs something to compare.
        TreeGround.Prepare(soil, rows.Max(row => row._positionY) + 1);
        foreach (var row in rows)
        {
            if (TreeGround.Plant<GuildResearchNode>(soil, row._positionX, row._positionY) is not { } node) return;
            node.Research = row;
            foreach (var branch in row._branchList) node.Lines.Add(TreeGround.Line(soil, row._positionX, row._positionY, branch));
            _nodes.Add(node);
            node.Node.On = true;
        }
        form.Node.Get<Cell>()?.Lay();
        form.GetControl<ScrollView>(view).ResetPosition();
    }

    public void Show()
    {
        foreach (var node in _nodes) node.Show();
    }

    public void Clear()
    {
        foreach (var node in _nodes) node.Remove();
        _nodes.Clear();
    }
}
