using static Pivran.XQ5.BESTW01SortTheWords.BESTW01HandleData;

namespace Pivran.XQ5.BESTW01SortTheWords;

/// <summary>A box with a face and the name of a kind.</summary>
[Requires(typeof(DropTarget))]
public sealed class BESTW01Box : BaseButton
{
    const float PopSeconds = 0.4f;
    const int MostCardsToRecover = 4;

    [Scene] SkeletonGraphic skeletonBox, fireWork;
    [Scene] BaseText textData;

    /// <summary>Peeps out of the box, for a child who cannot read its name.</summary>
    [Scene] Image example;

    /// <summary>Where sorted things look out, so that the box fills as the belt empties. The last is taken first.</summary>
    [Scene] List<Image> collected;

    BESTW01BoxConfig boxConfig;
    string typeBox;
    List<Answer> words = [];
    int countItemDrag;

    public AudioClip? AudioBox { get; private set; }
    public Text Label => textData.Owner.Require<Text>();
    public DropTarget Target => Owner.Require<DropTarget>();

    public void InitData(string name, List<Answer> itsWords, BESTW01BoxConfig config)
    {
        countItemDrag = 0;
        typeBox = name;
        words = itsWords;
        AudioBox = words[0].AudioAnswer;
        example.Sprite = words[0].ImageAnswer;
        boxConfig = config;
        textData.SetText(name);
    }

    /// <summary>The name of its kind.</summary>
    public string GetTypeBox() => typeBox;

    /// <summary>Also the card of another kind, if its word belongs to both.</summary>
    public bool Takes(Answer answer) =>
        answer.TypeBox == typeBox || words.Exists(word => WordComparer.ByText.Equals(word.Text, answer.Text));

    public override void Enable(bool isEnable) => Owner.Require<Button>().Interactable = isEnable;

    public override void OnClick() => TriggerStateInput(BESTW01UserInput.ClickBox, Owner);

    /// <summary>Plays a movement, and tells its seconds.</summary>
    public float Act(string movement, bool thenRests = true)
    {
        skeletonBox.Play(Variant(movement));
        if (thenRests) skeletonBox.Queue(Variant(boxConfig.boxNormal), loop: true);
        return skeletonBox.DurationOf(Variant(movement));
    }

    /// <summary>A card of its kind is on the way.</summary>
    public void Expect()
    {
        countItemDrag++;
        Act(boxConfig.boxNormal);
    }

    public async Task Rejoice(Sprite? picture)
    {
        Collect(picture);
        var joy = Wait.Seconds(Act(boxConfig.boxCorrect), DestroyToken);
        fireWork.Owner.SetActive(true);
        await fireWork.Perform(Chance.Pick(boxConfig.fireworks), DestroyToken);
        fireWork.Owner.SetActive(false);
        await joy;
    }

    public float Refuse() => Act(boxConfig.boxWrong, thenRests: countItemDrag <= MostCardsToRecover);

    void Collect(Sprite? picture)
    {
        if (picture is null || picture == example.Sprite) return;
        if (collected.FindLast(place => !place.Owner.ActiveSelf) is not { } free) return;
        free.Sprite = picture;
        free.Owner.SetActive(true);
        free.Owner.Scale = Vector2.Zero;
        free.Owner.ScaleTo(1, PopSeconds).Eased(Ease.OutBack);
    }

    static string Variant(string movement) => ReplaceTwoNumbers(movement, 1, 0);
}
