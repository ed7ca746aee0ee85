using static Pivran.XQ5.BEPS01Re_FuelingSpacecraft.BEPS01RFSHandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <param name="id">The word's place in the sentence; -1 for an empty tube.</param>
public sealed record BEPS01RFSTubeData(int id, string text, AudioClip? audio);

/// <summary>A fuel tube with a word. Any can be tapped; one that is adrift can be dragged, and judges its own drop.</summary>
public sealed class BEPS01RFSTubeItem : DragPiece
{
    const float SnapSeconds = 0.35f, BeforeWord = 0.05f, SlowestReturnFrom = 15;

    static readonly DropRule Rule = DropRule.AtLeast(20, ShareOf.Piece);
    static readonly Color ReadWord = Color.Parse("#F4A300");

    [Scene] SkeletonGraphic skeleton, fireWork;
    [Scene] Image background, boxText;

    BEPS01RFSConfigSO config;
    BEPS01RFSGuiding guiding;
    List<BEPS01RFSDashBoxItem> dashBoxs = [];
    SceneObject parentTubleOld;
    float sizeOulineText;

    [Scene] public Text Text { get; set; }

    public BEPS01RFSTubeData TubeData { get; private set; }
    public BEPS01RFSDashBoxItem Gap { get; set; }

    /// <summary>It is adrift, and must be dragged to its gap.</summary>
    public bool IsDragObject { get => IsCorrect; private set => IsCorrect = value; }

    /// <summary>Not while another word is heard.</summary>
    public bool TakesTaps { get; set; }

    /// <summary>Its drop is being played out.</summary>
    public bool IsJudged { get; private set; }

    protected override bool FollowsFinger => IsDragObject;

    BEPS01RFSSkeletonConfig Movements => config.skeletonConfig;

    public void InitData(BEPS01RFSTubeData data, BEPS01RFSConfigSO settings, BEPS01RFSGuiding hand)
    {
        TubeData = data;
        config = settings;
        guiding = hand;
        parentTubleOld = Owner.Parent!;
        Owner.Name = $"Tube '{data.text}'";
        Text.Value = data.text.Replace(' ', '\n');
        boxText.Owner.SetActive(data.id >= 0);
        SetNormalColors();
    }

    public void Drift(List<BEPS01RFSDashBoxItem> gaps, SceneObject outside, Vector2 home)
    {
        dashBoxs = gaps;
        IsDragObject = true;
        Owner.SetParent(outside);
        Home = home;
        skeleton.Play(Movements.tubeAdrift, loop: true);
    }

    /// <summary>Hands its word over to another parent, on one line. The tube is only fuel from then on.</summary>
    public void ReleaseWord(SceneObject parent)
    {
        Text.Value = TubeData.text;
        Text.SideRoom = 0;
        Text.Owner.SetParent(parent);
        boxText.Owner.SetActive(false);
    }

    public void SetColorText(Color color) => Text.Color = color;

    public void Light(bool isLit)
    {
        Text.Value = isLit ? TimedSentence.Tinted(TubeData.text, ReadWord) : TubeData.text;
        if (isLit) ResetSizeOutline();
        else SetSizeOutline(0);
    }

    /// <summary>The outline is only for the word that is being read.</summary>
    protected override void OnWake()
    {
        base.OnWake();
        sizeOulineText = Text.OutlineWidth;
        SetSizeOutline(0);
    }

    protected override void OnPickUp() => guiding.ResetGuiding();

    protected override void OnCarry()
    {
        if (IsDragObject) TriggerStateInput(BEPS01RFSUserInput.Dragging, this);
    }

    protected override void OnDrop()
    {
        if (IsDragObject && WasCarried) Judge(DestroyToken).Forget();
        else if (IsOpen && TakesTaps) TriggerStateInput(BEPS01RFSUserInput.Click, this);
    }

    async Task Judge(CancellationToken cancel)
    {
        IsOpen = false;
        IsChosen = IsJudged = true;
        var gap = Rule.Best(this, dashBoxs.Where(box => !box.IsUsed));
        if (gap == Gap) await OnCorrect(cancel);
        else
        {
            if (gap is not null) await OnWrong(cancel);
            var way = Vector2.Distance(Owner.Position, Home);
            await ReturnHome(Math.Min(way / SlowestReturnFrom, 1) * 0.9f + 0.1f, cancel, Ease.InOutCubic);
        }

        IsJudged = false;
        TriggerFinishState(IsDragObject ? BEPS01RFSState.PlayGame : BEPS01RFSState.DragCorrect);
    }

    async Task OnCorrect(CancellationToken cancel)
    {
        var (sound, _, delay) = config.dragResultConfig;
        IsDragObject = false;
        Owner.SetParent(parentTubleOld);
        await Owner.MoveLocalTo(Gap.Owner.LocalPosition, SnapSeconds).Eased(Ease.InOutSine).Await(cancel);

        Gap.IsUsed = true;
        Gap.Owner.SetActive(false);
        SetColor(config.tubeConfig.colorCorrect);
        SetColorText(config.tubeConfig.textCorrect);
        PlayOver(sound);
        var joy = Rejoice(cancel);
        await Wait.Milliseconds(delay, cancel);

        var burst = Burst(cancel);
        await joy;
        await Wait.Seconds(delay / 1000f + BeforeWord, cancel);
        await PlayOver(TubeData.audio, cancel);
        await burst;
    }

    async Task Rejoice(CancellationToken cancel)
    {
        await skeleton.Perform(Movements.tubeCorrect, cancel);
        SetNormalColors();
        skeleton.Play(Movements.tubeNormal);
    }

    async Task Burst(CancellationToken cancel)
    {
        fireWork.Owner.SetActive(true);
        await fireWork.Perform(Chance.Pick(Movements.fireworks), cancel);
        fireWork.Owner.SetActive(false);
    }

    async Task OnWrong(CancellationToken cancel)
    {
        TriggerFinishState(BEPS01RFSState.DragWrong);
        SetColor(config.tubeConfig.colorWrong);
        SetColorText(config.tubeConfig.textWrong);
        PlayOver(config.dragResultConfig.sfxWrong);
        await skeleton.Perform(Movements.tubeWrong, cancel);
        skeleton.Play(Movements.tubeAdrift, loop: true);
        await Wait.Milliseconds(config.dragResultConfig.timeDelay / 2, cancel);
        SetNormalColors();
    }

    void SetSizeOutline(float width) => Text.OutlineWidth = width;

    void ResetSizeOutline() => SetSizeOutline(sizeOulineText);

    void SetNormalColors()
    {
        SetColor(config.tubeConfig.colorNormal);
        SetColorText(config.tubeConfig.textNormal);
    }

    void SetColor(BEPS01RFSColor color)
    {
        background.Color = color.background;
        boxText.Color = color.box;
    }
}
