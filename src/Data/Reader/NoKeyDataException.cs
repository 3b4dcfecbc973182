namespace GaleHarbour;

/// <summary>A key that a section of a settings file should hold and does not.</summary>
public sealed class NoKeyDataException : Exception
{
    public readonly string strNoSectionException;

    public NoKeyDataException(NDataReader owner, NDataSection section, string keyName)
        : base($"NoKeyDataException: FileName : {(owner.FileName == "" ? "[DownloadString]" : owner.FileName)}, SectionName : {section.SectionName}, KeyName : {keyName}")
    {
        strNoSectionException = Message;
        NDebug.LogError(Message);
    }
}
