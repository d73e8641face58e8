#pragma once

#include "engine/base/ColorText.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Colours that take the place of the palette's own. What is clear stays as clear as it was.
class Recolouring {
public:
    Recolouring() = default;
    // By the names of the palette.
    explicit Recolouring(const ColorPalette& colors);

    bool IsEmpty() const { return _changes.empty(); }
    bool operator==(const Recolouring&) const = default;

    Color Of(const Color& color) const;
    // Whether an SVG has any of the palette's.
    bool Concerns(std::string_view svg) const;
    void Paint(std::string& svg) const;

private:
    // As they stand in an SVG: "#2a2148".
    struct Change {
        bool operator==(const Change&) const = default;

        std::string From, To;
    };
    std::vector<Change> _changes;
};

}  // namespace Engine
