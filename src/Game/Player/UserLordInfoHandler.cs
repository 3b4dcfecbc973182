namespace GaleHarbour;

/// <summary>The numbers of the lord that change most.</summary>
public sealed class UserLordInfoHandler() : ValueStore<eLordInfo>(4, eGameEvent.UserLordInfoUpdated);
