namespace ZUzuZi.AuthServer.PROTOCOL;

/// <summary>Asks whether there are notices.</summary>
public sealed class SU_Board_PGList_REQ;
