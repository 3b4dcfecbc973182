namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_PushToken_Set_REQ"/>.</summary>
public sealed class SU_PushToken_Set_ACK
{
    [Length(513)] public string pushToken = "";
}
