namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Says that authentication is over.</summary>
public sealed class SU_Auth_End_NFY;
