namespace Game.Controller;

/// <summary>Where an <see cref="InnerLink"/> leads.</summary>
public enum LinkType
{
    InnerTypeUnknown = -1,
    InnerTypeShop,
    InnerTypeEmail,
}

/// <summary>Opens the place in the game that a push message links to. Only links to the mailbox lead anywhere.</summary>
public sealed class InnerLinkController : ServerController
{
    public InnerLinkController() => Handle<InnerLinkEvent>(OnInnerLinkEvent);

    void OnInnerLinkEvent(InnerLinkEvent e)
    {
        if (e.InnerLink is not { } link)
            return;
        Log.Info($"Inner link: type {link.innertype}, levels {link.firstlevel} and {link.secondlevel}, extra \"{link.extra}\"");
        OnInnerLink(link);
    }

    public void OnInnerLink(InnerLink link)
    {
        if ((LinkType)link.innertype == LinkType.InnerTypeEmail)
            OnLinkEmail();
    }

    static void OnLinkEmail() => CommonFeedbackAndEmailPanel.OpenTab(CommonFeedbackAndEmailPanelData.MailTab);
}
