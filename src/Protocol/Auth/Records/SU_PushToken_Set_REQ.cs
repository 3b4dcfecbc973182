namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Registers the device for push messages.</summary>
public sealed class SU_PushToken_Set_REQ
{
    public long userSN;
    [Length(41)] public string hashID = "";
    [Length(513)] public string pushToken = "";
    public int global;
}
