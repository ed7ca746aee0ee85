/*
 * Reports touches on a snowball and shows the verdict. Press, hover and click all end in
 * OnInteractive, which sends an ItemChannel; GamePlayState compares the index and answers with
 * CheckRight or CheckWrong. The light doubles as the record that a ball is done.
 */
using PivranBase.Observer;

namespace Pivran.Game.FunMazes;

/// <summary>A snowball. It answers a tap, and a finger that slides onto it.</summary>
public sealed class ItemController : AnswerButton, IPressHandler, IHoverHandler
{
    const float ShakeSeconds = 1, ShakeStrength = 10;

    [Scene] Image imageLight, imageItem;

    /// <summary>
    /// Null until the first wrong tap, which IsPlayingWrongAnim reads as not shaking.
    /// </summary>
    Tween? shake;

    public int IndexInPath { get; private set; }

    /// <summary>It was tapped in its turn, and is lit.</summary>
    public bool IsChecked => imageLight.Owner.ActiveInHierarchy;

    /// <summary>The finger draws a path over the snowballs.</summary>
    protected override bool CanBeCarried => false;

    public bool IsPlayingWrongAnim => shake is { IsActive: true };

    public void Init(int indexInPath, Sprite? picture)
    {
        IndexInPath = indexInPath;
        imageLight.Owner.SetActive(false);
        SetImage(picture);
        IsOpen = true;
    }

    public void SetImage(Sprite? picture)
    {
        imageItem.Sprite = picture;
        imageItem.Owner.SetActive(picture is not null);
    }

    /// <summary>
    /// Gives up IsCorrect, which GamePlayState then sets on the next ball of the path.
    /// </summary>
    public void CheckRight()
    {
        imageLight.Owner.SetActive(true);
        IsOpen = false;
        IsCorrect = false;
    }

    public void CheckWrong() => shake = Owner.Shake(ShakeSeconds, new Vector2(ShakeStrength, 0));

    void IPressHandler.OnPress(PointerEvent pointer) => OnInteractive();

    void IHoverHandler.OnPointerEnter(PointerEvent pointer)
    {
        // Without this check, merely moving a mouse across the board would count as answers.
        if (Input.PrimaryIsHeld) OnInteractive();
    }

    protected override void OnClick() => OnInteractive();

    void OnInteractive()
    {
        // One tap can arrive as press and again as click. The light or the running shake swallows
        // the second, so it is not judged twice.
        if (!IsChecked && !IsPlayingWrongAnim) ObserverManager.TriggerEvent(new ItemChannel(this));
    }
}
