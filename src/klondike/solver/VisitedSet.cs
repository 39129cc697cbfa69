namespace Pelvane.Klondike;

/// <summary>
/// A hash set of the states that need no second visit. With draws of three, a waste that is three cards shorter reaches all that the longer
/// one does, and any waste reaches all that an empty one does. Each entry therefore keeps, in seven spare bits, the shortest waste for each
/// remainder modulo three.
/// </summary>
sealed class VisitedSet
{
    const int LeadBits = 7,
        Leads = 9;

    ulong[] entries = new ulong[1 << 10];
    int count;

    /// <returns>False when an earlier state already reaches everything that this one does.</returns>
    public bool Add(PackedState state)
    {
        if (count > entries.Length / 2)
            Grow();

        ref ulong entry = ref Find(state.Shape);
        bool isNew = entry == 0;
        var (second, first) = Math.DivRem((int)(entry & (1 << LeadBits) - 1), Leads);
        ref int lead = ref state.Offset % 3 == 1 ? ref first : ref second;
        int own = state.Offset == 0 ? 0 : Leads - 1 - state.Offset / 3;
        if (!isNew && own <= lead)
            return false;

        if (isNew)
            count++;
        lead = Math.Max(lead, own);
        entry = state.Shape << LeadBits | (uint)(second * Leads + first);
        return true;
    }

    ref ulong Find(ulong shape)
    {
        ulong hash = shape * 0x9E3779B97F4A7C15;
        int place = (int)(hash >> 32 ^ hash) & entries.Length - 1;
        while (entries[place] != 0 && entries[place] >> LeadBits != shape)
            place = place + 1 & entries.Length - 1;
        return ref entries[place];
    }

    void Grow()
    {
        var old = entries;
        entries = new ulong[old.Length * 2];
        foreach (ulong entry in old)
            if (entry != 0)
                Find(entry >> LeadBits) = entry;
    }
}
