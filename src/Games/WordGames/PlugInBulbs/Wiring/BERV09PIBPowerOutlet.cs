namespace Pivran.XQ5.BERV09PlugInBulds;

/// <summary>A socket with its answer box. A plug may be dropped on either.</summary>
public sealed class BERV09PIBPowerOutlet : DropTarget
{
    [Scene] SkeletonGraphic electricRay;

    [Scene] public BERV09PIBAnswerBox AnswerBox { get; set; }
    [Scene] public SceneObject CenterGap { get; set; }

    /// <summary>The key of its pair.</summary>
    public int Index { get; private set; }

    public void IntData(BERV09PIBPictureData answer, ContentType type)
    {
        Index = answer.id;
        IsUsed = false;
        AnswerBox.InitData(answer, type);
    }

    public async Task Spark(CancellationToken cancel)
    {
        electricRay.Owner.SetActive(true);
        await electricRay.Perform("tia dien", cancel);
        electricRay.Owner.SetActive(false);
    }
}

public sealed class BERV09PIBAnswerBox : Component
{
    [Scene] public WordFace Face { get; set; }

    public void InitData(BERV09PIBPictureData answer, ContentType type) =>
        Face.Show(answer with { text = answer.text.Replace(' ', '\n') }, type, pictureAloneIn: ContentType.TextToPicture);
}
