/*
 * Remembers what a beaten hero wore and shows it flying off. Throw lists the worn items, makes a
 * copy of each where it can, and strips the body; TakeBack puts the listed parts on again at their
 * levels, and Clear forgets them. What the hero gets back depends on the list alone: the copies
 * are for show, and Copy is null where none could be made.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Hero.Assembly;
using Game.Kinds;
using Game.Looks;

namespace Game.Hero;

/// <summary>The parts that a beaten hero has lost all around, to be gathered if it stands up again.</summary>
internal sealed class ThrownParts
{
    private const float Reach = 20;
    private const float Size = 4;

    private readonly List<Thrown> _parts = [];

    private readonly record struct Thrown(PartType Type, int Level, SceneObject? Copy);

    public IEnumerable<(PartType Type, int Level)> All => _parts.Select(static part => (part.Type, part.Level));

    public void Throw(PlayerHero hero, BodyConstructor body, Chance chance)
    {
        // Parts from an earlier throw would otherwise come back together with these.
        Clear();
        var worn = new List<Merge.BodyItem>();
        body.GetAllUsingItems(worn);
        foreach (Merge.BodyItem item in worn)
        {
            // Copied while the item is still worn, so the reset has to wait until after the loop.
            // Of several unit parts only the first is copied.
            SceneObject? copy = body.GetUnitParts(item.Type) is [var part, ..] ? MakeCopy(hero, part, chance) : null;
            _parts.Add(new Thrown(item.Type, item.Level, copy));
        }
        body.TryResetAllBodyParts();
    }

    /// <summary>Each is worn at once; its copy flies home for show.</summary>
    public void TakeBack(PlayerHero hero)
    {
        foreach (Thrown part in _parts)
        {
            hero.SetBodyPart(part.Type, part.Level, showFx: true);
            if (!part.Copy.Exists())
                continue;
            // The jump takes 0.15 seconds and the shrinking 0.1 after it, so the copy is gone at
            // 0.25, just as both end.
            part.Copy.Transform.JumpTo(hero.Position, 2, 1, 0.15f);
            part.Copy.Transform.ScaleTo(0, 0.1f).After(0.15f);
            part.Copy.Destroy(afterSeconds: 0.25f);
        }
        _parts.Clear();
    }

    public void Clear()
    {
        foreach (Thrown part in _parts)
            part.Copy?.Destroy();
        _parts.Clear();
    }

    private static SceneObject? MakeCopy(PlayerHero hero, UnitPart part, Chance chance)
    {
        // From -20 to 20 on both axes, so a corner is about 28 away. Both numbers are drawn before
        // the check below, so chance moves on equally whether or not a copy is made.
        var aside = new Vector3(chance.NextSingle() * 2 - 1, 0, chance.NextSingle() * 2 - 1) * Reach;
        // Without moving pictures there is nothing to show.
        if (hero.Loop.TryGet<Tweens>() is null || hero.Loop.TryGet<ModelLibrary>() is null)
            return null;
        SceneObject copy = hero.Object.Scene!.Create($"{part.PartType}, lost");
        copy.Transform.SetLocal(hero.Position, Quaternion.Identity, new Vector3(Size / 2));
        copy.Add<Statuette>(look => look.Model = part.Model with { Detail = hero.Detail });
        // Lands at height 0 wherever the hero stands. The copy starts growing from half its size
        // at 0.3 seconds, just before it jumps at 0.35.
        copy.Transform.JumpTo((hero.Position + aside) with { Y = 0 }, 2, 1, 0.45f).After(0.35f);
        copy.Transform.ScaleTo(Size, 0.25f).After(0.3f);
        return copy;
    }
}
