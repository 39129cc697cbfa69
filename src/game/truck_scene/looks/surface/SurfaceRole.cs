namespace Zanth.Game;

/// <summary>What a vehicle's material is, and with that which steps of a refit concern it.</summary>
public enum SurfaceRole
{
    /// <summary>Only gets old and new: rubber, iron, lamps.</summary>
    Fixed,

    /// <summary>Sheet in the vehicle's own colour.</summary>
    Body,

    /// <summary>Body that carries side paint and signs.</summary>
    Livery,

    /// <summary>Sheet in a second colour: roof, rims, trim.</summary>
    Trim,

    /// <summary>Takes a colour, but no lacquer: the frame, leather.</summary>
    Dyed,

    /// <summary>Metal whose finish can be chosen.</summary>
    Bright,
    Glass,
}
