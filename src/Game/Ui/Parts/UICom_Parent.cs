namespace GaleHarbour;

/// <summary>The base of reusable parts of forms, which find their own controls below their node.</summary>
public abstract class UICom_Parent : BoundPart
{
    protected override void Created()
    {
        BindControls();
        BindEvents();
    }

    public virtual void BindControls() { }
    public virtual void BindEvents() { }
}
