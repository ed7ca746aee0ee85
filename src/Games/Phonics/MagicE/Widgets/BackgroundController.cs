namespace Pivran.Game.MagicE;

/// <summary>The landscapes, one for each turn and round again. Each is a pair: what hangs from above, and the ground.</summary>
public sealed class BackgroundController : Component
{
    [Scene] List<SceneObject> listImageBackground;

    /// <summary>Where each of them belongs on the screen.</summary>
    [Scene] List<SceneObject> listTransform;

    /// <summary>The index of the upper half of the present pair.</summary>
    int count;

    /// <summary>The present pair.</summary>
    public List<SceneObject> GetListBackground() => listImageBackground.GetRange(count, 2);

    public List<SceneObject> GetListTransform() => listTransform.GetRange(count, 2);

    public void MoveIn()
    {
        foreach (var (half, place) in GetListBackground().Zip(GetListTransform()))
        {
            half.SetActive(true);
            Move(half, place.Position);
        }
    }

    public void MoveOutBackground(Vector2 top, Vector2 bottom)
    {
        foreach (var (half, place) in GetListBackground().Zip([top, bottom]))
            Move(half, place).OnComplete(() => half.SetActive(false));
        count = (count + 2) % listImageBackground.Count;
    }

    static Tween Move(SceneObject half, Vector2 to) => half.MoveTo(to, 0.5f).Eased(Ease.Linear);
}
