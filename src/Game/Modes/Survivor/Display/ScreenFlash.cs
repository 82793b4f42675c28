using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Battle.Bonuses;
using Game.Shell.Audio;
using Toolkit.LocalEvents;

namespace Game.Modes.Survivor.Display;

/// <summary>The whole screen turns white for a moment, as when a bomb goes off.</summary>
public sealed class ScreenFlash : Component
{
    private const float Strength = 0.55f;
    private const float Seconds = 0.3f;

    public Image White { get; set; } = null!;

    public void Construct(ChannelsCollection channels)
    {
        LESAggregator ear = Object.Get<LESAggregator>() ?? Object.Add<LESAggregator>();
        ear.AddCallback(SurvivorFeedbacksFullScreen.FlickWhiteFast, Flash);
        if (channels.TryGetChannel(ChannelsType.FullScrFeedback, out LESEventsChannel? flashes))
            flashes.Subscribe(ear);
    }

    private void Flash() =>
        Tween.Value(Strength, 0, Seconds, opacity => White.Tint = Colour.White.WithOpacity(opacity)).With(Ease.OutQuad).For(this);
}
