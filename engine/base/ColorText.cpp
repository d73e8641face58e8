/*
 * Turns names and hex codes into colours. Both lookups search one shared palette, which
 * `SetPalette` replaces as a whole. `ParseColor` tries the palette first, so a palette entry
 * called "red" overrides the common one.
 */
#include "engine/base/ColorText.h"

#include "engine/base/Log.h"

#include <charconv>
#include <cstdint>
#include <utility>

namespace Engine {

namespace {

ColorPalette& Palette() {
    static ColorPalette colors;
    return colors;
}

}  // namespace

void SetPalette(ColorPalette colors) { Palette() = std::move(colors); }

Color PaletteColor(std::string_view name) {
    auto found = Palette().find(std::string(name));
    if (found != Palette().end()) return found->second;
    Log::Error("The palette has no colour " + std::string(name));
    return {1, 0, 1, 1};
}

std::optional<Color> ParseColor(std::string_view text) {
    if (auto found = Palette().find(std::string(text)); found != Palette().end()) return found->second;
    static constexpr std::pair<std::string_view, Color> commonColors[] = {
        {"white", {1, 1, 1}},        {"black", {0, 0, 0}},
        {"red", {1, 0, 0}},          {"green", {0, 0.5f, 0}},
        {"blue", {0, 0, 1}},         {"yellow", {1, 0.92f, 0.02f}},
        {"orange", {1, 0.5f, 0}},    {"purple", {0.63f, 0.13f, 0.94f}},
        {"grey", {0.5f, 0.5f, 0.5f}}};
    for (const auto& [name, color] : commonColors) {
        if (text == name) return color;
    }
    // At most eight digits get through, which fit into 32 bits.
    if (text.empty() || text[0] != '#' || (text.size() != 7 && text.size() != 9)) return {};
    std::uint32_t bits = 0;
    auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
    // The number must reach the end of the text: "#12345g" stops at the g and is rejected.
    if (error != std::errc() || end != text.data() + text.size()) return {};
    // Adds full opacity, so that both lengths share one layout: ffcc00 becomes ffcc00ff.
    if (text.size() == 7) bits = bits << 8 | 0xff;
    auto channel = [&](int shift) { return static_cast<float>(bits >> shift & 0xff) / 255; };
    return Color{channel(24), channel(16), channel(8), channel(0)};
}

}  // namespace Engine
