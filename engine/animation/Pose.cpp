/*
 * Plays clips on the objects at and below a root. `Bind` resolves each track to an index into a
 * list of numbers or of stepped values, and clips that animate the same value share its entry. For
 * a frame, `Begin` sets all goals back to the set-up, `Apply` replaces the goals that a clip
 * animates, and `Show` blends from what was shown before and writes to the scene. A value that no
 * applied clip animates thus returns to its set-up. Objects and components may vanish meanwhile;
 * their values are then skipped.
 */
#include "engine/animation/Pose.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/base/Color.h"
#include "engine/base/Log.h"
#include "engine/base/SmoothStep.h"
#include "engine/base/Vector4.h"
#include "engine/data/AssetField.h"
#include "engine/graphics/Sortable.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// The position in this list serves as the `Channel`, so its order must match `ChannelValue` and
// the indices that `Write` uses for parts.
constexpr std::string_view ChannelNames[] = {"Position.X", "Position.Y", "Rotation", "Scale.X", "Scale.Y"};

float ChannelValue(const SceneObject& object, int channel) {
    const float values[] = {object.LocalPosition().X, object.LocalPosition().Y, object.LocalRotation(),
                            object.LocalScale().X, object.LocalScale().Y};
    return values[channel];
}

// Returns a coordinate's index in a vector or colour: 3 for "Color.A". -1 if there is none.
int CoordinateIndex(const AnyFieldKind* kind, char name) {
    std::string_view names = kind == &KindOf<Color>     ? "RGBA"
                             : kind == &KindOf<Vector2> ? "XY"
                             : kind == &KindOf<Vector3> ? "XYZ"
                             : kind == &KindOf<Vector4> ? "XYZW"
                                                        : "";
    std::size_t index = names.find(name);
    return index == std::string_view::npos ? -1 : static_cast<int>(index);
}

int OrderOf(const SceneObject& object) {
    auto* sortable = object.Get<Sortable>();
    return sortable ? sortable->SortingOrder : static_cast<int>(object.SiblingIndex());
}

void SetOrder(SceneObject& object, int order) {
    if (auto* sortable = object.Get<Sortable>()) {
        sortable->SortingOrder = order;
    } else {
        object.SetSiblingIndex(static_cast<std::size_t>(order));
    }
}

}  // namespace

void* Pose::FieldLocation::Value() const {
    Component* owner = Owner.Get();
    return owner ? reinterpret_cast<char*>(owner) + Offset : nullptr;
}

// Uses `Owner` without a test, so call it only after `Value` has returned a pointer.
void Pose::FieldLocation::NotifyOwner() const { Owner->Call(&ComponentHooks::OnFieldsChanged); }

// Lags are only looked up when an object's rotation is first bound, so set them before binding a
// clip that rotates it. If an object has several, the last one counts. Paths that lead nowhere are
// ignored.
void Pose::SetLag(std::string_view path, float seconds) {
    if (SceneObject* object = _root->Find(path)) _lags.emplace_back(object, seconds);
}

// Binding a clip again returns the same binding. References stay valid when more clips are bound,
// as each binding has its own allocation. A value's set-up is read when a track first needs it, so
// what the object shows at that moment becomes its resting state.
const Pose::Binding& Pose::Bind(const std::shared_ptr<const Clip>& clip) {
    for (const auto& binding : _bindings) {
        if (binding->Clip == clip) return *binding;
    }
    auto binding = std::make_unique<Binding>();
    binding->Clip = clip;
    for (const ClipTrack& track : clip->Tracks) {
        // Missing values are stored as `None` too, because `Apply` pairs indices with tracks by
        // position.
        binding->ValueIndices.push_back(FindOrAddValue(track));
        if (binding->ValueIndices.back() == None)
            Log::Warning("Clip " + clip->Name + " finds no " + track.FieldName + " at \"" + track.ObjectPath +
                         "\" below " + _root->Name());
    }
    return *_bindings.emplace_back(std::move(binding));
}

int Pose::FindOrAddValue(const ClipTrack& track) {
    SceneObject* object = track.ObjectPath.empty() ? _root : _root->Find(track.ObjectPath);
    if (!object) return None;
    return track.Steps.empty() ? FindOrAddNumber(*object, track)
                               : FindOrAddSteppedValue(*object, track.FieldName);
}

int Pose::FindOrAddNumber(SceneObject& object, const ClipTrack& track) {
    auto channel = std::ranges::find(ChannelNames, track.FieldName);
    if (channel != std::end(ChannelNames)) {
        auto index = channel - ChannelNames;
        auto part = std::ranges::find(_parts, Ref<SceneObject>(object), &Part::Object);
        if (part == _parts.end()) part = _parts.insert(part, {&object});
        if (part->NumberIndices[index] == None) {
            part->NumberIndices[index] = AddNumber(ChannelValue(object, static_cast<int>(index)));
            if (index == Rotation) {
                _numbers.back().IsAngle = true;
                for (const auto& [lagging, seconds] : _lags) {
                    if (lagging == &object) _numbers.back().LagSeconds = seconds;
                }
            }
        }
        return part->NumberIndices[index];
    }
    // The whole name is tried first, then the part before the coordinate. For "Color.A", the field
    // `Color` is found, and coordinate 3 moves the offset on by 12 bytes to a plain float.
    NumberField field{FindField(object, track.FieldName)};
    if (!field.Owner && track.FieldName.size() > 2) {
        // A coordinate: the field's name comes before the dot.
        std::string_view name = track.FieldName;
        field = {FindField(object, name.substr(0, name.size() - 2))};
        int coordinate = field.Owner ? CoordinateIndex(field.Kind, name.back()) : None;
        if (coordinate == None) return None;
        field.Offset += coordinate * static_cast<int>(sizeof(float));
        field.Kind = &KindOf<float>;
    }
    // The same field can be reached by two names, with and without the component's type. Owner and
    // offset tell that it is one value.
    for (const NumberField& existing : _numberFields) {
        if (existing.Owner == field.Owner && existing.Offset == field.Offset) return existing.NumberIndex;
    }
    if (!field.Owner || (field.Kind != &KindOf<float> && field.Kind != &KindOf<int>)) return None;
    void* value = field.Value();
    field.NumberIndex = AddNumber(field.Kind == &KindOf<int> ? static_cast<float>(*static_cast<int*>(value))
                                                             : *static_cast<float*>(value));
    _numberFields.push_back(field);
    return field.NumberIndex;
}

// Starts at rest, with nothing to blend. Callers keep the index, as the vector may move its
// elements when it grows.
int Pose::AddNumber(float setup) {
    _numbers.push_back({setup, setup, setup});
    return static_cast<int>(_numbers.size()) - 1;
}

int Pose::FindOrAddSteppedValue(SceneObject& object, std::string_view name) {
    SteppedValue stepped;
    stepped.Object = &object;
    // These two names are taken before any component is searched, so a field called "Active" or
    // "Order" can't be reached by its bare name.
    stepped.Target = name == "Active"  ? SteppedTarget::Active
                     : name == "Order" ? SteppedTarget::Order
                                       : SteppedTarget::Other;
    if (stepped.Target == SteppedTarget::Other) {
        static_cast<FieldLocation&>(stepped) = FindField(object, name);
        if (!stepped.Owner) return None;
        if (stepped.Kind == &KindOf<std::shared_ptr<Sprite>>) stepped.Target = SteppedTarget::Sprite;
    }
    for (std::size_t i = 0; i < _steppedValues.size(); ++i) {
        const SteppedValue& existing = _steppedValues[i];
        // `Active` and `Order` have no owner or offset, so object and target alone identify them.
        if (existing.Object == stepped.Object && existing.Target == stepped.Target &&
            existing.Owner == stepped.Owner && existing.Offset == stepped.Offset)
            return static_cast<int>(i);
    }
    FieldContext context;
    if (stepped.Target == SteppedTarget::Active) stepped.Setup.Value = object.IsActiveSelf();
    if (stepped.Target == SteppedTarget::Order) stepped.Setup.Value = OrderOf(object);
    if (stepped.Target == SteppedTarget::Sprite)
        stepped.Setup.Sprite = *static_cast<std::shared_ptr<Sprite>*>(stepped.Value());
    if (stepped.Target == SteppedTarget::Other) {
        stepped.Kind->Write(stepped.Value(), stepped.Setup.Value, context);
        // The set-up is kept as JSON. Some kinds of values, such as sound groups, are always written as null.
        // Clips can't animate them, as their set-up couldn't be restored.
        if (stepped.Setup.Value.IsNull()) return None;
    }
    _steppedValues.push_back(std::move(stepped));
    return static_cast<int>(_steppedValues.size()) - 1;
}

Pose::FieldLocation Pose::FindField(SceneObject& object, std::string_view name) const {
    for (const auto& component : object.Components()) {
        const ComponentType& type = component->Type();
        if (!type.Fields) continue;
        std::string_view field = name;
        // "SpriteRenderer.Color" selects one component type, while plain "Color" takes the first
        // component that has such a field. Requiring the dot keeps a type called "Sprite" from
        // cutting into "SpriteRenderer".
        if (field.starts_with(type.Name) && field.substr(type.Name.size()).starts_with('.'))
            field.remove_prefix(type.Name.size() + 1);
        if (const TypeDescription::Field* found = type.Fields().Find(field))
            return {component.get(), found->Offset, found->Kind};
    }
    return {};
}

void Pose::Begin() {
    for (AnimatedNumber& number : _numbers) number.Goal = number.Setup;
    // A null goal stands for the set-up.
    for (SteppedValue& stepped : _steppedValues) stepped.Goal = nullptr;
}

// If several clips animate a value, the one applied last wins. Goals of stepped values point to
// the clip's steps, and the binding keeps the clip alive.
void Pose::Apply(const Binding& binding, float time) {
    for (std::size_t i = 0; i < binding.ValueIndices.size(); ++i) {
        int index = binding.ValueIndices[i];
        if (index == None) continue;
        const ClipTrack& track = binding.Clip->Tracks[i];
        if (track.Steps.empty()) {
            _numbers[index].Goal = track.Curve.Evaluate(time);
        } else {
            _steppedValues[index].Goal = &track.StepAt(time);
        }
    }
}

void Pose::Show(float seconds) {
    // Must run before the stepped values are written, as it needs the sprites that were shown
    // until now.
    BlendNumbers(seconds);
    for (const Part& part : _parts) Write(part);
    for (const NumberField& field : _numberFields) Write(field);
    for (SteppedValue& stepped : _steppedValues) {
        // Steps are compared by address and written only on a change, so a value set by other code
        // stays until the next step. Numbers have no such test here.
        if (stepped.Goal != stepped.Shown) Write(stepped);
    }
}

void Pose::BlendNumbers(float seconds) {
    if (_nextBlendSeconds >= 0 || _skipsNextBlend) {
        for (AnimatedNumber& number : _numbers) {
            // The offset keeps the picture still when a blend starts: with a goal of 10 and 4
            // shown, it is -6, and 10 - 6 is 4 again. It then shrinks while the goal may go on
            // moving. For angles it takes the shorter way: from a goal of 350 to a shown 10 is 20,
            // not -340.
            number.BlendOffset = _skipsNextBlend  ? 0
                                 : number.IsAngle ? DeltaAngle(number.Goal, number.Shown)
                                                  : number.Shown - number.Goal;
        }
        // Parts that had no sprite until now appear in their new place, without blending.
        for (const SteppedValue& stepped : _steppedValues) {
            if (stepped.Target != SteppedTarget::Sprite || stepped.StepOrSetup(stepped.Shown).Sprite)
                continue;
            auto part = std::ranges::find(_parts, stepped.Object, &Part::Object);
            if (part == _parts.end()) continue;
            for (int number : part->NumberIndices) {
                if (number != None) _numbers[number].BlendOffset = 0;
            }
        }
        _blendSeconds = std::exchange(_nextBlendSeconds, -1.0f);
        _blendAge = 0;
        _skipsNextBlend = false;
    }
    _blendAge += seconds;
    for (AnimatedNumber& number : _numbers) {
        number.Shown = number.Goal;
        if (number.BlendOffset == 0) continue;
        // Lagging parts start after half of their lag, and blend longer by the other half.
        float age = _blendAge - number.LagSeconds / 2, length = _blendSeconds + number.LagSeconds / 2;
        // With a blend of 0.4 seconds and a lag of 0.2, the part waits 0.1 seconds, then blends
        // for 0.5 and arrives at 0.6. A length of 0 ends here too, before the division below.
        if (age >= length) {
            number.BlendOffset = 0;
        } else if (age > 0) {
            number.Shown += number.BlendOffset * (1 - SmoothStep(age / length));
        } else {
            number.Shown += number.BlendOffset;
        }
    }
}

void Pose::Write(const Part& part) const {
    SceneObject* object = part.Object.Get();
    if (!object) return;
    // Channels without a track get their current value back, so other code can still move an
    // object that is only rotated by clips.
    auto shownOr = [&](Channel channel, float current) {
        return part.NumberIndices[channel] == None ? current : _numbers[part.NumberIndices[channel]].Shown;
    };
    Vector3 position = object->LocalPosition();
    object->SetLocalPosition({shownOr(X, position.X), shownOr(Y, position.Y), position.Z});
    object->SetLocalRotation(shownOr(Rotation, object->LocalRotation()));
    Vector2 scale = object->LocalScale();
    object->SetLocalScale({shownOr(ScaleX, scale.X), shownOr(ScaleY, scale.Y)});
}

void Pose::Write(const NumberField& field) const {
    void* value = field.Value();
    if (!value) return;
    float shown = _numbers[field.NumberIndex].Shown;
    if (field.Kind == &KindOf<int>) {
        int rounded = static_cast<int>(std::lround(shown));
        // Rounding hides small changes, so the owner is notified only when the whole number
        // changes, not while 3.6 grows to 4.2.
        if (std::exchange(*static_cast<int*>(value), rounded) == rounded) return;
    } else if (std::exchange(*static_cast<float*>(value), shown) == shown) {
        return;
    }
    field.NotifyOwner();
}

void Pose::Write(SteppedValue& stepped) const {
    // Set even if the object is gone, or `Show` would try again each frame.
    stepped.Shown = stepped.Goal;
    const ClipStep& step = stepped.StepOrSetup(stepped.Shown);
    SceneObject* object = stepped.Object.Get();
    if (!object) return;
    if (stepped.Target == SteppedTarget::Active) return object->SetActive(step.Value.AsBool());
    if (stepped.Target == SteppedTarget::Order)
        return SetOrder(*object, static_cast<int>(step.Value.AsInt(INT_MIN, INT_MAX)));
    void* value = stepped.Value();
    if (!value) return;
    if (stepped.Target == SteppedTarget::Sprite) {
        const std::shared_ptr<Sprite>* picture = &step.Sprite;
        for (const auto& [original, replacement] : _replacements) {
            if (original == step.Sprite) picture = &replacement;
        }
        *static_cast<std::shared_ptr<Sprite>*>(value) = *picture;
    } else {
        FieldContext context;
        stepped.Kind->Read(value, step.Value, context);
    }
    stepped.NotifyOwner();
}

void Pose::SetReplacements(Replacements replacements) {
    for (const ReplacedSprite& replaced : std::exchange(_replacedSprites, {})) {
        SpriteRenderer* renderer = replaced.Renderer.Get();
        // A renderer that has been given another sprite since then keeps it.
        if (renderer && renderer->Sprite == replaced.Now) renderer->Sprite = replaced.Before;
    }
    _root->ForEachBelow<SpriteRenderer>(true, [&](SpriteRenderer& renderer) {
        auto found = std::ranges::find(replacements, renderer.Sprite, &Replacements::value_type::first);
        if (found == replacements.end()) return;
        _replacedSprites.push_back({&renderer, found->first, found->second});
        renderer.Sprite = found->second;
    });
    // The search above reads `replacements`, and the writes below read `_replacements`, so the
    // move belongs between them.
    _replacements = std::move(replacements);
    // `Show` skips steps that are already shown, so animated sprites would keep their old picture
    // until their next step.
    for (SteppedValue& stepped : _steppedValues) {
        if (stepped.Target == SteppedTarget::Sprite) Write(stepped);
    }
}

}  // namespace Engine
