namespace Pivran.Localization.SmartString;

/// <summary>Gives two fixed arguments to the smart string of its object.</summary>
public sealed class ChangeTextManager : Component
{
    const string characterName = "PlayerOne";
    const int characterAge = 25;

    protected override void OnStart() => Owner.Require<LocalizedSmartString>()
        .SetArguments(new() { ["holdername"] = characterName, ["holderage"] = $"{characterAge}" });
}
