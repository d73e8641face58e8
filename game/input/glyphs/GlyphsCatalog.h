#pragma once

#include "game/input/devices/ControllerMaps.h"
#include "game/input/glyphs/GlyphContent.h"

#include <vector>

namespace Quarro {

// The glyphs for one make of controller. An asset. A single glyph can show several buttons, such as left and
// right.
template <class Position>
struct ControlGlyphs {
    struct Pair {
        static void Describe(Description<Pair>& fields);
        std::vector<Position> Controls;
        GlyphContent Glyph;
    };

    static void Describe(Description<ControlGlyphs>& fields);
    // Returns the glyph for exactly these positions, combined as flags, or null if there is none.
    const GlyphContent* Find(Position positions) const;

    std::vector<Pair> Glyphs;
};
using GamepadGlyphs = ControlGlyphs<GamepadControlEnum>;
using TvRemoteGlyphs = ControlGlyphs<TvRemoteControlEnum>;

// The glyphs for each controller. Controllers without glyphs of their own use those for unknown gamepads or
// remotes.
class GlyphsCatalog {
public:
    template <class Position>
    struct Entry {
        static void Describe(Description<Entry>& fields);
        ControllerTypeEnum Controller = ControllerTypeEnum::None;
        std::shared_ptr<const ControlGlyphs<Position>> Map;
    };

    static void Describe(Description<GlyphsCatalog>& fields);

    const GamepadGlyphs* FindGamepadGlyphs(ControllerTypeEnum type) const;
    const TvRemoteGlyphs* FindTvRemoteGlyphs(ControllerTypeEnum type) const;

private:
    std::vector<Entry<GamepadControlEnum>> _gamepads;
    std::vector<Entry<TvRemoteControlEnum>> _tvRemotes;
};

}  // namespace Quarro
