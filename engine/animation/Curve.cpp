/*
 * Evaluates curves between sorted keys and converts them to and from JSON. The constructor sorts
 * once, and `Evaluate` relies on that order for its binary search. `Read` goes through the same
 * constructor, so keys from data get sorted too.
 */
#include "engine/animation/Curve.h"

#include "engine/data/DataError.h"
#include "engine/data/ListKinds.h"

#include <algorithm>
#include <cmath>

namespace Engine {

Curve::Curve(std::vector<CurveKey> keys) : _keys(std::move(keys)) {
    // Stable, so keys at the same time keep their given order: the curve arrives at the first of
    // them and leaves from the last.
    std::stable_sort(_keys.begin(), _keys.end(),
                     [](const CurveKey& a, const CurveKey& b) { return a.Time < b.Time; });
}

Curve Curve::Line(float startTime, float startValue, float endTime, float endValue) {
    float tangent = endTime == startTime ? 0 : (endValue - startValue) / (endTime - startTime);
    return Curve({{startTime, startValue, tangent, tangent}, {endTime, endValue, tangent, tangent}});
}

float Curve::Evaluate(float time) const {
    if (_keys.empty()) return 0;
    // Negated so that NaN ends here too; the search below would find no later key for it.
    if (!(time > _keys.front().Time)) return _keys.front().Value;
    if (time >= _keys.back().Time) return _keys.back().Value;
    auto next = std::upper_bound(_keys.begin(), _keys.end(), time,
                                 [](float at, const CurveKey& key) { return at < key.Time; });
    const CurveKey &a = *(next - 1), &b = *next;
    // An infinite slope would spoil the formula below, so steps return early.
    if (std::isinf(a.OutTangent) || std::isinf(b.InTangent)) return a.Value;

    // Cubic Hermite interpolation.
    float span = b.Time - a.Time;
    float t = (time - a.Time) / span;
    float t2 = t * t, t3 = t2 * t;
    // `Line(0, 0, 2, 10)` has slope 5. At time 1, t is 0.5, and the four terms are 0 + 1.25 + 5 -
    // 1.25 = 5.
    return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutTangent +
           (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InTangent;
}

void FieldKind<Curve>::Read(Curve& value, const Json& json, FieldContext& context) {
    std::vector<std::vector<float>> keys;
    FieldKind<decltype(keys)>::Read(keys, json, context);
    std::vector<CurveKey> read;
    for (const auto& key : keys) {
        if (key.size() != 2 && key.size() != 4) throw DataError("a key must have 2 or 4 numbers");
        read.push_back({key[0], key[1], key.size() == 4 ? key[2] : 0, key.size() == 4 ? key[3] : 0});
    }
    // Assigned last, so that a malformed key leaves `value` unchanged.
    value = Curve(std::move(read));
}

void FieldKind<Curve>::Write(const Curve& value, Json& json, FieldContext&) {
    json = Json::List{};
    for (const CurveKey& key : value.Keys())
        json.Add(Json::List{key.Time, key.Value, key.InTangent, key.OutTangent});
}

}  // namespace Engine
