/*
 * Lays out the window in which a newly won hero rolls in, and hands its labels and buttons to
 * HeroCarouselWindow. The name stays empty here, as the window fills it in when it learns who was
 * won.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Popups;
using Game.Shell.Texts;
using static Game.Shell.FlatWindows;

namespace Game.Menu.Heroes;

internal static class HeroCarouselLayout
{
    public static readonly Template Window = Window<HeroCarouselWindow>(
        (root, window) =>
        {
            root.AddShade(0.95f).Tint = Colour.FromRgb(0x2B1860, 0.96f);
            SceneObject body = root.AddArea("Body", 0, 0).Stretch().Object;
            window.Pop(body);
            body.AddArea("Rays", 0, 0).StandWithThing(0, -70).Object.Add<SunRays>();
            window.Greeting = body.AddLabel("", Style.Title, 900, 110).Says(texts => texts.NewHero);
            window.Greeting.Object.Require<Rect>().StandBeside(780, 330);
            window.HeroName_tField = body.AddLabel("", Style.Shout, 1000, 160);
            window.HeroName_tField.Object.Require<Rect>().StandBeside(650, 190);
            // Skip and CloseBtn both answer the back and confirm keys. That works because
            // HeroCarouselWindow.SetArrived activates just one of them at a time: a key first ends
            // the rolling, and pressed again it closes the window.
            SceneObject skip = body.AddArea("Skip", 0, 0).Stretch().Object;
            skip.Add<PointerBlocker>();
            window.SkipBtn = skip.Add<Button>();
            skip.Add<BackKey>();
            skip.Add<ConfirmKey>();
            window.CloseBtn = body.AddTextButton("Hello!", Style.Main, Style.Title, 520, 170).Says(texts => texts.Hello);
            window.CloseBtn.Object.Add<BackKey>();
            window.CloseBtn.Object.Add<ConfirmKey>();
            window.CloseBtn.Object.Require<Rect>().StandBeside(-700, -330);
        }
    );
}
