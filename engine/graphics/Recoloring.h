#pragma once

#include "engine/base/ColorText.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Colours that replace those of the palette. Opacity stays as it was.
class Recoloring {
public:
    Recoloring() = default;
    // Takes the new colours, each under the name of the palette colour that it replaces.
    explicit Recoloring(const ColorPalette& colors);

    bool IsEmpty() const { return _changes.empty(); }
    bool operator==(const Recoloring&) const = default;

    Color Replace(const Color& color) const;
    // Whether an SVG uses any of the replaced colours.
    bool Affects(std::string_view svg) const;
    void Apply(std::string& svg) const;

private:
    // Two colours as written in an SVG: "#2a2148".
    struct Change {
        bool operator==(const Change&) const = default;

        std::string From, To;
    };
    std::vector<Change> _changes;
};

}  // namespace Engine
