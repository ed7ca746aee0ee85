/*
 * Holds one offered word and reports its pick-up and drop as AnswerChannel events, which GamePlay
 * judges. Items are reused from pad to pad: SetUpItemQuestion fills and shows one,
 * SetActiveFalseItem hides it, and SetOriginalPos returns it after a miss or a wrong answer.
 */
using PivranBase.Observer;

namespace Pivran.Game.LeapingFrog;

/// <summary>A word on the tray.</summary>
public sealed class ItemController : DragPiece
{
    const float SHAKE_DURATION = 0.3f, SHAKE_STRENGTH = 30, RestingScale = 0.8f;

    [Scene] SceneObject objectItem;

    [Scene] public Text TextItem { get; set; }

    public AudioClip? AudioItem { get; private set; }

    public void SetUpItemQuestion(ButtonAnswer answer)
    {
        TextItem.Value = answer.TextAnswer;
        AudioItem = answer.AudioAnswer;
        IsCorrect = answer.IsCorrect;
        objectItem.Scale = new(RestingScale);
        Owner.SetActive(true);
    }

    public void SetOriginalPos()
    {
        // Undoes the growth to full size that began with the pick-up.
        objectItem.Scale = new(RestingScale);
        JumpHome();
    }

    public void SetActiveFalseItem()
    {
        // A hidden item must not count as the right one, since GetItemCorrect searches all items,
        // hidden ones included.
        IsCorrect = false;
        Owner.SetActive(false);

        // One that has never been shown is still where it belongs, and knows no home yet.
        if (WasCarried) JumpHome();
    }

    public Tween Shake()
    {
        IsChosen = true;
        return Owner.ShakeSideways(SHAKE_DURATION, SHAKE_STRENGTH);
    }

    void ScaleLeap() => objectItem.Scale = Vector2.One;

    protected override void OnPickUp()
    {
        Log.Info("OnPointDown");
        ScaleLeap();
        ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.DragStart, this));
    }

    protected override void OnDrop()
    {
        Log.Info("OnEndDrag");
        ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.DragEnd, this));
    }
}
