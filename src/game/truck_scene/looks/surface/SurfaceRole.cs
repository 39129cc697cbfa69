namespace Zanth.Game;

/// <summary>The role of a vehicle's material, which decides the refit steps that affect it.</summary>
public enum SurfaceRole
{
    /// <summary>A surface that only wears and is renewed, such as rubber, iron and lamps.</summary>
    Fixed,

    /// <summary>Sheet metal in the vehicle's main colour.</summary>
    Body,

    /// <summary>Bodywork that carries side paint and signs.</summary>
    Livery,

    /// <summary>Sheet metal in a second colour, such as roof, rims and trim.</summary>
    Trim,

    /// <summary>A surface that takes a colour but no lacquer, such as the frame and leather.</summary>
    Dyed,

    /// <summary>Metal whose finish can be chosen.</summary>
    Bright,
    Glass,
}
