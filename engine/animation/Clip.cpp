/*
 * Reads animation clips from JSON. Each field of each animated object becomes a track, which holds
 * either a smooth curve, with any missing tangents computed here, or a list of steps, with sprites
 * already loaded. `Load` then names the clip after its address and sorts its events. Tracks need
 * no sorting, because keys and steps that are out of order are rejected while reading.
 */
#include "engine/animation/Clip.h"

#include "engine/data/AssetField.h"
#include "engine/data/AssetType.h"
#include "engine/graphics/Sprite.h"

#include <algorithm>
#include <cmath>

namespace Engine {

REGISTER_ASSET(Clip, "animations");

namespace {

// Keys without tangents get smooth ones, which are flat at each peak and dip. The first and last keys are
// flat, too, unless they have the same value: then the curve runs on smoothly when it loops.
Curve ReadCurve(const Json& json) {
    std::vector<CurveKey> keys;
    std::vector<bool> hasTangents;
    ReadItems(json, [&](const Json& item) {
        auto key = FromJson<std::vector<float>>(item);
        if (key.size() != 2 && key.size() != 4) throw DataError("a key must have 2 or 4 numbers");
        // Times must strictly increase, or `slope` below would divide by zero.
        if (!keys.empty() && key[0] <= keys.back().Time) throw DataError("keys must be in order of time");
        keys.push_back({key[0], key[1]});
        hasTangents.push_back(key.size() == 4);
        if (hasTangents.back()) keys.back().InTangent = key[2], keys.back().OutTangent = key[3];
    });
    auto slope = [&](std::size_t from) {
        return (keys[from + 1].Value - keys[from].Value) / (keys[from + 1].Time - keys[from].Time);
    };
    // Two equal keys are left out, because the line between them is flat anyway.
    bool isClosed = keys.size() > 2 && keys.front().Value == keys.back().Value;
    for (std::size_t i = 0; i < keys.size(); ++i) {
        bool isEnd = i == 0 || i + 1 == keys.size();
        if (hasTangents[i] || (isEnd && !isClosed)) continue;
        // At the ends of a closed curve, the neighbours wrap around: the last segment comes before
        // and the first one after. Keys of 0, 1 and 4, one second apart, have slopes of 1 and 3,
        // so the middle tangent is 2 * 1 * 3 / (1 + 3) = 1.5. Slopes of opposite sign, as at a
        // peak, give 0.
        float slopeBefore = slope(isEnd ? keys.size() - 2 : i - 1), slopeAfter = slope(isEnd ? 0 : i);
        // With the harmonic mean, the curve never overshoots its keys.
        float tangent =
            slopeBefore * slopeAfter > 0 ? 2 * slopeBefore * slopeAfter / (slopeBefore + slopeAfter) : 0;
        keys[i].InTangent = keys[i].OutTangent = tangent;
    }
    return Curve(std::move(keys));
}

std::vector<ClipStep> ReadSteps(const Json& json, bool areSprites) {
    std::vector<ClipStep> steps;
    ReadItems(json, [&](const Json& item) {
        if (item.AsList().size() != 2) throw DataError("a step has a time and a value");
        ClipStep step{FromJson<float>(item.AsList()[0]), item.AsList()[1], nullptr};
        if (!steps.empty() && step.Time <= steps.back().Time)
            throw DataError("steps must be in order of time");
        // Sprites are resolved while reading; for other fields, `Sprite` stays null and only
        // `Value` counts.
        if (areSprites) step.Sprite = FromJson<std::shared_ptr<Sprite>>(step.Value);
        steps.push_back(std::move(step));
    });
    return steps;
}

}  // namespace

// There must be at least one step. With steps at 0 and 0.3, a time of 0.2 gives the first and
// exactly 0.3 the second.
const ClipStep& ClipTrack::StepAt(float time) const {
    std::size_t i = 0;
    while (i + 1 < Steps.size() && Steps[i + 1].Time <= time) ++i;
    return Steps[i];
}

void FieldKind<std::vector<ClipTrack>>::Read(std::vector<ClipTrack>& value, const Json& json, FieldContext&) {
    value.clear();
    ReadMembers(json, [&](const std::string& object, const Json& fields) {
        ReadMembers(fields, [&](const std::string& field, const Json& keys) {
            ClipTrack track{object, field, {}, {}};
            // Both the look at the first key below and `ClipTrack::StepAt` rely on there being
            // one.
            if (keys.AsList().empty()) throw DataError("it has no keys");
            const Json& first = keys.AsList()[0];
            // The first key decides for the whole track. "Order" is numeric but must not pass
            // through values in between. A first key with fewer than two entries goes to
            // `ReadSteps`, which rejects it.
            bool isSmooth = field != "Order" && first.AsList().size() > 1 && first.AsList()[1].IsNumber();
            if (isSmooth) {
                track.Curve = ReadCurve(keys);
            } else {
                track.Steps = ReadSteps(keys, field == "Sprite" || field.ends_with(".Sprite"));
            }
            value.push_back(std::move(track));
        });
    });
}

void FieldKind<std::vector<ClipTrack>>::Write(const std::vector<ClipTrack>&, Json& json, FieldContext&) {
    // The game never writes clips.
    json = Json();
}

void ClipEvent::Describe(Description<ClipEvent>& fields) {
    fields.Add("Time", &ClipEvent::Time)
        .Add("Name", &ClipEvent::Name)
        .Add("Number", &ClipEvent::Number)
        .Add("Call", &ClipEvent::Call)
        .Add("Argument", &ClipEvent::Argument);
}

void Clip::Describe(Description<Clip>& fields) {
    fields.Add("Length", &Clip::Length)
        .Add("Loops", &Clip::Loops)
        .Add("Tracks", &Clip::Tracks)
        .Add("Events", &Clip::Events);
}

std::shared_ptr<Clip> AssetLoader<Clip>::Load(Assets& assets, const std::string& address) {
    std::shared_ptr<Clip> clip = ReadAsset<Clip>(assets, address);
    // Without a slash, `rfind` returns `npos`, and adding 1 wraps it to 0, so the whole address
    // becomes the name.
    clip->Name = address.substr(address.rfind('/') + 1);
    // A stable sort keeps events with the same time in the order of the file.
    std::ranges::stable_sort(clip->Events, {}, &ClipEvent::Time);
    return clip;
}

}  // namespace Engine
