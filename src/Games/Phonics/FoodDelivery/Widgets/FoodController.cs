using PivranBase.Observer;

namespace Pivran.Game.FoodDelivery;

/// <summary>A dish labelled with a sound. It bobs in a little boat until the child lifts it out.</summary>
public sealed class FoodController : DragPiece, IDragHandler
{
    /// <summary>World units a second.</summary>
    const float BobbingSpeed = 0.3f;

    /// <summary>Pixels that the finger goes before the boat is left behind.</summary>
    const float DragThreshold = 20;

    [Scene] Image imageFood;

    /// <summary>What the food is offered in.</summary>
    [Scene] SceneObject imageFoodHand;

    /// <summary>Stays on the water while the food is carried.</summary>
    [Scene] SceneObject emptyBoat;

    [Scene] Text textPhonic;
    [Scene] SceneObject pointStartQuestion, pointTargetQuestion, pointLimitTop, pointLimitBot, pointBoatLeaves;

    Vector2 startPointerPosition, boatPosition;
    bool isBobbing;
    int direction = 1;

    [Scene] public int IdFood { get; set; }

    public AudioClip? AudioPhonic { get; private set; }

    /// <summary>A tap does nothing else, so the food can follow the finger from its first movement.</summary>
    bool IDragHandler.DragsAtOnce => true;

    public Sprite? Picture => imageFood.Sprite;

    public void InitFood(string phonic, AudioClip? sound)
    {
        Owner.SetActive(true);
        Owner.Position = pointStartQuestion.Position;
        imageFoodHand.SetActive(true);
        textPhonic.Value = phonic;
        AudioPhonic = sound;
        isBobbing = false;
    }

    public async Task MoveToTarget(CancellationToken cancel)
    {
        await Owner.MoveTo(pointTargetQuestion.Position, 0.5f).Await(cancel);
        isBobbing = true;
        IsOpen = true;
    }

    public void ResetPosition()
    {
        Owner.Position = pointTargetQuestion.Position;
        imageFoodHand.SetActive(true);
        emptyBoat.SetActive(false);
        isBobbing = true;
    }

    /// <summary>The food is gone, and its boat drifts away.</summary>
    public void HandOver()
    {
        LeaveBoat();
        IsOpen = false;
        Owner.SetActive(false);
        emptyBoat.MoveTo(pointBoatLeaves.Position, 3).Eased(Ease.InOutQuad);
    }

    protected override void OnFrame()
    {
        if (IsHeld && Vector2.Distance(Screen.FromWorld(Finger), startPointerPosition) > DragThreshold) LeaveBoat();
        if (!isBobbing) return;

        Owner.Position += new Vector2(0, BobbingSpeed * direction * Clock.Delta);
        if (Owner.Position.Y >= pointLimitTop.Position.Y) direction = -1;
        else if (Owner.Position.Y <= pointLimitBot.Position.Y) direction = 1;
    }

    protected override void OnPickUp()
    {
        isBobbing = false;
        boatPosition = new(pointTargetQuestion.Position.X, imageFoodHand.Position.Y);
        startPointerPosition = Screen.FromWorld(Finger);
        ObserverManager.TriggerEvent(new QuestionChannel(QuestionChannel.Type.DragStart, this));
    }

    protected override void OnDrop() => ObserverManager.TriggerEvent(new QuestionChannel(QuestionChannel.Type.DragEnd, this));

    void LeaveBoat()
    {
        imageFoodHand.SetActive(false);
        emptyBoat.Position = boatPosition;
        emptyBoat.SetActive(true);
    }
}
