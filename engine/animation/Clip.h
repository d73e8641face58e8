#pragma once

#include "engine/animation/Curve.h"
#include "engine/data/Assets.h"
#include "engine/data/Description.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Sprite;

// A value that applies from `Time` on: a sprite, or any other value as JSON.
struct ClipStep {
    float Time = 0;
    Json Value;
    std::shared_ptr<Engine::Sprite> Sprite;
};

// One animated value over time: either a `Curve` or a list of `Steps`.
struct ClipTrack {
    // Path of the object, from the one that plays the clip; empty for that object itself.
    std::string ObjectPath;
    std::string FieldName;
    Engine::Curve Curve;
    std::vector<ClipStep> Steps;

    // Returns the step that applies at `time`: the latest one begun by then, or the first if none has begun.
    const ClipStep& StepAt(float time) const;
};

// A moment in a clip that other code wants to know about.
struct ClipEvent {
    static void Describe(Description<ClipEvent>& fields);

    float Time = 0;
    // `Name` and `Number` are for subscribers to `Animator::Events` and `Figure::Events`.
    std::string Name;
    int Number = 0;
    // A component's method to call: "Door.Open" on the object that plays the clip, or "Leaf:Door.Open" on its
    // child "Leaf".
    std::string Call;
    Json Argument;
};

// Animates an object and its descendants. Times are in seconds. In JSON:
//
//     {
//         "Length": 0.5, "Loops": true,
//         "Tracks": {
//             "": {"Position.Y": [[0, 0], [0.25, 1], [0.5, 0]]},
//             "Body/Lamp": {"Sprite": [[0, "art/LampOn"], [0.3, "art/LampOff"]],
//                           "Color.A": [[0, 1], [0.5, 0]]}
//         },
//         "Events": [{"Time": 0.2, "Name": "Step", "Number": 1}, {"Time": 0.4, "Call": "Door.Open"}]
//     }
//
// Every object has "Position.X", "Position.Y", "Rotation", "Scale.X", "Scale.Y", "Active" and "Order".
// "Order" is the `SortingOrder` of its `Sortable` or, if it has none, its index among its siblings. Other
// names are fields that the object's components describe, or coordinates of such fields, such as "Color.A".
// "Door.Speed" picks the component if several have a "Speed".
//
// Numbers change smoothly from key to key. A key is [time, value] or, to set the slopes by hand,
// [time, value, in tangent, out tangent]. Integer fields are rounded along the way. "Order" and everything
// that isn't a number change in steps.
class Clip {
public:
    static void Describe(Description<Clip>& fields);

    // The last part of its address: "Run" for "animations/Run".
    std::string Name;
    float Length = 0;
    bool Loops = false;
    std::vector<ClipTrack> Tracks;
    // Sorted by time.
    std::vector<ClipEvent> Events;
};

template <>
struct FieldKind<std::vector<ClipTrack>> {
    static constexpr std::string_view Name = "tracks";
    static void Read(std::vector<ClipTrack>& value, const Json& json, FieldContext& context);
    static void Write(const std::vector<ClipTrack>& value, Json& json, FieldContext& context);
};

template <>
struct AssetLoader<Clip> {
    static constexpr std::string_view Extension = ".json";
    static std::shared_ptr<Clip> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
