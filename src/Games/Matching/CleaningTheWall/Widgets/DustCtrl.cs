namespace Pivran.Game.CleaningTheWall;

/// <summary>One patch of dirt. It grows fainter with each hit, and the third takes it away.</summary>
public sealed class DustCtrl : Component
{
    const float REDUCE_ALPHA_COLOR = 0.3f;
    const int HitsToClean = 3;

    [Scene] Image image;
    [Scene] ParticleEffect suds;

    int hits;

    public bool IsClear => hits >= HitsToClean;

    public void SetUpDustAppear() => Show(0);

    public void CleaningDust()
    {
        Show(hits + 1);
        if (IsClear) suds.Play();
    }

    void Show(int hitsTaken)
    {
        hits = hitsTaken;
        image.Color = image.Color.WithAlpha(1 - hits * REDUCE_ALPHA_COLOR);
        image.Owner.SetActive(!IsClear);
    }
}
