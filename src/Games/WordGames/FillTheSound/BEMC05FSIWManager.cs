namespace Pivran.XQ5.BEMC05FillSoundInWord;

/// <summary>A pictured word lacks one sound, and the child taps it among others. Then the word is sounded out.</summary>
public sealed class BEMC05FSIWManager : WordGameManager<BEMC05FSIWDataChanner, BEMC05FSIWState>
{
    protected override void Begin() => BEMC05FSIWHandleData.TriggerFinishState(BEMC05FSIWState.InitData);
}
