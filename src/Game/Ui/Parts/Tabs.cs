namespace GaleHarbour;

/// <summary>Buttons of which one is chosen; each stands for a value, and may have a page that is seen only then.</summary>
public sealed class Tabs<T>(BoundPart part, Action turned, (T Value, Enum Button, Enum? Page)[] all)
{
    /// <summary>The open tab. Whoever sets it only turns the page; <see cref="Choose"/> also does what follows.</summary>
    public T Chosen
    {
        get;
        set
        {
            field = value;
            foreach (var tab in all)
            {
                var on = Equals(tab.Value, value);
                part.FindControl<TabLook>(tab.Button)?.Lit?.On = on;
                if (tab.Page == null) continue;
                part.SetActive(tab.Page, on);
                part.FindControl<InfinityGrid>(tab.Page)?.View.Node.On = on;
            }
            part.Node.Get<Cell>()?.Lay();
        }
    } = all[0].Value;

    public void Choose(T value)
    {
        Chosen = value;
        turned();
    }
}
