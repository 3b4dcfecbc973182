namespace GaleHarbour;

/// <summary>A row of a <see cref="DynamicGrid"/>; it is as high as its content asks.</summary>
public abstract class DynamicGridItem : BoundPart
{
    /// <summary>The record that it shows.</summary>
    public int Index { get; internal set; }

    protected override void Created()
    {
        BindUIControls();
        BindUIEvents();
    }

    public virtual void BindUIControls() { }
    public virtual void BindUIEvents() { }

    /// <summary>How high it is, asked after it was filled.</summary>
    public virtual float GetItemSize(float width) => Node.Get<Cell>()?.HeightFor(width) ?? 0;
}
