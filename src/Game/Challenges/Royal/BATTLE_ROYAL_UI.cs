namespace GaleHarbour;

/// <summary>What the answer to a request for the ranking opens.</summary>
public enum BATTLE_ROYAL_UI { NONE, INTEGRATED_SERVER_RANK_DLG, INTEGRATED_SERVER_INFO_DLG }
