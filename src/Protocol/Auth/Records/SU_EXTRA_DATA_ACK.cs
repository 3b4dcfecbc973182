namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_EXTRA_DATA_REQ"/>.</summary>
public sealed class SU_EXTRA_DATA_ACK
{
    public int length;
    [Length(5121)] public string data = "";
}
