using Pivran.Game.Helper;

namespace Pivran.Game.BEIV01Dinosaur;

/// <summary>A word that floats above an obstacle. Its own rectangle is the obstacle's zone.</summary>
public sealed class ItemGroup : Component
{
    [Scene] BEIV01TextBox textBox;
    [Scene] SceneObject obstacle, collected;

    AudioClip? audio;

    [Scene] public SceneObject WordZone { get; set; }

    [Scene] public BEIV01GuidingHand Hand { get; set; }

    public void SetItem(BEIV01Item item)
    {
        audio = item.AudioItem;
        if (audio is null) DebugPivran.Log(() => "AudioWordNUll");
        textBox.SetText(item.Text);
    }

    public void Collect()
    {
        PlayAudioHelper.PlayAudio(audio);
        WordZone.SetActive(false);
        obstacle.SetActive(false);
        collected.SetActive(true);
    }
}

/// <summary>The groups still to come, as its children. It stands to the right of the screen.</summary>
public sealed class ItemPool : Component
{
    [Scene] ItemGroup itemTemplate;

    public void Fill(List<BEIV01Item> items)
    {
        foreach (var (index, item) in items.Index())
        {
            var group = itemTemplate.Copy(Owner);
            group.Owner.Name = $"{index} {item.Text}";
            group.Owner.Position = Owner.Position;
            group.SetItem(item);
        }
    }

    /// <summary>Hands the next group to the world; null when none is left.</summary>
    public ItemGroup? SendInto(LoopBackGround world)
    {
        if (Owner.Children is not [var next, ..]) return null;
        next.SetParent(world.Owner);
        return next.Require<ItemGroup>();
    }

    /// <summary>It will be the next to come.</summary>
    public void PutBack(ItemGroup group)
    {
        group.Owner.SetParent(Owner);
        group.Owner.MoveToBack();
        group.Owner.Position = Owner.Position;
    }
}
