using GaleHarbour.Art;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>Every form and row of the game, without a window.</summary>
public class AllFormsTests
{
    static IEnumerable<Type> All<T>() => typeof(UIForm).Assembly.GetTypes()
        .Where(t => !t.IsAbstract && !t.IsGenericType && typeof(T).IsAssignableFrom(t)).OrderBy(t => t.Name);

    static void Open(Type type)
    {
        if (typeof(UIForm).IsAssignableFrom(type))
            (UIFormManager.Instance.GetUIForm(type) ?? throw new InvalidOperationException("there is no node for it")).Open();
        else
        {
            var row = Templates.Make(type.Name)!.Clone(UIFormManager.Instance.Node);
            row.Add(type);
            row.On = true;
        }
    }

    [Fact]
    public void Every_form_and_row_comes_up_with_all_controls_that_it_asks_for()
    {
        var faults = new List<string>();
        foreach (var type in All<UIForm>().Concat(All<InfinityGridItem>()))
        {
            using var client = new TestClient();
            client.Expect("");   // they have nothing to show
            Makers.Register();
            Templates.Register();
            new Node("Framework").Add<GameFramework>();
            try
            {
                Open(type);
                client.Run(1);
            }
            catch (Exception e)
            {
                faults.Add($"{type.Name}: {e.Message} {e.StackTrace?.Split('\n').FirstOrDefault(line => line.Contains(" in "))?.Trim()}");
            }
            faults.AddRange(client.Logged.Where(line => line.StartsWith("The template of") || line.Contains(".ui, line")
                || line.Contains("has no template")).Select(line => $"{type.Name}: {line}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Every_template_holds_each_control_of_its_class_once()
    {
        var faults = new List<string>();
        foreach (var type in All<BoundPart>())
        {
            using var _ = new World().Enter();
            Makers.Register();
            if (Templates.Read(type.Name) is not { } template) continue;
            var found = template.Omitted.ToDictionary(name => name, _ => 1);
            Count(Templates.Build(template, type.Name));
            for (var at = type; at != typeof(BoundPart); at = at!.BaseType)
                if (at!.GetNestedType("Components") is { IsEnum: true } controls)
                    faults.AddRange(Enum.GetNames(controls).Where(name => found.GetValueOrDefault(name) != 1)
                        .Select(name => $"{type.Name}.ui has {found.GetValueOrDefault(name)} of {name}"));

            void Count(Node node)
            {
                found[node.Name] = found.GetValueOrDefault(node.Name) + 1;
                foreach (var kid in node.Kids) Count(kid);
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
