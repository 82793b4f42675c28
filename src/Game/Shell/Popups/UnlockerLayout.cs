/*
 * Builds the unlock popup: a cover over everything, a box with the icon and its padlock, and a
 * button to go on. All parts are handed to one Unlocker model under DesignType.Default, which
 * animates them. Where a part hangs decides what it moves or fades with.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Popups.Unlocker;

namespace Game.Shell.Popups;

/// <summary>Nothing is left to see but the new thing.</summary>
internal static class UnlockerLayout
{
    public static void Build(SceneObject root, UnlockPopup popup)
    {
        SceneObject all = root.AddChild("Unlocker").Add<Rect>().Stretch().Object;
        Image cover = all.AddShade();
        SceneObject box = all.AddArea("Box", 1000, 1300).Object;
        // Only the rays and texts belong to the frame. It fades as a group during the flight,
        // while the icon, its sibling, stays visible.
        SceneObject frame = box.AddArea("Frame", 1000, 1300).Object;
        frame.AddArea("Rays", 0, 0).Object.Add<SunRays>();
        Label title = frame.AddLabel("", Style.Shout, 960, 150);
        title.Object.Require<Rect>().Stand(tall => tall.At(0, 560), wide => wide.At(0, 390));
        Label text = frame.AddLabel("", Style.Title, 900, 180);
        text.Object.Require<Rect>().Stand(tall => tall.At(0, -330), wide => wide.At(0, -270));
        // Picture and size are only a start; Show replaces both with those of the request.
        Image icon = box.AddImage(Icons.Star, 300);
        icon.Outline = 6;
        Image padlock = box.AddImage(Icons.Lock, 190);
        padlock.Object.Require<Rect>().At(130, -130);
        padlock.Outline = 8;
        // Outside the box, so it doesn't grow with it.
        Button next = all.AddTextButton("Continue", Style.Main, Style.Title, 520, 170);
        next.Object.Add<BackKey>();
        next.Object.Add<ConfirmKey>();
        next.Object.Require<Rect>().Stand(tall => tall.At(0, -620), wide => wide.At(0, -430));
        // The model's Init reads the scale of the box and the place of the icon as their resting
        // state, so both must be laid out by then.
        popup.Models.Add(
            new(
                DesignType.Default,
                all.Add(
                    new Model
                    {
                        IconImage = icon,
                        LockIcon = padlock,
                        BlackCover = cover,
                        StartCoverColor = Colour.FromRgb(0x4A2C9E, 0.97f),
                        Frame = frame.Add<CanvasGroup>(),
                        UnlockBox = box.Transform,
                        CloseBtn = next,
                        TitleField = title,
                        MessField = text,
                    }
                )
            )
        );
    }
}
