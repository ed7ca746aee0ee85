namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>The numbered place of one page.</summary>
public sealed class BERVS02JPCardShadow : DropTarget
{
    [Scene] BaseText textOrder;

    public int Order { get; private set; }

    public void InitData(int order)
    {
        Owner.Name = $"BERVS02JPShadow_{order}";
        Order = order;
        textOrder.SetText($"{order}");
    }
}
