namespace Pivran.Game.MagicE;

/// <summary>The landscapes, one for each turn and round again. Each is a pair: what hangs from above, and the ground.</summary>
public sealed class BackgroundController : Component
{
    [Scene] List<SceneObject> listImageBackground;

    /// <summary>Where each of them belongs on the screen.</summary>
    [Scene] List<SceneObject> listTransform;

    /// <summary>The index of the upper half of the present pair.</summary>
    int count;

    public void MoveIn()
    {
        foreach (var index in (int[])[count, count + 1])
        {
            listImageBackground[index].SetActive(true);
            Move(index, listTransform[index].Position);
        }
    }

    public void MoveOutBackground(Vector2 top, Vector2 bottom)
    {
        MoveOut(count, top);
        MoveOut(count + 1, bottom);
        count = (count + 2) % listImageBackground.Count;
    }

    void MoveOut(int index, Vector2 to) => Move(index, to).OnComplete(() => listImageBackground[index].SetActive(false));

    Tween Move(int index, Vector2 to) => listImageBackground[index].MoveTo(to, 0.5f).Eased(Ease.Linear);
}
