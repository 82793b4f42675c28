/*
 * Hangs a tilted padlock and a line of text under the slot's object once, at creation, and from
 * then on shows or hides the two together. What to show is read from the slot each time it reports
 * a change of look, so no state of the lock is kept here.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Game.Looks;
using Game.Merge.Board;

namespace Game.Merge.Table;

/// <summary>Hangs a padlock on a slot of the hero while the board on show is closed, and tells when the slot opens, if it is to.</summary>
internal sealed class SlotLock : Component
{
    private static readonly TextLook s_text = new(0.3f) { Thickness = 0.06f };

    private PlayerItemCell _slot = null!;
    private SceneObject _lockCell = null!;
    private WorldText _lockText = null!;

    protected override void WhenCreated()
    {
        _slot = Object.Require<PlayerItemCell>();
        _lockCell = Object.AddChild("Lock");
        SceneObject padlock = _lockCell.AddChild("Padlock");
        padlock.Transform.SetLocal(
            new Vector3(0.62f, 0.9f, 0.35f),
            Angles.ToRotation(new Vector3(-48, 0, 0)),
            new Vector3(0.55f)
        );
        padlock.Add<Furnishing>(it => it.Model = new("padlock")).View.Look.CastsShadow = false;
        SceneObject text = _lockCell.AddChild("Level");
        text.Transform.LocalPosition = new Vector3(0, 0.3f, 0.9f);
        _lockText = text.Add<WorldText>(it => it.Look = s_text);
        _slot.LookChanged += Follow;
        // The event tells of later changes, so the state at the start has to be read by hand.
        Follow();
    }

    protected override void WhenDestroyed() => _slot.LookChanged -= Follow;

    private void Follow()
    {
        _lockCell.ActiveSelf = _slot.ShowsLock;
        // The index is shown as it is: 3 gives "FLOOR 3", while zero or less leaves the padlock
        // without words.
        _lockText.Text = _slot.UnlockLevelIndex > 0 ? $"FLOOR {_slot.UnlockLevelIndex}" : "";
    }
}
