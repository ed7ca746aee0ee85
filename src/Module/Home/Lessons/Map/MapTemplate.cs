namespace Pivran.UI.Lesson;

static class MapTemplate
{
    /// <summary>A part of the map, named after its address. Null, with the reason in the log, if it cannot be loaded.</summary>
    public static async Task<T?> Create<T>(string address, SceneObject parent, CancellationToken cancel) where T : Component
    {
        try
        {
            var instance = await Catalogue.Create(address, parent, cancel);
            instance.Name = address;
            if (instance.Get<T>() is { } part)
                return part;

            instance.DestroyNow();
            Log.Error($"The template {address} failed to load: its root carries no {typeof(T).Name}.");
        }
        catch (AssetException failure)
        {
            Log.Error($"The template {address} failed to load: {failure.Message}");
        }

        cancel.ThrowIfCancellationRequested();
        return null;
    }
}
