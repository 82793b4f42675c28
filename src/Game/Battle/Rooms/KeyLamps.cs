using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Cameras;
using Game.Battle.Display;
using Game.Battle.Signals;
using Game.Looks;
using Game.Looks.Creatures;
using Game.Looks.Sounds;
using Toolkit.Animations;
using Toolkit.Animations.Extentions;
using Toolkit.LocalEvents;

namespace Game.Battle.Rooms;

/// <summary>Raised on a locked door's view with each key that it hears.</summary>
/// <param name="Count">So many by now.</param>
public readonly record struct KeyHeard(int Count);

/// <summary>
/// Keyholes over a locked gate, one for each key. They light up as the keys come in. Where light has to fall into an eye
/// there is an eye, or players would look for one more key.
/// </summary>
public sealed class KeyLamps : Component
{
    private const float Size = 5;

    /// <summary>More of them move closer together, so that all are over the gate.</summary>
    private const float Row = 20;

    /// <summary>What "things/laser-eye" calls.</summary>
    private static readonly TextIDProperty s_beam = new("beam");

    private static readonly Colour s_dark = Colour.White.WithOpacity(0);
    private static readonly Colour s_lit = Colour.FromRgb(Palette.Sun);

    private static readonly Gradient s_lighting = new((0, Colour.White), (0.4f, Colour.White), (1, s_lit));

    /// <summary>The gate is far from the keys, and often light behind the lamps: how many are lit must be seen at a glance.</summary>
    private static readonly Colour s_unlit = Colour.FromRgb(0x6A5A8C);

    private readonly List<Sprite> _lamps = [];
    private readonly List<ModelView> _plates = [];
    private PlusOneManager _counted = null!;

    public int Lit { get; private set; }

    /// <param name="height">Of the middle of the lamps.</param>
    public static void AddTo(SceneObject bars, LESAggregator door, TextIDProperty[] keys, float height)
    {
        KeyLamps lamps = bars.AddChild("Keys").Add<KeyLamps>();
        lamps.Transform.LocalPosition = new Vector3(0, height, 0);
        lamps._counted = lamps.Object.AddChild("Counted").Add<PlusOneManager>();
        lamps._counted.Transform.LocalPosition = new Vector3(0, Size, 0);
        lamps._counted.Transform.LocalScale = new Vector3(2);
        float width = MathF.Min(Row / keys.Length, 4.6f);
        for (int i = 0; i < keys.Length; i++)
            lamps.AddLamp(keys[i].Equals(s_beam), (i - (keys.Length - 1) / 2f) * width, width / 4.6f);
        door.AddCodeEventListener<KeyHeard>(lamps, heard => lamps.Light(heard.Count));
    }

    private void AddLamp(bool isEye, float x, float scale)
    {
        SceneObject lamp = Object.AddChild("Keyhole");
        lamp.Transform.LocalPosition = new Vector3(x, 0, 0);
        lamp.Transform.LocalScale = new Vector3(scale);
        _lamps.Add(lamp.Add<Sprite>(shine => (shine.Shape, shine.Colour, shine.Glow) = (BrushShape.Glow, s_dark, 0.7f)));
        lamp.Add<CoroutineSpriteAnimationExtention>(shine => shine.Gradient = s_lighting);
        lamp.AddSpring(0.45f, (0, 1), (0.3f, 1.7f), (0.65f, 0.85f), (1, 1)).OfAnySize();
        SceneObject plate = lamp.AddChild("plate");
        plate.Transform.LocalScale = new Vector3(Size);
        plate.Add<CameraLook>();
        // The hole is in its front, and what is turned as the camera shows its back.
        SceneObject front = plate.AddChild("front");
        front.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        ModelView shown = front
            .Add<Furnishing>(furnishing => furnishing.Model = new ModelKey(isEye ? "eye-sign" : "keyhole"))
            .View;
        // The eye is known by its colours.
        shown.Look.Tint = isEye ? Colour.White : s_unlit;
        _plates.Add(shown);
    }

    private void Light(int count)
    {
        for (; Lit < Math.Min(count, _lamps.Count); Lit++)
        {
            Sprite lamp = _lamps[Lit];
            lamp.Size = new Vector2(9);
            _plates[Lit].Look.Tint = Colour.White;
            lamp.Object.Require<CoroutineAnimation>().Play();
            Loop.GetOrCreate<Splashes>().Burst(lamp.Transform.Position, s_lit, 1);
            Loop.TryGet<GameSounds>()?.Play(Effect.Unlock);
            _counted.Show();
        }
    }
}
