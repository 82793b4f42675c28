/*
 * Builds the looks of the AutoCloseMessage popup, one model for each design it can be asked for.
 * Each look stands on a place of its own, which sets the height and scale for the tall and the
 * wide stage. Three are a text on a plate, two of which can also fade; the fourth is a bare
 * number.
 */
using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Shell.Popups.AutoCloseInform;

namespace Game.Shell.Popups;

/// <summary>Notes lie over everything and let every click through.</summary>
internal static class NoteLayouts
{
    private static readonly PanelLook s_plate = Style.Pill with { Radius = 60, Border = 6, Lip = 8 };

    public static void Build(SceneObject root, AutoCloseMessage popup)
    {
        root.Require<Canvas>().MeetsPointer = false;
        popup.Models.Add(new(DesignType.Default, AddPlate<Model>(root, "Note", -430)));
        popup.Models.Add(new(DesignType.Info, AddNumber(root)));
        popup.Models.Add(new(DesignType.Custom_onLockItemCall, AddFading<Model_CustomLockItem>(root, "Locked", 60)));
        popup.Models.Add(new(DesignType.Custom_resourceHasBeenUsed, AddFading<Model_CustomResUse>(root, "Used", 420)));
    }

    /// <summary>
    /// The model sits on the plate and not on the place, so moving the plate leaves the place's two
    /// layouts untouched.
    /// </summary>
    private static T AddPlate<T>(SceneObject root, string name, float y)
        where T : Model, new()
    {
        SceneObject plate = AddPlace(root, y).AddPanel(name, s_plate, 940, 150).Object;
        Label text = plate.AddLabel("", Style.Caption);
        // The last inset is the 12 of its opposite plus the plate's Lip of 8; change it together
        // with s_plate.
        text.Object.Require<Rect>().Stretch(50, 50, 12, 20);
        return plate.Add<T>(model => model.MessField = text);
    }

    private static T AddFading<T>(SceneObject root, string name, float y)
        where T : AFadingModel, new()
    {
        T model = AddPlate<T>(root, name, y);
        // The group is on the plate's own object, so the text inside fades along with it.
        model.FadeableItems.Add(new(model.Object.Add<CanvasGroup>()));
        return model;
    }

    /// <summary>Notes slide about their place, so it is an element of its own that has the two places.</summary>
    private static SceneObject AddPlace(SceneObject root, float y) =>
        root.AddArea("Place", 0, 0)
            .Stand(
                tall =>
                {
                    tall.At(0, y);
                    tall.Transform.LocalScale = Vector3.One;
                },
                wide =>
                {
                    // Heights are given for the tall stage; the ratio keeps the note at the same
                    // share of the wide one.
                    wide.At(0, y * Stage.WideHeight / Stage.Height);
                    wide.Transform.LocalScale = new Vector3(0.8f);
                }
            )
            .Object;

    /// <summary>The last seconds: one huge number, no frame.</summary>
    private static ModelInfo AddNumber(SceneObject root)
    {
        Label text = AddPlace(root, 430).AddLabel("", Style.Shout with { Size = 230, Thickness = 12 }, 1000, 300);
        return text.Object.Add<ModelInfo>(model => model.MessField = text);
    }
}
