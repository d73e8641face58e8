#pragma once

#include "engine/data/FieldKind.h"

#include <cstdint>

namespace Engine {

// A set of layers, one bit each. In JSON, a list of layer names, or the bits as a number.
struct LayerMask {
    // By default, all layers except 31, which no object uses.
    std::uint32_t Bits = 0x7fffffff;

    constexpr LayerMask() = default;
    constexpr LayerMask(std::uint32_t bits) : Bits(bits) {}

    constexpr bool Has(int layer) const { return Bits >> layer & 1u; }
    constexpr bool operator==(const LayerMask&) const = default;
};

template <>
struct FieldKind<LayerMask> {
    static constexpr std::string_view Name = "layers";
    static void Read(LayerMask& value, const Json& json, FieldContext& context);
    static void Write(const LayerMask& value, Json& json, FieldContext& context);
};

}  // namespace Engine
