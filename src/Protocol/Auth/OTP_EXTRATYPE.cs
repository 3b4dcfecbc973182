namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Whose picture a one-time key is for.</summary>
public enum OTP_EXTRATYPE
{
    USER_FACE = 0,
    ALLI_FACE = 1,
}
