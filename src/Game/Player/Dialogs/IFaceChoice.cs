namespace GaleHarbour;

/// <summary>A page on which the player chooses the lord's face.</summary>
public interface IFaceChoice
{
    int Selected { get; }
    void Choose(int image);
}
