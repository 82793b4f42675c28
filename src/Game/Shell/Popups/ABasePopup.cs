/*
 * Routes a record to the design it names. Models has to be filled before OnCreated runs, since
 * that is where each model is prepared and put in the dictionary the lookups use. A listener made
 * by Listen goes through TryGetModelByDesign and SetActiveStyle, which switch the old design off
 * and the new one on, then hands the record to the model. Leaving a design, by a switch or by
 * closing, ends in LeaveCurrentDesign, so OnLeft runs there too.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Diagnostics;
using Toolkit.Windows;

namespace Game.Shell.Popups;

public sealed record DesignedModel<T>(DesignType Design, T Item)
    where T : AbaseModel;

/// <summary>A popup shows each record with the design that the record asks for, and closes when that one is done.</summary>
public abstract class ABasePopup<T> : UIWindowBase
    where T : AbaseModel
{
    private readonly Dictionary<DesignType, T> _dic_models = [];
    private DesignType? _currentActiveDesign;

    public List<DesignedModel<T>> Models { get; } = [];

    public override void OnCreated()
    {
        foreach ((DesignType design, T model) in Models)
        {
            model.OnDone = CloseWindow;
            model.Object.ActiveSelf = false;
            model.Init();
            // Throws if two entries name the same design.
            _dic_models.Add(design, model);
        }
    }

    public override void OnClosed() => LeaveCurrentDesign();

    public T? SetActiveStyle(DesignType design, out bool isContains)
    {
        // A repeated record for the design already on screen skips OnLeft; its model has to
        // replace its own old content.
        if (_currentActiveDesign != design)
            LeaveCurrentDesign();
        // Kept even if no model is found; LeaveCurrentDesign looks the design up again and passes
        // over such a value.
        _currentActiveDesign = design;
        isContains = _dic_models.TryGetValue(design, out T? model);
        if (model is not null)
            model.Object.ActiveSelf = true;
        return model;
    }

    public bool TryGetModelByDesign(DesignType design, [NotNullWhen(true)] out T? model)
    {
        model = SetActiveStyle(design, out _);
        if (model is not null)
            return true;
        Log.Warning(
            $"Required design: {design} is not assigned to the manager of AutoCloseMessage.\nThe Default design will be used."
        );
        // If Default itself was asked for and is missing, this second lookup fails too and the
        // caller gets false.
        model = SetActiveStyle(DesignType.Default, out _);
        return model is not null;
    }

    /// <param name="refuse">Called when there is no design to show the record with.</param>
    protected void Listen<TData>(Action<T, TData> show, Action<TData>? refuse = null)
        where TData : struct, IDesignable =>
        RegisterDataListener<TData>(data =>
        {
            if (TryGetModelByDesign(data.Design, out T? model))
            {
                show(model, data);
                return;
            }
            // An open popup with nothing on it would be a wall that no one can see.
            Log.Error($"{GetType().Name} has no design to show {data.Design} with.");
            // Closed before refusing, so a popup that the refusal opens isn't hit by this call.
            Close(callInternalMethod: true, force: true);
            refuse?.Invoke(data);
        });

    private void LeaveCurrentDesign()
    {
        if (_currentActiveDesign is { } design && _dic_models.TryGetValue(design, out T? model))
        {
            // Cleared before OnLeft, which may answer a question and close the popup again; a
            // nested call then finds nothing to leave.
            _currentActiveDesign = null;
            model.OnLeft();
            model.Object.ActiveSelf = false;
        }
    }
}
