namespace Pivran.Manager.Story.VideoStory;

/// <summary>A frozen picture of a video page, which slides away while the page begins again.</summary>
public sealed class VideoClonePage : Component
{
    [Scene] Image snapshot;

    public void InitializeFromTexture(Texture? texture)
    {
        if (texture is null) return;
        snapshot.Texture = texture;
        snapshot.Owner.Size = texture.Size * (Owner.Height / texture.Height);
        snapshot.Enabled = true;
    }
}
