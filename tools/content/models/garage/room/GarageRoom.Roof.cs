using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

// This file builds the trusses, the boarded roof and the gables.
sealed partial class GarageRoom
{
    static readonly float pitch = MathF.Atan2(Ridge - Eaves, Side),
        slopeLength = Side / MathF.Cos(pitch);

    /// <summary>Builds a king-post truss on two posts with knee braces.</summary>
    static Furniture Truss()
    {
        var truss = new Furniture { Cell = .6f };
        truss.Slab(Timber, 0, Eaves - .06f, 0, 2 * Side, .24f, .18f, .016f);
        truss.Slab(Timber, 0, Eaves + .17f, 0, .16f, Ridge - Eaves - .25f, .15f, .012f);
        foreach (int side in Props.Sides)
        {
            truss.Slab(Timber, side * (Side - .05f), 0, 0, .16f, Eaves - .05f, .19f, .016f);
            truss.Beam(Timber, new(side * Side, Eaves - .08f), new(0, Ridge - .12f), .19f, .14f);
            truss.Beam(Timber, new(side * .05f, Eaves + .26f), new(side * 1.5f, Eaves + .7f), .11f, .1f);
            truss.Beam(Timber, new(side * (Side - .08f), Eaves - .62f), new(side * (Side - .7f), Eaves), .11f, .1f);
        }
        return truss;
    }

    void Roof()
    {
        const int boards = 15;
        const float gap = .012f;
        foreach (int side in Props.Sides)
        {
            var slope = new Furniture { Cell = .8f };
            float width = slopeLength / boards;
            for (int i = 0; i < boards; i++)
                slope.Add(Boards, RoomShapes.Sheet(V3(i * width, 0, Back), V3(width - gap, 0, 0), V3(0, 0, Front - Back), .6f));
            foreach (float along in new[] { .02f, 1.05f, 2.6f })
                slope.Slab(Timber, along, -.12f, (Back + Front) / 2, .1f, .12f, Front - Back);
            foreach (int bay in new[] { 0, 2, 4 })
                slope.Put(
                    Window(1.2f, 1.5f, columns: 2, rows: 2),
                    Matrix4x4.CreateRotationX(90 * Deg) * Matrix4x4.CreateTranslation(1.82f, 0, Back + (bay + .5f) * Bay)
                );
            foreach (var (finish, mesh) in slope.Parts)
            {
                mesh.RotZ(-pitch / Deg).Move(0, Ridge, 0);
                Add(finish, side > 0 ? mesh : mesh.Mirror());
            }
        }
        Put(Gable(), 0, 0, Back);
        Put(Gable(), 0, 0, Front, 180);
    }

    static Furniture Gable()
    {
        const float width = .25f;
        var gable = new Furniture();
        for (float x = -Side; x < Side - .01f; x += width)
        {
            // Each board ends just below the roof, so that its upper vertices receive light.
            var board = RoomShapes.Sheet(V3(x, 0, 0), V3(width - .012f, 0, 0), Vector3.UnitY, .26f);
            for (int i = 0; i < board.Points.Count; i++)
            {
                var p = board.Points[i];
                board.Points[i] = p with { Y = Eaves + p.Y * (Ridge - Eaves) * (1.001f - MathF.Abs(p.X) / Side) };
            }
            gable.Add(Boards, board);
        }
        return gable;
    }
}
