/*
 * Puts a heart and five balls on one floor so that a single picture compares the looks a model can
 * take: an emptied fill, high gloss, half opacity, a partial dissolve and a flash, with the lime
 * ball left plain as the measure.
 */
using System.Numerics;
using Engine.Drawing;
using Game.Looks;

namespace Gallery.Exhibits;

internal static class LightExhibits
{
    public static readonly Exhibit[] All = [new("light", ShowLight)];

    private static void ShowLight(Room room)
    {
        room.AddFloor();
        room.Show(Models.Get("heart"), new Vector3(0, 1.7f, -1)).Look.FilledTo = 0;
        room.Show(Shapes.Ball(Palette.Lime), new Vector3(-1.4f, 0, 0));
        room.Show(Shapes.Ball(Palette.Coral, gloss: 255), new Vector3(0, 0, 0.4f));
        ModelView ghost = room.Show(Shapes.Ball(Palette.Sky), new Vector3(1.4f, 0, 0));
        ghost.Look.Tint = Colour.White.WithOpacity(0.5f);
        room.Show(Shapes.Ball(Palette.Gold), new Vector3(-0.7f, 0, -1.4f)).Look.Dissolve = 0.45f;
        room.Show(Shapes.Ball(Palette.Grape), new Vector3(0.7f, 0, -1.4f)).Look.Flash = Colour.White.WithOpacity(0.6f);
    }
}
