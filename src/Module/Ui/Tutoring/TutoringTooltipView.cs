using Pivran.Support.Tooltips;
using Pivran.User;

namespace Pivran.Support.Tutoring;

/// <summary>A bubble above the tutoring icon, with the host's words. A tap on its button or on the icon ends it.</summary>
public sealed class TutoringTooltipView : BaseTooltipView
{
    [Scene] SceneObject bubbleText;
    [Scene] Text titleText, descriptionText;
    [Scene] Button completeButton;
    [Scene] float verticalOffsetPixels = 24;

    TutoringIcon? tutoringIcon;

    public override void Initialize(TooltipStep step, SceneObject? target)
    {
        tutoringIcon = target?.Parent?.Get<TutoringIcon>();
        tutoringIcon?.OnTutoringButtonClickedEvent += Complete;

        var texts = UserData.ConfigContent.ButtonTutoring;
        titleText.Value = TutoringHelper.EntryOf(texts.Title) ?? "";
        descriptionText.Value = TutoringHelper.EntryOf(texts.Detail) ?? "";

        bubbleText.SetActive(target is not null);
        if (target is null)
            return;

        bubbleText.Position = target.ToWorld(new(target.Rect.Center.X, target.Rect.Top));
        bubbleText.AnchoredPosition += new Vector2(0, verticalOffsetPixels);
    }

    protected override void OnWake()
    {
        completeButton.Clicked += Complete;
        bubbleText.SetActive(false);
    }

    protected override void OnDestroy() => tutoringIcon?.OnTutoringButtonClickedEvent -= Complete;

    void Complete()
    {
        tutoringIcon?.OnTutoringButtonClickedEvent -= Complete;
        InvokeStepCompleted();
    }
}
