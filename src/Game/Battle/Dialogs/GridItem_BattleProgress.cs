namespace GaleHarbour;

/// <summary>
/// A line of a phase's result: a ship with her crew, a wall, troops of one kind, or what a ship has done. A lord among several opens to
/// his ships.
/// </summary>
public sealed class GridItem_BattleProgress : Row<GridItem_BattleProgress.Info>
{
    public enum Components
    {
        Row, Sprite_Ship, Label_Name, Slider_Durability, Label_Durability, Slider_Unit, Label_Unit, Unit, Label_Sink, Label_Note,
        Sprite_Open, Sprite_Close,
    }

    public readonly record struct Amount(int Now, int Most)
    {
        public float Share => Most > 0 ? (float)Now / Most : 0;
        public override string ToString() => $"{Now:N0}/{Most:N0}";
    }

    public sealed class Info(string name, string picture, Amount left)
    {
        public string Name => name;
        public string Picture => picture;
        public Amount Left => left;

        /// <summary>What the bar says; what is left of how much, unless it is given.</summary>
        public string Told = left.ToString();
        /// <summary>None for a wall and for troops.</summary>
        public Amount Crew;
        /// <summary>The key of what is said when nothing is left.</summary>
        public string Gone = "";
        /// <summary>Said in the place of the crew.</summary>
        public string Note = "";
        /// <summary>The lord whose ships the line opens and closes; 0 for any other line.</summary>
        public long Lord;
        public bool IsOpen;
        /// <summary>His level as a patron.</summary>
        public int Patron;
        /// <summary>The bars have run up once.</summary>
        public bool HasRun;
    }

    const float Seconds = 0.8f;

    protected override void BindEvents() => BindButton(Components.Row, () =>
    {
        if (Record.Lord != 0) Choose();
    });

    protected override void Show(Info row)
    {
        var gone = row.Left.Now < 1 && row.Gone != "";
        SetText(Components.Label_Name, row.Name);
        SetSprite(Components.Sprite_Ship, row.Picture);
        SetSpriteGray(Components.Sprite_Ship, gone);
        SetPatron(Components.Sprite_Ship, row.Patron);
        SetText(Components.Label_Durability, row.Told);
        SetActive(Components.Unit, row.Crew.Most > 0);
        SetText(Components.Label_Unit, row.Crew.ToString());
        // there is more room for it where no crew is told of
        var hasCrew = row.Crew.Most > 0;
        SetActive(Components.Label_Sink, gone && hasCrew);
        SetText(Components.Label_Sink, gone ? Text(row.Gone) : "");
        var note = gone && !hasCrew ? Text(row.Gone) : row.Note;
        SetActive(Components.Label_Note, note != "");
        SetText(Components.Label_Note, note);
        SetTextColor(Components.Label_Note, gone ? Theme.Bad : Theme.InkDim);
        SetActive(Components.Sprite_Open, row.Lord != 0 && !row.IsOpen);
        SetActive(Components.Sprite_Close, row.Lord != 0 && row.IsOpen);
        Node.Get<Cell>()?.Lay();
        Tween.Kill(this);
        if (row.HasRun) Fill(1);
        else Tween.Float(0, 1, Seconds, Fill, this).Ease(Ease.OutCubic).OnDone(() => row.HasRun = true);

        void Fill(float share)
        {
            SetSlider(Components.Slider_Durability, share * row.Left.Share);
            SetSlider(Components.Slider_Unit, share * row.Crew.Share);
        }
    }
}
