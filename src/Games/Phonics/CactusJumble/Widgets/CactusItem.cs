using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.CactusJumble;

/// <summary>A cactus with a phonic on its pot. It is dragged, and others are dropped on it.</summary>
[Requires(typeof(DropTarget))]
public sealed class CactusItem : DragPiece
{
    [Scene] SkeletonGraphic skeleton;
    [Scene] AnimationReference dance;
    [Scene] FireworkController fireworkCtrl;

    [Scene] public TextPhonicCtrl TxtBtn { get; set; }

    public Phonic DataPhonic { get; private set; }

    /// <summary>The slots in which it belongs: more than one where the word repeats its letters.</summary>
    public List<int> ListIndexCorrect { get; private set; } = [];

    public void InitItem(Phonic phonic, List<int> correctIndexes)
    {
        DataPhonic = phonic;
        ListIndexCorrect = correctIndexes;
        TxtBtn.Text = phonic.Text;
    }

    public void SetAnimDance() => skeleton.Act(dance!);

    public void SetEffectFireWork() => fireworkCtrl.Burst(Owner);

    protected override void OnPickUp() => Report(StateDragStatus.OnClickDown);

    protected override void OnCarry() => Report(StateDragStatus.BeginDrag);

    protected override void OnDrop()
    {
        Report(StateDragStatus.OnClickUp);
        if (!WasCarried) PlayAudioHelper.PlayAudio(DataPhonic.Clip, isShareAudioSource: true);
    }

    void Report(StateDragStatus status) => ObserverManager.TriggerEvent(new DragChannel(status, this));
}
