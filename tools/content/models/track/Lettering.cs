using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

/// <summary>This class bends neon tubes into the few letters and figures that the track's signs need.</summary>
static class Lettering
{
    /// <summary>Each stroke is a run of points on a keypad: 1 is the lower left, 5 the middle and 9 the upper right.</summary>
    static readonly Dictionary<char, string> strokes = new()
    {
        ['0'] = "413974",
        ['1'] = "82",
        ['2'] = "796413",
        ['3'] = "7931 56",
        ['4'] = "746 93",
        ['A'] = "1793 46",
        ['E'] = "9713 45",
        ['L'] = "713",
        ['N'] = "17 73 39",
        ['P'] = "17964",
        ['V'] = "72 29",
    };

    /// <summary>Builds a line of text that faces +z, centred on the origin.</summary>
    public static Mesh Of(string text, float height)
    {
        var line = new Mesh();
        for (int i = 0; i < text.Length; i++)
        {
            float middle = (i - (text.Length - 1) / 2f) * height * .92f;
            Vector3 Point(char key) => V3(middle + ((key - '1') % 3 - 1) * height * .28f, ((key - '1') / 3 - 1) * height / 2, 0);
            foreach (string stroke in strokes[text[i]].Split(' '))
                line.Add(Sweep(Circle(height * .075f, 5), Along(Pipe(height * .13f, 2, [.. stroke.Select(Point)]), Vector3.UnitZ)));
        }
        return line;
    }
}
