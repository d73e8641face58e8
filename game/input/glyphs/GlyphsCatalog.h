#pragma once

#include "game/input/devices/ControllerMaps.h"
#include "game/input/glyphs/GlyphContent.h"

#include <vector>

namespace Quarro {

// The glyphs for one make of controller. An asset. A single glyph can show several controls, such as left and
// right.
template <class Control>
struct ControlGlyphs {
    struct Pair {
        static void Describe(Description<Pair>& fields);
        std::vector<Control> Controls;
        GlyphContent Glyph;
    };

    static void Describe(Description<ControlGlyphs>& fields);
    // Returns the glyph for exactly these controls, combined as flags, or null if there is none.
    const GlyphContent* Find(Control controls) const;

    std::vector<Pair> Glyphs;
};
using GamepadGlyphs = ControlGlyphs<GamepadControlEnum>;
using TvRemoteGlyphs = ControlGlyphs<TvRemoteControlEnum>;

// The glyphs for each controller. Controllers without glyphs of their own use those for unknown gamepads or
// remotes.
class GlyphsCatalog {
public:
    template <class Control>
    struct Entry {
        static void Describe(Description<Entry>& fields);
        ControllerTypeEnum Controller = ControllerTypeEnum::None;
        std::shared_ptr<const ControlGlyphs<Control>> Map;
    };

    static void Describe(Description<GlyphsCatalog>& fields);

    const GamepadGlyphs* FindGamepadGlyphs(ControllerTypeEnum type) const;
    const TvRemoteGlyphs* FindTvRemoteGlyphs(ControllerTypeEnum type) const;

private:
    std::vector<Entry<GamepadControlEnum>> _gamepads;
    std::vector<Entry<TvRemoteControlEnum>> _tvRemotes;
};

}  // namespace Quarro
