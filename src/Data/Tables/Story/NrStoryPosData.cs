namespace GaleHarbour;

/// <summary>Where an object of the story stands.</summary>
public sealed record NrStoryPosData(int m_kind, int m_PosX, int m_PosY);
