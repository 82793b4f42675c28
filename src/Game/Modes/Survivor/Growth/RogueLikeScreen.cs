/*
 * Lets the player pick one of the offered abilities and reports its index through a callback. Show
 * fades the screen in, makes a card for each index and starts the cards with the icons and names
 * of the whole catalogue. A pick goes from Cards.Picked to Choose, which locks the cards, fades
 * the screen out, hides it and then calls back.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Hero.Skills;
using Game.Looks.Sounds;

namespace Game.Modes.Survivor.Growth;

/// <summary>What a beaten boss leaves: one of three abilities.</summary>
public sealed class RogueLikeScreen : Component
{
    private const float FadeTime = 0.35f;

    /// <summary>To see what was picked.</summary>
    private const float Rest = 0.4f;

    private Action<int>? _chosen;

    public ChoiceCards Cards { get; set; } = null!;
    public SceneObject Content { get; set; } = null!;
    public CanvasGroup Group { get; set; } = null!;

    /// <param name="abilities">Their places in the list of all abilities.</param>
    /// <param name="chosen">Hears which one was taken, after the screen has gone.</param>
    public void Show(IReadOnlyList<int> abilities, Action<int> chosen)
    {
        _chosen = chosen;
        Object.ActiveSelf = true;
        Fade(1);
        Content.Transform.LocalScale = new Vector3(0.6f);
        Content.Transform.ScaleTo(1, FadeTime).With(Ease.OutBack).InRealTime();
        DatabaseAbillities all = DatabaseAbillities.Of(Loop);
        var cards = new List<RogueLikeButton>();
        foreach (int index in abilities)
        {
            RogueLikeButton card = Cards.AddAbilityCard();
            // The index must exist in the database: it is the place among all abilities, not the
            // position of the card.
            card.SetAbility(index, all.GetAbilityByIndex(index)!);
            cards.Add(card);
        }
        // Icons and names are both drawn from this array, so equal positions in the two lists
        // belong to the same ability.
        ARogueLikeAbillity[] passing =
        [
            .. RogueLikeAbilitesData.Of(all).RogueLikeAbillityDatas.SelectMany(static rarity => rarity.Abillities),
        ];
        Cards.Show(
            cards,
            ScreenTimings.Later,
            [.. passing.Select(static ability => ability.AbilityIcon!)],
            [.. passing.Select(static ability => ability.AbilityName)]
        );
    }

    /// <summary>Without a choice.</summary>
    public void Hide()
    {
        _chosen = null;
        Cards.Clear();
        Object.ActiveSelf = false;
    }

    protected override void WhenCreated()
    {
        // Show fades from the current alpha, so the first one has to begin at 0.
        Group.Alpha = 0;
        Cards.Picked += card => Choose(((RogueLikeButton)card).Index);
    }

    private void Choose(int index)
    {
        Cards.IsLocked = true;
        Loop.TryGet<GameSounds>()?.Play(Effect.Chosen);
        Fade(0)
            .After(Rest)
            .WhenDone(() =>
            {
                // Hide clears _chosen, so it is copied first. Calling it last lets the listener
                // show the screen again without Hide undoing that.
                Action<int>? chosen = _chosen;
                Hide();
                chosen?.Invoke(index);
            });
    }

    private Tween Fade(float to) => Tween.Value(Group.Alpha, to, FadeTime, alpha => Group.Alpha = alpha).For(Group).InRealTime();
}
