/*
 * Replaces colours by comparing their SVG spelling: the constructor turns pairs of old and new
 * colours into text, and both the lookups and the rewriting of an SVG search that same list.
 */
#include "engine/graphics/Recoloring.h"

#include "engine/graphics/SvgReader.h"

#include <algorithm>

namespace Engine {

Recoloring::Recoloring(const ColorPalette& colors) {
    for (const auto& [name, color] : colors)
        _changes.push_back({SvgColor(PaletteColor(name)), SvgColor(color)});
}

Color Recoloring::Replace(const Color& color) const {
    auto change = std::ranges::find(_changes, SvgColor(color), &Change::From);
    return change == _changes.end() ? color : ParseColor(change->To)->WithAlpha(color.A);
}

bool Recoloring::Affects(std::string_view svg) const {
    return std::ranges::any_of(
        _changes, [svg](const Change& change) { return svg.find(change.From) != std::string_view::npos; });
}

void Recoloring::Apply(std::string& svg) const {
    if (_changes.empty()) return;
    // The search continues behind the '#' just handled, so a colour that was put in isn't replaced
    // again: with A to B and B to A, the two swap.
    for (std::size_t position = svg.find('#'); position != std::string::npos;
         position = svg.find('#', position + 1)) {
        for (const Change& change : _changes) {
            if (svg.compare(position, change.From.size(), change.From) != 0) continue;
            svg.replace(position, change.From.size(), change.To);
            break;
        }
    }
}

}  // namespace Engine
