/*
 * Draws a unit's health as three bars and a number on one anchor. UpdateView sets the front bar at
 * once, then EveryFrame lets _progressBar and the number run after it through Follow until
 * _shownHp meets _prevHpValue. The colours are worked out in SetAlphaProgress from the style,
 * IsLow and the current alpha, so whatever changes one of these has to call it again.
 * SetVisibility fades the whole through that same method and keeps the running animation in _fade.
 */
using System.Buffers;
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Looks;
using Toolkit.Lists;
using Toolkit.Texts;

namespace Game.Battle.Display;

/// <summary>The bar above a hero: what is left, what was just lost, and the number.</summary>
public sealed class UnitHealth : Component, IViewHealthRefreshable
{
    /// <summary>
    /// Passed in place of a health, it means "use what is known already": the last health for a
    /// previous value, the present maximum for a start value.
    /// </summary>
    private const float Stored = -1;
    private const float FollowTime = 0.75f;
    private const float FadeTime = 0.25f;

    /// <summary>Below this share the bar warns.</summary>
    private const float Low = 1 / 3f;

    private static readonly Vector2 s_size = new(9.5f, 1.7f);
    private static readonly Vector3 s_place = new(0, 14, 0);
    private static readonly Style[] s_styles =
    [
        new(Colour.FromRgb(Palette.Ink, 0.85f), Colour.FromRgb(Palette.Lime), Colour.FromRgb(Palette.Sun)),
        new(Colour.FromRgb(Palette.Ink, 0.85f), Colour.FromRgb(Palette.Coral), Colour.FromRgb(Palette.Sun)),
    ];

    private static readonly Colour s_warning = Colour.FromRgb(Palette.Rose);

    private readonly ArrayBufferWriter<char> _number = new(16);
    private SceneObject _anchor = null!;
    private Bar _progressBar = null!;
    private Bar _frontBar = null!;
    private Bar _additionalBar = null!;
    private WorldText _healthText = null!;
    /// <summary>
    /// The fade in progress. It is deleted before another begins and when the component is
    /// destroyed, or its callbacks would go on changing the bars.
    /// </summary>
    private PackedDataID _fade;
    private Style _style = s_styles[0];
    private float _alpha = 1;
    /// <summary>
    /// The latest health received. It serves as the previous value of the next update and as the
    /// goal of _shownHp.
    /// </summary>
    private float _prevHpValue;
    private float _maxHpValue;
    private float _shownHp;
    private float _followSpeed;

    public readonly record struct Style(Colour BackColor, Colour FillColor, Colour DamageColor);

    /// <summary>Told what it was, what is left, and of how much.</summary>
    public event Action<float, float, float>? Changed;

    public bool IsHide { get; private set; }

    /// <summary>Little is left, but not nothing.</summary>
    public bool IsLow { get; private set; }

    public static UnitHealth AddTo(SceneObject unit) => unit.AddChild("Health").Add<UnitHealth>();

    public void UpdateView(float previousValue, float currentValue, float startValue)
    {
        // Has to be settled before _prevHpValue takes the new health below, or the loss would come
        // out as zero.
        if (previousValue == Stored)
            previousValue = _prevHpValue;
        if (startValue != Stored)
            _maxHpValue = startValue;
        _prevHpValue = currentValue;
        Changed?.Invoke(previousValue, currentValue, _maxHpValue);
        // Nobody needs a bar over a body.
        _anchor.ActiveSelf = currentValue > 0 && !IsHide;
        // Health may exceed the maximum: 120 of 100 is a share of 1.2, which fills the front bar
        // and gives the additional one 0.2.
        float share = ShareOf(currentValue);
        _frontBar.Value = MathF.Min(share, 1);
        _additionalBar.Value = MathF.Max(share - 1, 0);
        // Compares the whole range test with IsLow, so the bars are recoloured only when the
        // warning begins or ends. With a maximum of 100, 30 turns it on, and both 50 and 0 turn it
        // off.
        if (share is > 0 and < Low != IsLow)
        {
            IsLow = !IsLow;
            SetAlphaProgress(_alpha);
        }
        // The run starts again from the previous value, even if an earlier one had not finished.
        // Its speed closes the whole gap in FollowTime: from 100 to 40 in 0.75 seconds is 80 a
        // second.
        _shownHp = previousValue;
        _followSpeed = MathF.Abs(currentValue - previousValue) / FollowTime;
        // A step of 0 moves nothing, but draws the bar and the number at their new start.
        Follow(0);
    }

    public void Initialize(bool resetScale, float startValue)
    {
        if (startValue != Stored)
            (_prevHpValue, _maxHpValue) = (startValue, startValue);
        _shownHp = _maxHpValue;
        IsLow = false;
        // Comes after IsLow is cleared, because the front bar's colour depends on it.
        SetAlphaProgress(_alpha);
        (_frontBar.Value, _additionalBar.Value) = (1, 0);
        Follow(0);
    }

    public void SetVisibility(bool isVisible, bool applyInstant, bool isPlayer)
    {
        // A player's own bar fades, but never goes.
        if (!isPlayer)
        {
            // IsHide is the opposite of visible, so two different values mean that the wanted
            // state is already there.
            if (isVisible != IsHide)
                return;
            IsHide = !isVisible;
        }
        // Needed for fading out as well, since an inactive anchor would show nothing of it. When
        // the fade ends, its callback switches the anchor off if IsHide is set, which never
        // happens for a player's own bar.
        _anchor.ActiveSelf = true;
        _fade.Delete();
        (float from, float to) = isVisible ? (0f, 1f) : (1f, 0f);
        if (applyInstant)
        {
            SetAlphaProgress(to);
            return;
        }
        var animation = new AnimationData(
            FadeTime,
            share => SetAlphaProgress(float.Lerp(from, to, MathF.Min(share, 1))),
            () => _anchor.ActiveSelf = !IsHide
        );
        _fade = DataSystemsUpdater.GetOrCreateSystem<AnimationSystem>().Add(animation, UpdateMethod.Update);
    }

    public void SetColorStyle(int index)
    {
        // An unknown index leaves the present style as it is.
        if (index < 0 || index >= s_styles.Length)
            return;
        _style = s_styles[index];
        SetAlphaProgress(_alpha);
    }

    protected override void WhenCreated()
    {
        _anchor = Object.AddChild("anchor");
        _anchor.Transform.LocalPosition = s_place;
        _progressBar = AddBar();
        _frontBar = AddBar();
        _additionalBar = AddBar();
        _healthText = _anchor.Add<WorldText>(text => text.Look = new TextLook(2.1f) { Thickness = 0.28f });
        SetAlphaProgress(1);
    }

    protected override void EveryFrame()
    {
        if (_shownHp != _prevHpValue)
            Follow(Clock.Delta * _followSpeed);
    }

    protected override void WhenDestroyed() => _fade.Delete();

    /// <summary>
    /// The backs start out transparent, and only _progressBar is given a visible one later, so the
    /// bars do not cover each other with theirs.
    /// </summary>
    private Bar AddBar() => _anchor.Add<Bar>(bar => (bar.Size, bar.Back) = (s_size, Colour.White.WithOpacity(0)));

    /// <summary>The number and the pale end of the bar go after the health.</summary>
    private void Follow(float step)
    {
        _shownHp = Math.Clamp(_prevHpValue, _shownHp - step, _shownHp + step);
        _progressBar.Value = ShareOf(_shownHp);
        // The buffer is used again for each number. Without the reset the new digits would be
        // added after the old ones.
        _number.ResetWrittenCount();
        RichTextEx.NumberFormatter.AppendShortNum(_number, MathF.Ceiling(_shownHp));
        _healthText.SetText(_number.WrittenSpan);
    }

    /// <summary>
    /// Without a maximum the share is 0, which avoids dividing by zero.
    /// </summary>
    private float ShareOf(float health) => _maxHpValue > 0 ? health / _maxHpValue : 0;

    private void SetAlphaProgress(float alpha)
    {
        // Remembered so that a change of style or warning in the middle of a fade can recolour at
        // the alpha reached so far.
        _alpha = alpha;
        _progressBar.Back = Faded(_style.BackColor);
        _progressBar.Fill = Faded(Colour.White);
        _frontBar.Fill = Faded(IsLow ? s_warning : _style.FillColor);
        _additionalBar.Fill = Faded(_style.DamageColor);
        _healthText.Tint = Faded(Colour.White);

        // Multiplies instead of replacing, so a colour keeps its own transparency: the back at
        // 0.85 is drawn at 0.425 halfway through a fade.
        Colour Faded(Colour colour) => colour.WithOpacity(colour.A * alpha);
    }
}
