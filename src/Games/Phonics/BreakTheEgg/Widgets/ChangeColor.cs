public static class ChangeColor
{
    /// <summary>Colours every occurrence of the target, in any letter case, and writes it as the target is written.</summary>
    public static void ChangeColorOfCharacter(Text label, string? target, string color)
    {
        if (string.IsNullOrWhiteSpace(target)) return;
        label.Value = label.Value.Replace(target, $"<color={color}>{target}</color>", StringComparison.OrdinalIgnoreCase);
    }
}
