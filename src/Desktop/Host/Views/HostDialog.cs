namespace Pivran.Desktop;

/// <summary>A question with two answers, or a notice with one.</summary>
public sealed class HostDialog : HostView
{
    [Scene]
    public sealed class Topic
    {
        public string Name { get; set; }
        public Sprite Picture { get; set; }
        public string Mood { get; set; } = "idle";

        /// <summary>The key of the green button's text.</summary>
        public string Yes { get; set; } = "common.ok";

        /// <summary>That of the other button, which a notice lacks.</summary>
        public string? No { get; set; }

        /// <summary>The green button must be held, as the cogwheel.</summary>
        public bool IsForGrownUps { get; set; }
    }

    [Scene] Topic[] topics;
    [Scene] Image picture;
    [Scene] SkeletonGraphic zur;
    [Scene] Text title, message, place;
    [Scene] SceneObject yes, no;
    [Scene] LongPress held;

    public bool WasAccepted { get; private set; }

    public void Begin(string topicName, string? placeText)
    {
        var topic = topics.Single(topic => topic.Name == topicName);
        picture.Sprite = topic.Picture;
        zur.Play(topic.Mood, loop: true);
        title.Value = Words($"host.{topic.Name}.title");
        message.Value = Words($"host.{topic.Name}.text");
        place.Value = placeText ?? "";
        place.Owner.Parent!.SetActive(placeText is not null);
        yes.GetInChildren<Text>()!.Value = held.Owner.GetInChildren<Text>()!.Value = Words(topic.Yes);
        yes.SetActive(!topic.IsForGrownUps);
        held.Owner.SetActive(topic.IsForGrownUps);
        held.Completed += Accept;
        no.GetInChildren<Text>()!.Value = Words(topic.No);
        no.SetActive(topic.No is not null);
    }

    static string Words(string? key) => Languages.Read(key) ?? key ?? "";

    void Accept()
    {
        WasAccepted = true;
        Close();
    }
}
