using Engine.Drawing;

namespace Toolkit.LocalEvents.Reactions;

public sealed partial class LES_MaterialProperty
{
    /// <summary>A model that effects work on, and which of them has the say over each property.</summary>
    public sealed class CustomRenderer(ModelView renderer)
    {
        private const int Nobody = -1;

        private readonly ModelLook _rest = renderer.Look;
        private readonly Dictionary<int, int> _propertyToCoOwner = [];

        public ModelView Renderer { get; } = renderer;

        /// <summary>Effects write only where this is so, and so far nothing forbids it anywhere.</summary>
        public bool IsAllowWrite { get; private set; } = true;

        public void SetFloat(int propertyId, float value) => ModelProperties.Write(ref Renderer.Look, _rest, propertyId, value);

        public void SetOwner(int propertyId, int runId) => _propertyToCoOwner[propertyId] = runId;

        public bool IsOwner(int propertyId, int runId) => _propertyToCoOwner.GetValueOrDefault(propertyId, Nobody) == runId;

        /// <summary>Nobody has a say any more, and nothing is left of what they did.</summary>
        public void Reset()
        {
            foreach (int propertyId in _propertyToCoOwner.Keys)
                SetFloat(propertyId, 0);
            _propertyToCoOwner.Clear();
            IsAllowWrite = true;
        }

        public void UpdateWriteAllowByTag() => IsAllowWrite = true;

        /// <summary>Models have no such tag: writing stays allowed whatever is asked for.</summary>
        public void SetAllowWriteTag(bool isAllow) { }
    }
}
