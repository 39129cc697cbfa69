namespace Game.Common;

// Takes over what the player has done on another computer while this one, which is ahead, had no connection.
partial class SynchroniesController
{
    /// <summary>The id of another computer's copy of which this progress now holds everything. It is empty when the server need not check it.</summary>
    string? seenCopy;

    /// <summary>The id of the latest copy on the server that this progress contains.</summary>
    public string SeenCopy => seenCopy ?? agreedCopy.Value;

    /// <summary>
    /// Asks for a save that replaces the server's copy if that has nothing to show here, as when it is only an earlier one of this computer.
    /// Whoever leaves the account is not asked, so its progress is taken over at once.
    /// </summary>
    bool TryPassOver(Dictionary<string, object>? cloudData)
    {
        if (DecodeUsable(cloudData) is not { } copy)
        {
            seenCopy = "";
            TrySynchroniesUserData(SynchroniesTiming.Loading);
            return true;
        }
        if (!isLeaving && Sections.Exists(section => section.NeedsRestart && section.FindMissing(copy) != null))
            return false;
        TakeOverMissing(copy);
        return true;
    }

    /// <returns>Whether anything was missing.</returns>
    bool TakeOverMissing(CloudCopy copy)
    {
        bool any = false;
        foreach (var section in Sections)
            Guard.Run(section.GetType().Name, () => any |= section.FindMissing(copy)?.Invoke() == true);
        // A server that names the copy otherwise would send it again without end.
        seenCopy = SeenCopy == copy.Id ? "" : copy.Id;
        if (any)
            this.SendEvent(new CloudCopyAppliedEvent());
        TrySynchroniesUserData(SynchroniesTiming.Loading);
        return any;
    }
}
