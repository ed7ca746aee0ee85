using static Pivran.XQ5.BEPS02FlyingOwls.BEPS02HandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>An owl with a word, standing on its pivot. A stray one can be dragged, and judges its own drop.</summary>
public sealed class BEPS02OwlDrag : DragPiece
{
    const float SeatSeconds = 0.4f, HomeSeconds = 1, AfterLanding = 0.35f;

    /// <summary>As wide as the owl itself.</summary>
    const float NarrowestSign = 172;

    const float SignMargins = 36;

    /// <summary>Between a sign and the edge of the screen, in world units.</summary>
    const float EdgeGap = 0.15f;

    static readonly DropRule Rule = DropRule.AtLeast(20, ShareOf.Piece);

    readonly Interruptible afterDrop = new();

    [Scene] SkeletonGraphic owlAnimation;
    [Scene] SceneObject sign;

    BEPS02OwlConfig owlConfig;
    BEPS02FlyingOwlsDragConfig dragConfig;
    List<BEPS02ShadowOwl> pointsShadowTransform = [];

    /// <summary>A press that began on the seated owl never turns into a drag, even if it lasts into the next turn.</summary>
    bool wasTakenAstray;

    [Scene] public Text Label { get; set; }

    public WordData DataOwl { get; private set; }
    public BEPS02WoodenItem Place { get; set; }

    /// <summary>It is astray, and must be dragged to its place.</summary>
    public bool IsDragObject { get => IsCorrect; private set => IsCorrect = value; }

    /// <summary>It is held, speaks or flies.</summary>
    public bool IsPlaying { get; private set; }

    protected override bool FollowsFinger => wasTakenAstray;

    public void InitData(WordData word, BEPS02WoodenItem place, int look, BEPS02OwlConfig config, BEPS02FlyingOwlsDragConfig drag)
    {
        DataOwl = word;
        Place = place;
        owlConfig = config;
        dragConfig = drag;
        IsOpen = IsChosen = IsDragObject = IsPlaying = false;
        Label.Value = word.Text;
        Owner.Width = sign.Width = Math.Max(NarrowestSign, Label.PreferredWidth + SignMargins);
        owlAnimation.SetSkin($"look{look}");
        Loop(config.owlFly);
    }

    /// <summary>At the edge of the screen it sits far enough inside for all of its sign to be seen.</summary>
    public void Stray(List<BEPS02ShadowOwl> gaps, Vector2 home)
    {
        var reach = (Screen.WorldRect.Width - Owner.WorldBounds.Width) / 2 - EdgeGap;
        pointsShadowTransform = gaps;
        Home = home with { X = Math.Clamp(home.X, -reach, reach) };
        IsDragObject = true;
        Owner.MoveToFront();
        Act(owlConfig.owlNormalToFly, then: owlConfig.owlFly);
    }

    /// <summary>The turn is over: it takes no touch and asks for nothing any more.</summary>
    public void Retire()
    {
        afterDrop.Stop();
        IsOpen = false;
        IsChosen = true;
    }

    public void Loop(string movement) => owlAnimation.Play(movement, loop: true);

    public void Act(string movement, string then)
    {
        owlAnimation.Play(movement);
        owlAnimation.Queue(then, loop: true);
    }

    public Task TakeOff(CancellationToken cancel) => Act(owlConfig.owlNormalToFly, owlConfig.owlFly, cancel);

    public Task Land(CancellationToken cancel) => Act(owlConfig.owlFlyToNormal, owlConfig.owlNormal, cancel);

    /// <summary>Its beak is open until the word is said. Then it takes touches again, whatever has happened meanwhile.</summary>
    public async Task SayWord()
    {
        var hoot = owlAnimation.Play(owlConfig.owlUserTap)!;
        if (DataOwl.AudioWord is { Length: > 0 } word) hoot.TimeScale = hoot.Animation.Duration / word.Length;
        owlAnimation.Queue(owlConfig.owlNormal, loop: true);
        await PlayAlone(DataOwl.AudioWord, DestroyToken);
        IsPlaying = false;
        IsOpen = true;
    }

    protected override void OnPickUp()
    {
        afterDrop.Stop();
        IsPlaying = true;
        wasTakenAstray = IsDragObject;
        TriggerStateDrag(IsDragObject ? BEPS02FlyingOwlsUserInput.Dragging : BEPS02FlyingOwlsUserInput.Click, this);
    }

    protected override void OnDrop()
    {
        if (wasTakenAstray && !WasCarried)
        {
            IsPlaying = false;
            Loop(owlConfig.owlNormal);
            TriggerStateDrag(BEPS02FlyingOwlsUserInput.UnClick, this);
            return;
        }

        // A press that outlasted the owl's word leaves it open.
        if (!IsPlaying) return;
        IsOpen = false;
        IsChosen = true;
        if (wasTakenAstray) afterDrop.Run(Judge, DestroyToken).Forget();
    }

    Task Judge(CancellationToken cancel)
    {
        if (Rule.Best(this, pointsShadowTransform) is not { IsUsed: false } gap) return OnResetOwl(cancel);
        Owner.GetInParents<Perch>()!.LetSitAt(this, gap);
        if (gap != Place.Shadow) return OnWrong(cancel);
        gap.IsUsed = true;
        return OnCorrect(cancel);
    }

    async Task OnCorrect(CancellationToken cancel)
    {
        DragCorrectCount++;
        DragWrongCount = 0;
        IsDragObject = false;
        Loop(owlConfig.owlFly);
        await Owner.MoveTo(Place.Owner.Position, SeatSeconds).Eased(Ease.InOutSine).Await(cancel);
        await Land(cancel);

        HideHint();
        PlayOver(dragConfig.sfxCorrect);
        await Act(owlConfig.owlTapCorrect, owlConfig.owlNormal, cancel);
        Place.Shadow.Owner.SetActive(false);
        IsPlaying = false;
        TriggerFinishState(BEPS02FlyingOwlsState.DragCorrect);
    }

    async Task OnWrong(CancellationToken cancel)
    {
        if (++DragWrongCount > WrongDropsUntilHelp) DragWrongCount = 0;
        HideHint();
        PlayOver(dragConfig.sfxWrong);
        await owlAnimation.Perform(owlConfig.owlTapWrong, cancel);
        TriggerFinishState(BEPS02FlyingOwlsState.PlayEffect, true);
        await TakeOff(cancel);
        await FlyHome(BEPS02FlyingOwlsState.DragWrong, cancel);
    }

    async Task OnResetOwl(CancellationToken cancel)
    {
        await Act(owlConfig.owlDrop, owlConfig.owlFly, cancel);
        TriggerFinishState(BEPS02FlyingOwlsState.PlayEffect, true);
        await FlyHome(BEPS02FlyingOwlsState.PlayGame, cancel);
    }

    async Task FlyHome(BEPS02FlyingOwlsState next, CancellationToken cancel)
    {
        await ReturnHome(HomeSeconds, cancel, Ease.InOutSine);
        IsPlayingEffect = false;
        TriggerFinishState(BEPS02FlyingOwlsState.PlayEffect, false);
        IsPlaying = false;
        Act(owlConfig.owlFlyToNormal, then: owlConfig.owlNormal);
        await Wait.Seconds(AfterLanding, cancel);
        TriggerFinishState(next, new BEPS02FlyingOwlsPlayStateEventData(this));
    }

    Task Act(string movement, string then, CancellationToken cancel)
    {
        Act(movement, then);
        return Wait.Seconds(owlAnimation.DurationOf(movement), cancel);
    }

    void HideHint() => pointsShadowTransform.ForEach(gap => gap.Fade());
}
