Runtime.Start();
Log.Written += entry => (entry.Level >= LogLevel.Warning ? Console.Error : Console.Out).WriteLine(entry.Text);

if (args is ["--sheet", var skeleton, var png, .. var animations])
    return ContactSheet.Save(skeleton, png, animations) ? 0 : 1;

try
{
    using var window = new Window("Pivran");
    using var speakers = Speakers.Open();
    if (args is ["--scenes", .. var scene])
        Pivran.Tools.SceneBrowser.Start(scene.FirstOrDefault()).Forget();
    window.Run();
    return 0;
}
catch (DisplayException failure)
{
    Console.Error.WriteLine($"Pivran cannot start. {failure.Message}");
    return 1;
}
