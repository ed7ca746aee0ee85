using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.BERV08.CatchingFireflies;

/// <summary>Carries a word on its glowing tail. It shows how a drop went before it reports it.</summary>
public sealed class BERV08Firefly : DragPiece
{
    const float FlyInSeconds = 3, StepSeconds = 0.25f, BobHeight = 7, ShadowSize = 1.4f, WordMargin = 44, NarrowestBody = 130;

    [Scene] SkeletonGraphic fireflySpine;
    [Scene] SceneObject targetTransform;
    [Scene] Image shadowImage;
    [Scene] Panel fireflyBody;
    [Scene] Text dataText;

    BERV08InitStateDependency game;
    BERV08ItemData data;

    public string Word => data.Word;

    /// <summary>Its place beside the screen, from which it flies in.</summary>
    public Vector2 StartLocalPosition { get; private set; }

    public static int CalculateFontSize(string text) => Math.Clamp(49 - text.Length, 34, 45);

    /// <summary>Closes it and puts it beside the screen, as high as its place.</summary>
    public void SetUp(BERV08InitStateDependency dependency, bool fromTheRight)
    {
        game = dependency;
        IsOpen = false;
        Home = targetTransform.Position;
        Owner.KillTweens();
        StartLocalPosition = new((fromTheRight ? 0.7f : -0.7f) * Owner.Root.Width, targetTransform.LocalPosition.Y);
        Owner.LocalPosition = StartLocalPosition;
    }

    public void SetData(BERV08ItemData item)
    {
        data = item;
        Owner.Name = item.Word;
        dataText.FontSize = CalculateFontSize(item.Word);
        dataText.Value = item.Word;
        fireflyBody.Owner.Width = Math.Max(NarrowestBody, dataText.PreferredWidth + WordMargin);
        shadowImage.Owner.Size = ShadowSize * fireflyBody.Owner.Size;
    }

    public void PlayFirefly() => Owner.MoveTo(Home, FlyInSeconds).Eased(Ease.OutQuart).OnComplete(StartNormalEffect);

    protected override void OnPickUp()
    {
        ObserverManager.TriggerEvent(new BERV08Event(BERV08StateEvent.CHOOSE_STATE_START));
        PlayAudioHelper.PlayAudio(data.Audio);
    }

    protected override void OnCarry()
    {
        ObserverManager.TriggerEvent(new BERV08Event(BERV08StateEvent.BEGIN_DRAG_START_START, this));
        Owner.KillTweens();
    }

    protected override void OnDrop()
    {
        if (!WasCarried)
        {
            GuideByClick();
            return;
        }

        // The finger lets go on a jar, or else the tail hangs over the mouth of one.
        var jar = DropRule.UnderFinger.Best(this, game.ListJars) ?? DropRule.UnderPivot.Best(this, game.ListJars);
        (jar is null ? OnMiss() : jar.Takes(this) ? OnCorrectAnswer(jar) : OnWrongAnswer(jar)).Forget();
    }

    void GuideByClick()
    {
        DebugPivran.Log(() => "Guiding by Click");
        ObserverManager.TriggerEvent(BERV08GuidingStateData.EventFor(this));
    }

    async Task OnMiss()
    {
        await BackToOriginalPosition();
        ObserverManager.TriggerEvent(BERV08GuidingStateData.EventFor(this));
    }

    async Task OnCorrectAnswer(BERV08Jars jar)
    {
        CloseInColour();
        game.DataHandle.RemoveFirefly(this);
        game.DataHandle.SetClickableFireflies(true);
        PlayAudioHelper.PlayAudio(game.ConfigSO.correctSfx, isShareAudioSource: true);
        await Owner.ScaleTo(0, StepSeconds).Await(DestroyToken);

        Owner.LocalPosition = StartLocalPosition;
        Owner.Scale = Vector2.One;
        jar.OnCorrectAction();
        game.Stars.ActiveStar();
        await Wait.Seconds(1, DestroyToken);
        if (jar.MaxDatasCollect > 0) jar.ResetLight();
        Report(jar);
    }

    async Task OnWrongAnswer(BERV08Jars jar)
    {
        CloseInColour();
        SetLook(BERV08ColorKey.Wrong);
        fireflySpine.Act("oops");
        PlayAudioHelper.PlayAudio(game.ConfigSO.wrongSfx, isShareAudioSource: true);
        await Owner.Jolt(StepSeconds, 0.05f * Owner.Width, decay: 0.1f).Await(DestroyToken);

        SetLook(BERV08ColorKey.Correct);
        await BackToOriginalPosition();
        Report(jar);
    }

    async Task BackToOriginalPosition()
    {
        game.DataHandle.SetClickableFireflies(true);
        if (await ReturnHome(StepSeconds, DestroyToken, Ease.OutQuad)) StartNormalEffect();
    }

    void Report(BERV08Jars jar) =>
        ObserverManager.TriggerEvent(new BERV08Event(BERV08StateEvent.CHECK_STATE_START, new BERV08CheckStateData(this, jar)));

    void CloseInColour()
    {
        IsOpen = false;
        IsChosen = true;
    }

    void StartNormalEffect()
    {
        var seconds = Chance.Range(0.8f, 1f);
        Owner.MoveLocalYTo(Owner.LocalPosition.Y + BobHeight, seconds).Delayed(seconds).Eased(Ease.InOutQuad)
            .Looped(Tween.Forever, LoopMode.ThereAndBack);
    }

    void SetLook(BERV08ColorKey key)
    {
        var look = game.ConfigSO.GetColorByKey(key);
        fireflyBody.Color = look.MainColor;
        fireflyBody.ShadowColor = look.ShadowColor;
        shadowImage.Sprite = look.ShadowSprite;
    }
}
