namespace Pelvane.Content.Photos;

/// <summary>The journey's photos that are drawn by code. The first eight are files in content/photo.</summary>
static class JourneyPhotos
{
    /// <summary>The scenes by the photos' ids.</summary>
    public static readonly SortedDictionary<int, Action<Sketch>> Scenes = new()
    {
        [9] = Plains.TulipFields,
        [10] = Coasts.PalmBeach,
        [11] = Heights.BlossomPeak,
        [12] = Towns.MarketSquare,
        [13] = Plains.CanyonArch,
        [14] = Coasts.Fjord,
        [15] = Towns.Fairground,
        [16] = Heights.Waterfall,
        [17] = Plains.WindFarm,
        [18] = Heights.AutumnRailway,
        [19] = Coasts.Harbour,
        [20] = Plains.Savannah,
        [21] = Towns.LakeCastle,
        [22] = Heights.RiceTerraces,
        [23] = Towns.NightCity,
        [24] = Plains.BalloonMorning,
        [25] = Heights.Volcano,
        [26] = Towns.RocketPark,
        [27] = Coasts.StarLake,
        [28] = Towns.WorkshopNight,
    };
}
