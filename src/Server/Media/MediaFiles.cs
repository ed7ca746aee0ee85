using Microsoft.AspNetCore.StaticFiles;
using Microsoft.Extensions.FileProviders;

namespace Pivran.Server;

/// <summary>The media host: plain files, with HEAD and ranges.</summary>
sealed class MediaFiles(string[] folders) : IDisposable
{
    /// <summary>Paths that the program builds by itself instead of taking them from the manifest.</summary>
    static readonly (string Asked, string Folder)[] Aliases =
    [
        ("App/zip/hdr/word_bundle/android/", MediaLayout.Words),
        ("upload/cms_platform/thumb/game-category/", MediaLayout.Thumbs),
        (MediaLayout.Games + "android/", MediaLayout.Games),
    ];

    readonly PhysicalFileProvider[] providers = [.. folders.Select(folder => new PhysicalFileProvider(Path.GetFullPath(folder)))];

    /// <summary>Read anew for every request, so that what is published while the server runs is served at once.</summary>
    public T? Read<T>(string name) where T : class =>
        Json.ReadFile<T>(folders.Select(folder => Path.Combine(folder, name)).FirstOrDefault(File.Exists));

    public void ServeIn(WebApplication app)
    {
        app.Use((context, next) =>
        {
            context.Request.Path = new(WithoutAlias(context.Request.Path.Value ?? ""));
            return next(context);
        });
        var files = new StaticFileOptions
        {
            RequestPath = MediaLayout.Root.TrimEnd('/'),
            FileProvider = new CompositeFileProvider(providers),
            ContentTypeProvider = new FileExtensionContentTypeProvider
            {
                Mappings = { [".ogg"] = "audio/ogg", [".srt"] = "text/plain; charset=utf-8" },
            },
            ServeUnknownFileTypes = true,
            DefaultContentType = "application/octet-stream",
        };
        // With a slash behind its name even a hidden file is found, though it then fails to open.
        app.UseWhen(context => !context.Request.Path.Value!.EndsWith('/'), branch => branch.UseStaticFiles(files));
    }

    public void Dispose() => Array.ForEach(providers, provider => provider.Dispose());

    static string WithoutAlias(string path) =>
        Aliases.Aggregate(path, (known, alias) => known.Replace(MediaLayout.Root + alias.Asked, MediaLayout.Root + alias.Folder));
}
