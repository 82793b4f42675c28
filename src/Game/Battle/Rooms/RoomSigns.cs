/*
 * Builds two signs in code, without a ready-made asset: a line of arrows running ahead, and a
 * progress bar in the world. Both go through Build, which puts the view, its event aggregator and
 * its component provider on a fresh root and lets the sign's callback add its own parts. What the
 * callback returns joins the components that the entity gets from the view.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Providers;
using Game.Battle.Space;
using Game.Battle.Views;
using Game.Looks;
using Toolkit.LocalEvents;

namespace Game.Battle.Rooms;

/// <summary>Signs that lead through a floor.</summary>
public static class RoomSigns
{
    /// <summary>Golden arrowheads that run ahead of the hero.</summary>
    public static EntityView ArrowToTarget() =>
        Build(
            "Way on",
            root =>
            {
                root.Add<RunningArrows>();
                return [];
            }
        );

    public static EntityView OpenItemProgressBar() =>
        Build(
            "Opening",
            root =>
            {
                var bar = root.Add<WorldProgressBar>();
                // The entity gets the bar as a component, so a system can move it without
                // searching the view for it.
                return [new ComponentProvider<ProgressBar>(new ProgressBar { progressBar = bar })];
            }
        );

    private static EntityView Build(string name, Func<SceneObject, IComponentProvider[]> fill)
    {
        var template = new Template(
            name,
            root =>
            {
                EntityView view = root.Add<EntityView>();
                view.LESAggregator = root.Add<LESAggregator>();
                // The callback runs while this list is being built, so the view and the aggregator
                // are already on the root by then.
                view.ComponentsProvider = new EntityComponentsProvider([
                    new ComponentProvider<UseWorldCoordsTag>(default),
                    .. fill(root),
                ]);
            }
        );
        return template.Prototype.Require<EntityView>();
    }

    private sealed class RunningArrows : Component
    {
        private const float HeadsPerSecond = 1.6f;

        private Line _line = null!;

        protected override void WhenCreated()
        {
            _line = Object.Add<Line>();
            (_line.IsLocal, _line.IsFlat, _line.Width, _line.Glow) = (true, true, 3.2f, 0.25f);
            // His head hides what lies closer behind him.
            _line.Span(new Vector3(0, 0.5f, 12), new Vector3(0, 0.5f, 24));
            Colour gold = Colour.FromRgb(Palette.Sun);
            (_line.StartColour, _line.EndColour) = (gold, gold.WithOpacity(0.2f));
        }

        /// <summary>
        /// The remainder keeps the value small, since a float loses its fine steps as it grows. At
        /// 1.6 heads a second it wraps after 625 seconds, by a whole 1000 heads.
        /// </summary>
        protected override void EveryFrame() => _line.Arrows = (float)(Clock.Now * HeadsPerSecond % 1000);
    }
}
