/// <summary>The sound waves of a speaker button, seen while the program speaks. The button then keeps its colours.</summary>
public sealed class Loudspeaker : Component
{
    [Scene] SceneObject waves;

    public bool IsSpeaking => waves.ActiveSelf;

    protected override void OnFrame() => waves.SetActive(Mixer.IsSpeaking);
}
