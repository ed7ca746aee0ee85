/// <summary>Marks a gate in a template. It has no behaviour.</summary>
public sealed class GateCtrl : Component;
