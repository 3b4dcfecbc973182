namespace GaleHarbour;

/// <summary>A language of the game, with the web pages in it.</summary>
public sealed class NrLanguageInfo : ISetRow
{
    [TextKey] public string _languageBtnTextkey = "";
    public short _languageSequence;
    public string _languageName = "";
    public short _languageKind, _languageDevice;
    public byte _languageUse;
    public string _translationCode = "";
    public eFONTTYPE _languageFontType;
    public string _communityLink = "", _policyLink = "", _privacyLink = "", _cscLink = "", _shareLink = "";
    public string _randomLink = "";

    public void SetData(Row row) => row.Cells()
        .To(ref _languageBtnTextkey).To(ref _languageSequence).To(ref _languageName).To(ref _languageKind)
        .To(ref _languageDevice).To(ref _languageUse).To(ref _translationCode).Name(ref _languageFontType)
        .To(ref _communityLink).To(ref _policyLink).To(ref _privacyLink).To(ref _cscLink).To(ref _shareLink)
        .To(ref _randomLink);
}
