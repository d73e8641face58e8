#pragma once

#include "engine/animation/Clip.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

class SpriteRenderer;
struct AnyFieldKind;

// All values that clips animate on an object and its descendants. Each frame, `Begin` goes back to the set-up
// (each value as it was before any clip changed it), `Apply` lays clips over it, and `Show` writes the result
// to the objects. Values that no clip animates are left alone.
class Pose {
public:
    // A clip and, for each of its tracks, the index of the animated value in `_numbers` or `_steppedValues`;
    // `None` if there is no such value.
    struct Binding {
        std::shared_ptr<const Engine::Clip> Clip;
        std::vector<int> ValueIndices;
    };
    // Pairs of sprites: the second is shown wherever a clip or the set-up has the first.
    using Replacements = std::vector<std::pair<std::shared_ptr<Sprite>, std::shared_ptr<Sprite>>>;

    void SetRoot(SceneObject& root) { _root = &root; }
    // Makes the rotation of the object at this path lag `seconds` behind other values when the pose changes.
    // Call this before `Bind`.
    void SetLag(std::string_view path, float seconds);
    // Looks up the values that a clip animates. The set-up of a value is read when its first clip is bound.
    const Binding& Bind(const std::shared_ptr<const Clip>& clip);

    void Begin();
    void Apply(const Binding& binding, float time);
    // Makes the next `Show` begin a blend of `seconds`, so that numbers don't jump. Lagging parts move
    // smoothly even if `seconds` is 0.
    void BlendOver(float seconds) { _nextBlendSeconds = seconds; }
    // The next `Show` jumps to the new pose without blending, as the first one does.
    void SkipNextBlend() { _skipsNextBlend = true; }
    // Writes the pose to the objects. `seconds` is the time since the previous call.
    void Show(float seconds);

    // Replaces sprites on the root and the objects below it, whether a clip animates them or not.
    void SetReplacements(Replacements replacements);

private:
    static constexpr int None = -1;
    enum Channel { X, Y, Rotation, ScaleX, ScaleY, ChannelCount };

    struct AnimatedNumber {
        float Setup = 0;
        float Goal = 0;
        float Shown = 0;
        // How far the value was from its goal when the current blend began.
        float BlendOffset = 0;
        // How much later than others the value arrives.
        float LagSeconds = 0;
        bool IsAngle = false;
    };
    // An object's transform, as indices into `_numbers`; `None` for values that no clip animates.
    struct Part {
        Ref<SceneObject> Object;
        int NumberIndices[ChannelCount] = {None, None, None, None, None};
    };
    // The location of a value within a component.
    struct FieldLocation {
        Ref<Component> Owner;
        std::ptrdiff_t Offset = 0;
        const AnyFieldKind* Kind = nullptr;

        void* Value() const;
        void NotifyOwner() const;
    };
    struct NumberField : FieldLocation {
        int NumberIndex = None;
    };
    enum class SteppedTarget { Active, Order, Sprite, Other };
    struct SteppedValue : FieldLocation {
        SteppedTarget Target = SteppedTarget::Other;
        Ref<SceneObject> Object;
        ClipStep Setup;
        // Null means the set-up.
        const ClipStep* Goal = nullptr;
        const ClipStep* Shown = nullptr;

        const ClipStep& StepOrSetup(const ClipStep* step) const { return step ? *step : Setup; }
    };

    // A sprite that `SetReplacements` has replaced, kept so that the next call can restore it.
    struct ReplacedSprite {
        Ref<SpriteRenderer> Renderer;
        std::shared_ptr<Sprite> Before;
        std::shared_ptr<Sprite> Now;
    };

    // Returns the index of the track's value in `_numbers` or `_steppedValues`, adding the value if it is
    // new. `None` if there is no such value.
    int FindOrAddValue(const ClipTrack& track);
    int FindOrAddNumber(SceneObject& object, const ClipTrack& track);
    int FindOrAddSteppedValue(SceneObject& object, std::string_view field);
    int AddNumber(float setup);
    FieldLocation FindField(SceneObject& object, std::string_view name) const;

    void BlendNumbers(float seconds);
    void Write(const Part& part) const;
    void Write(const NumberField& field) const;
    void Write(SteppedValue& stepped) const;

    SceneObject* _root = nullptr;
    std::vector<std::unique_ptr<Binding>> _bindings;
    std::vector<AnimatedNumber> _numbers;
    std::vector<Part> _parts;
    std::vector<NumberField> _numberFields;
    std::vector<SteppedValue> _steppedValues;
    std::vector<std::pair<const SceneObject*, float>> _lags;
    Replacements _replacements;
    std::vector<ReplacedSprite> _replacedSprites;
    bool _skipsNextBlend = true;
    // Negative if no new blend is due.
    float _nextBlendSeconds = -1;
    float _blendSeconds = 0;
    float _blendAge = 0;
};

}  // namespace Engine
