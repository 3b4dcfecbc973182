namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Answer to <see cref="SU_OTP_Region_School_Set_REQ"/>.</summary>
public sealed class SU_OTP_Region_School_Set_ACK
{
    public bool result;
    [Length(37)] public string OTPKey = "";
}
