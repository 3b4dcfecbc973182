namespace GaleHarbour;

/// <summary>Languages to pick from, each named in itself.</summary>
public sealed class GridItem_BaseLanguage : Row<BaseLanguageInfo>
{
    public enum Components
    {
        Button_Language_0, Button_item_Visibility_0, Label_item_0, Button_Language_1, Button_item_Visibility_1, Label_item_1,
        Button_Language_2, Button_item_Visibility_2, Label_item_2,
    }

    public const int Slots = 3;
    const int Parts = 3;   // of each slot

    BaseLanguageInfo? _info;

    protected override void BindEvents()
    {
        for (var slot = 0; slot < Slots; slot++)
        {
            var at = slot;
            BindButton(Components.Button_Language_0 + slot * Parts, () =>
            {
                Node.GetAbove<OptionLanguageDlg>()?.SetLanguage(_info!._languages[at]._languageKind);
            });
        }
    }

    protected override void Show(BaseLanguageInfo info)
    {
        _info = info;
        Refresh();
    }

    public override void Refresh()
    {
        var current = Language.Instance.GetLanguageCode();
        for (var slot = 0; slot < Slots; slot++)
        {
            var language = slot < _info?._languages.Length ? _info._languages[slot] : null;
            SetActive(Components.Button_Language_0 + slot * Parts, language != null);
            if (language == null) continue;
            SetActive(Components.Button_item_Visibility_0 + slot * Parts, language._languageKind == current);
            SetText(Components.Label_item_0 + slot * Parts, Text(language._languageBtnTextkey));
        }
    }
}
