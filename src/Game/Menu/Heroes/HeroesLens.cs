using System.Numerics;
using Engine.Scenes;
using Game.Menu.Station;

namespace Game.Menu.Heroes;

/// <summary>Draws near to one hero, or back until many are in the picture, in a window of any shape.</summary>
public sealed class HeroesLens : Component
{
    private static readonly (Shot Near, Shot Far) s_tall = (Look(12, 0.9f, 36), Look(22, 0.2f, 36));
    private static readonly (Shot Near, Shot Far) s_wide = (
        Look(12, 0.95f, 25) with
        {
            Place = new(HeroesTabLayout.WideHeroX, 50),
        },
        Look(17, 0.5f, 25)
    );

    /// <param name="share">0: all of them. 1: the one in the middle.</param>
    public void Zoom(float share)
    {
        StageLens lens = Object.Get<StageLens>() ?? Object.Add<StageLens>();
        lens.AboveFooter = lens.WithoutFooter = Mix(s_tall, share);
        lens.Wide = Mix(s_wide, share);
        lens.Aim();
    }

    protected override void WhenCreated() => Zoom(1);

    private static Shot Look(float distance, float height, float fieldOfView) =>
        new(HeroesRow.Place + new Vector3(0, 1.9f, distance), HeroesRow.Place + new Vector3(0, height, 0), fieldOfView);

    private static Shot Mix((Shot Near, Shot Far) shots, float share) =>
        new(
            Vector3.Lerp(shots.Far.From, shots.Near.From, share),
            Vector3.Lerp(shots.Far.At, shots.Near.At, share),
            float.Lerp(shots.Far.FieldOfView, shots.Near.FieldOfView, share)
        )
        {
            Place = Vector2.Lerp(shots.Far.Place, shots.Near.Place, share),
        };
}
