/*
 * Photographs each registered template by itself, without the game's data or framework. Forms
 * sorts the names and cuts them into sheets, and Show builds the root, the camera and one cloned
 * form for each picture.
 */
namespace GaleHarbour.Tests;

public class FormGallery
{
    /// <summary>The camera and root that forms hang on, and before them a form made from its template.</summary>
    static void Show(string name)
    {
        Makers.Register();
        Templates.Register();
        var root = new Node("UI Root");
        root.Add<UiRoot>();
        var camera = new Node("Camera", root) { LocalPos = new(0, 0, -640) }.Add<Camera>();
        camera.Ortho = true;
        camera.HalfHeight = 1;
        camera.Near = 0.01f;
        camera.Far = 10;
        camera.Clear = Color.Hex("2F6E8E");
        var form = Assets.Load<Node>("UI/Prefabs/" + name)!.Clone(root);
        form.LocalScale = new(1);
        form.On = true;
        // A cell that is no root of its own gets a panel, if it has none, and a width before it is
        // laid out.
        if (form.Get<Cell>() is { IsRoot: false } cell)
        {
            if (form.Get<Panel>() == null) form.Add<Panel>();
            cell.Width = 620;
            cell.Lay();
        }
    }

    const int OnASheet = 40;

    [Fact]
    public void Forms()
    {
        // Index counts from 0, so 85 names would give forms-01 and forms-02 with 40 each and
        // forms-03 with 5.
        foreach (var (sheet, names) in Templates.Names.Order().Chunk(OnASheet).Index())
            Studio.Save($"forms-{sheet + 1:D2}", [.. names.Select(name => Studio.Shoot(720, 1280, () => Show(name)))]);
    }
}
