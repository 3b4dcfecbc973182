namespace GaleHarbour;

/// <summary>What lies in store, kind by kind; what nobody needs is given away here.</summary>
public abstract class StockDetailDlg : UIForm
{
    /// <summary>What all these dialogs have; their own controls count on from <see cref="Own"/>.</summary>
    public enum Components
    {
        Sprite_Tier, Sprite_Level, Label_Name, Button_Left, Button_Right, Button_Ext, Button_Sprite_Plus, Button_Sprite_Minus,
        Slider_UseNum, Input_UseNum, Button_X, Count,
    }

    protected const int Own = 20;

    CountChooser _count = null!;

    protected int Index { get; set; }
    protected abstract int Kinds { get; }

    /// <summary>Shows the kind at <see cref="Index"/> and tells how much of it there is.</summary>
    protected abstract long ShowKind();
    protected abstract void GiveAway(int count);

    public override void BindUIControls()
    {
        _count = new(this, Components.Slider_UseNum, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus,
            Components.Input_UseNum, UpdateButton);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Left, () => Step(-1));
        BindButton(Components.Button_Right, () => Step(1));
        BindButton(Components.Button_Ext, () =>
        {
            if (_count.Count < 1 || Kinds == 0) return;
            GiveAway((int)_count.Count);
            Close();
        });
    }

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    void Step(int by)
    {
        if (Index + by < 0 || Index + by >= Kinds) return;
        Index += by;
        Refresh();
    }

    public override void Refresh()
    {
        if (!Visible || Kinds == 0) return;
        Index = Math.Clamp(Index, 0, Kinds - 1);
        SetSpriteGray(Components.Button_Left, Index == 0);
        SetSpriteGray(Components.Button_Right, Index == Kinds - 1);
        var held = ShowKind();
        SetActive(Components.Count, held > 0);
        _count.Set(0, held, least: 0);   // nothing goes by a careless tap
        UpdateButton();
    }

    void UpdateButton() => Grey(Components.Button_Ext, _count.Count < 1);
}
