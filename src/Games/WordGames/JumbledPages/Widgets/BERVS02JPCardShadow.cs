namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>The numbered place of one page.</summary>
public sealed class BERVS02JPCardShadow : DropTarget
{
    [Scene] BaseText textOrder;

    public BERVS02JPConversationData Page { get; private set; }

    public void InitData(BERVS02JPConversationData page)
    {
        Owner.Name = $"BERVS02JPShadow_{page.Order}";
        Page = page;
        textOrder.SetText($"{page.Order}");
    }
}
