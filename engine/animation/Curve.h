#pragma once

#include "engine/data/FieldKind.h"

#include <vector>

namespace Engine {

// A point on a curve, and the curve's slope before and after it: value per unit of time. An infinite slope
// between two keys makes a step: the curve holds the first key's value until the second key.
struct CurveKey {
    float Time = 0;
    float Value = 0;
    float InTangent = 0;
    float OutTangent = 0;

    constexpr bool operator==(const CurveKey&) const = default;
};

// A value over time, defined by a few keys. It is constant before the first key and after the last one.
class Curve {
public:
    Curve() = default;
    // Keys may come in any order.
    explicit Curve(std::vector<CurveKey> keys);
    static Curve Line(float startTime, float startValue, float endTime, float endValue);

    // An empty curve is 0.
    float Evaluate(float time) const;
    const std::vector<CurveKey>& Keys() const { return _keys; }
    float EndTime() const { return _keys.empty() ? 0 : _keys.back().Time; }
    bool operator==(const Curve&) const = default;

private:
    std::vector<CurveKey> _keys;
};

// In JSON, a list of keys: [time, value, in tangent, out tangent], or [time, value] if both tangents are 0.
// In a `Clip`, [time, value] gets smooth tangents instead.
template <>
struct FieldKind<Curve> {
    static constexpr std::string_view Name = "curve";
    static void Read(Curve& value, const Json& json, FieldContext& context);
    static void Write(const Curve& value, Json& json, FieldContext& context);
};

}  // namespace Engine
