namespace GaleHarbour;

/// <summary>The sign over somebody of the port: the first thing that he has for the player.</summary>
public abstract class PersonHeadupDlg : HeadupDlg
{
    protected readonly record struct Sign(string Picture, Action Tap);

    const float OverHat = 62, OverName = 72;

    Action? _tap;

    protected override float TerritoryScale => 0.75f;

    /// <summary>What he offers now, if anything.</summary>
    protected abstract Sign? Offer();

    /// <summary>Hangs it over a person, unless it is there.</summary>
    public static void Over<T>(Node person) where T : PersonHeadupDlg, new()
    {
        if (GetHeadup(person) is not T) UIFormManager.Instance.InstantiateUIForm3D<T>("HeadupDlg", person);
    }

    public override void Init()
    {
        base.Init();
        if (GetGameObject(Components.Icon) is { } icon) icon.LocalPos = new(0, OverHat, 0);   // a person is lower than a house
        BindButton(Components.Button_Icon, () => _tap?.Invoke());
        Call(UpdateState, 0, 1);
    }

    public override void UpdateState()
    {
        if (!Alive || !GameMain.IsTerritoryStage) return;
        InitControls();
        if (GetGameObject(Components.Icon) is { } icon)
            icon.LocalPos = new(0, OverHat + (Node.GetAbove<TerritoryUnit>() is { IsNamed: true, Plate: { } plate }
                ? Math.Max(0, OverName + plate.Raised / Node.WorldScale.Y) : 0), 0);
        // Nobody walks into a lesson.
        var isFree = !PublicMethod.IsBattleRoyalServer() && !TutorialManager.Instance.IsRunningGuide();
        var sign = isFree ? Offer() : null;
        if (sign is { } offer)
        {
            _tap = offer.Tap;
            Draw(offer.Picture);
        }
        if (Idle(isFree && sign == null) || sign != null) Show();
        else Hide();
    }

    /// <summary>What he does while he has nothing for the player.</summary>
    /// <returns>Whether there is anything to see.</returns>
    protected virtual bool Idle(bool isIdle) => false;

    protected virtual void Draw(string picture)
    {
        SetActive(Components.Icon, true);
        SetActive(Components.Sprite_Icon, true);
        SetActive(Components.Label_Icon, false);
        SetActive(Components.Sprite_IconGlow, true);
        SetSprite(Components.Button_Icon, "n3dbutton");
        SetSprite(Components.Sprite_Icon, picture);
    }
}
