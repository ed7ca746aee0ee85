using PivranBase.Observer;

namespace Pivran.Game.FoodDelivery;

/// <summary>A window: a word on its curtain, and a customer behind it.</summary>
[Requires(typeof(Button))]
public sealed class AnswerController : DropTarget
{
    const float CharacterDrop = 0.15f;

    /// <summary>Holds the customer, and cuts it off at the sill.</summary>
    [Scene] SceneObject room;

    [Scene] public Text TextAnswer { get; set; }

    [Scene] public AnimCurtainController AnimCurtain { get; set; }

    /// <summary>Beside the customer, so that the coin does not hide the face.</summary>
    [Scene] public SceneObject CoinPlace { get; set; }

    public AnimCharacterController AnimCharacterCurrent { get; private set; }

    public AudioClip? AudioAnswer { get; private set; }

    public bool IsCorrect { get; private set; }

    /// <summary>While it cannot, touches reach the scenery behind it.</summary>
    public bool CanClick { set => Owner.Require<CanvasGroup>().BlocksTouches = value; }

    public void SetUp(DataAnswer answer, AnimCharacterController character)
    {
        IsCorrect = answer.IsCorrect;
        AudioAnswer = answer.AudioAnswer;
        TextAnswer.Value = answer.TextAnswer;
        ShowWord(false);
        CanClick = false;
        AnimCharacterCurrent = character;
        character.Owner.SetParent(room);
        character.Owner.Position = Owner.Position - new Vector2(0, CharacterDrop);
    }

    public Tween FadeInText(float duration) => TextAnswer.FadeTo(1, duration);

    public void ShowWord(bool isShown) => TextAnswer.Alpha = isShown ? 1 : 0;

    protected override void OnWake() =>
        Owner.Require<Button>().Clicked += () => ObserverManager.TriggerEvent(new ButtonAnswerChannel(this));
}
