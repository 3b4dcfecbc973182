namespace GaleHarbour;

/// <summary>A bar of the main screen. It makes room while the player moves the camera, unless he wants the bars to stay.</summary>
public abstract class MainBar : UIForm
{
    protected BarSlide Slide = null!;
    protected GameCameraController? Camera { get; private set; }

    protected static bool IsFixed => OptionManager.Instance.IsFixedUI();

    protected override void TurnedOn()
    {
        Camera = GameCameraController.Instance;
        if (Camera != null)
        {
            Camera._onDragStart += HideMenu;
            Camera._onMoveEnd += ShowMenu;
        }
        ShowMenu();
    }

    protected override void TurnedOff()
    {
        if (Camera != null)
        {
            Camera._onDragStart -= HideMenu;
            Camera._onMoveEnd -= ShowMenu;
        }
        Slide.Put(true);
    }

    public virtual void ShowMenu()
    {
        if (!IsFixed) Slide.Slide(true);
    }

    public virtual void HideMenu()
    {
        if (!IsFixed) Slide.Slide(false);
    }

    public virtual void HideMenu_imm()
    {
        if (!IsFixed) Slide.Put(false);
    }
}
