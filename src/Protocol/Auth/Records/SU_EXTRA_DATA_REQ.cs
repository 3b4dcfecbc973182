namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks for an extra setting.</summary>
public sealed class SU_EXTRA_DATA_REQ
{
    [Length(65)] public string section = "";
    [Length(65)] public string column = "";
}
