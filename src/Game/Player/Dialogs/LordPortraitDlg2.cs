namespace GaleHarbour;

/// <summary>The first choice of a new player: the lord's face and name. It costs nothing, and there is no way around it.</summary>
[Form(NoSwipe = true)]
public sealed class LordPortraitDlg2 : UIForm
{
    public enum Components { Label_Title, Sprite_Portrait, Label_Name, Label_Description, Grid_ImageKind, Input_Name, Button_Change }

    /// <summary>Runs when the server has accepted the choice.</summary>
    public Action? onSelectComplete;

    Rows<NrLordCharacterDataInfo> _faces = null!;

    public int Selected { get; private set; }

    public override void BindUIControls()
    {
        _faces = BindList<GridItem_LordImage, NrLordCharacterDataInfo>(Components.Grid_ImageKind, face => Choose(face.lordchar_kind));
    }

    public override void BindUIEvents() => BindButton(Components.Button_Change, TakeCommand);

    public override void Init()
    {
        ignoreDeviceEsc = true;
        var name = GetControl<TextInput>(Components.Input_Name);
        name.Validator = PublicMethod.NameLetter;
        name.Submits.Add(TakeCommand);
    }

    public override void Open()
    {
        base.Open();
        _faces.SetData(TableLordCharacterInfo.Instance.GetList());
        // Whoever signs in by e-mail is not called so
        GetControl<TextInput>(Components.Input_Name).Value = User.Instance.LORD.GetName().Split('@')[0];
        Choose(Math.Max(1, User.Instance.LORD.GetImage()));
    }

    public void Choose(int image)
    {
        Selected = image;
        _faces.Chosen = _faces.FirstOrDefault(face => face.lordchar_kind == image);
        GridItem_LordImage.ShowLarge(this, image, Components.Sprite_Portrait, Components.Label_Name, Components.Label_Description);
    }

    public void TakeCommand()
    {
        var name = GetControl<TextInput>(Components.Input_Name).Value.Trim();
        if (LordReNameDlg.WhyNot(name) is { } why)
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text(why), Text("UI_COMMON_CONFIRM_CHECK"));
        else Ask(b => b.GS_LORD_BASE_SET_REQ(ImageID: (short)Selected, Name: name, CurGold: User.Instance.Gold), _ => OnChosen());
    }

    /// <summary>The lord is who the player chose.</summary>
    void OnChosen()
    {
        Close();
        onSelectComplete?.Invoke();
    }
}
