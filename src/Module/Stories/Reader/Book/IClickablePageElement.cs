namespace Pivran.Manager.Story.Shared;

/// <summary>Something on a page that answers a tap. The book finds it by the shape on its object.</summary>
public interface IClickablePageElement
{
    /// <summary>Where elements overlap, the highest gets the tap.</summary>
    int ZOrder { get; }

    /// <param name="position">In world units.</param>
    void TriggerClick(Vector2 position);
}
