/*
 * Keeps each colour change as a pair of SVG texts, and uses the pairs both to look up single
 * colours and to rewrite whole SVGs in place.
 */
#include "engine/graphics/Recolouring.h"

#include "engine/graphics/SvgReader.h"

#include <algorithm>

namespace Engine {

Recolouring::Recolouring(const ColorPalette& colors) {
    for (const auto& [name, color] : colors)
        _changes.push_back({SvgColor(PaletteColor(name)), SvgColor(color)});
}

Color Recolouring::Replace(const Color& color) const {
    auto change = std::ranges::find(_changes, SvgColor(color), &Change::From);
    // The new colour is read back from its text; the opacity comes from the argument.
    return change == _changes.end() ? color : ParseColor(change->To)->WithAlpha(color.A);
}

bool Recolouring::Affects(std::string_view svg) const {
    return std::ranges::any_of(
        _changes, [svg](const Change& change) { return svg.find(change.From) != std::string_view::npos; });
}

void Recolouring::Apply(std::string& svg) const {
    if (_changes.empty()) return;
    for (std::size_t at = svg.find('#'); at != std::string::npos; at = svg.find('#', at + 1)) {
        for (const Change& change : _changes) {
            if (svg.compare(at, change.From.size(), change.From) != 0) continue;
            svg.replace(at, change.From.size(), change.To);
            // Without this, a later change could match the text just put in and replace it a
            // second time.
            break;
        }
    }
}

}  // namespace Engine
