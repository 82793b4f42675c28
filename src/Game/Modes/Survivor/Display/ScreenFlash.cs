/*
 * Flashes the White image through a short animation that plays when its local event arrives.
 * WhenCreated builds the listener and the animation, then joins the full-screen feedback channel
 * if there is one, so Construct has to come before it.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Bonuses;
using Game.Looks;
using Game.Shell.Audio;
using Toolkit.Animations;
using Toolkit.Animations.Extentions;
using Toolkit.LocalEvents;

namespace Game.Modes.Survivor.Display;

/// <summary>The whole screen turns white for a moment, as when a bomb goes off.</summary>
public sealed class ScreenFlash : Component
{
    /// <summary>
    /// Times are shares of the animation: with 0.3 seconds in all, the opacity falls from 0.55 to
    /// 0.31 after 0.075 seconds and reaches zero at the end.
    /// </summary>
    private static readonly Gradient s_fading = new(
        (0, Colour.White.WithOpacity(0.55f)),
        (0.25f, Colour.White.WithOpacity(0.31f)),
        (0.5f, Colour.White.WithOpacity(0.14f)),
        (1, Colour.White.WithOpacity(0))
    );

    private ChannelsCollection? _channels;

    public Image White { get; set; } = null!;

    public void Construct(ChannelsCollection channels) => _channels = channels;

    protected override void WhenCreated()
    {
        LESAggregator ear = Object.Add<LESAggregator>();
        ear.PlayOn(
            SurvivorFeedbacksFullScreen.FlickWhiteFast,
            Object.Add<CoroutineAnimation>(flash =>
            {
                flash.DefaultDuration = 0.3f;
                flash.ExtentionsList.Add(new ImageAnimation(White, s_fading));
            })
        );
        // Without the collection or this channel the component still works, but hears nothing from
        // the channel.
        if (_channels?.TryGetChannel(ChannelsType.FullScrFeedback, out LESEventsChannel? flashes) == true)
            ear.Channels.AddChannel(flashes);
    }
}
