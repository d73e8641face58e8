/*
 * Finds a button's picture in two stages: the type of controller selects a set of glyphs, and the
 * positions of the buttons select one glyph in it. Both stages scan a list in order, and the first
 * match wins. Gamepads and remotes share the same templates.
 */
#include "game/input/glyphs/GlyphsCatalog.h"

#include "engine/data/AssetField.h"
#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(GamepadGlyphs, "glyphs/gamepads");
REGISTER_ASSET(TvRemoteGlyphs, "glyphs/remotes");
REGISTER_ASSET(GlyphsCatalog, "Settings/GlyphsCatalog");

template <class Position>
void ControlGlyphs<Position>::Pair::Describe(Description<Pair>& fields) {
    fields.Require("Controls", &Pair::Controls).Add("Glyph", &Pair::Glyph);
}

template <class Position>
void ControlGlyphs<Position>::Describe(Description<ControlGlyphs>& fields) {
    fields.Add("Glyphs", &ControlGlyphs::Glyphs);
}

template <class Position>
const GlyphContent* ControlGlyphs<Position>::Find(Position positions) const {
    for (const Pair& pair : Glyphs) {
        // Flags make the order of the controls irrelevant: positions with the values 1 and 4 give
        // 5 either way. The whole set must match, so a glyph for both isn't found for one of them.
        int flags = 0;
        for (Position position : pair.Controls) flags |= static_cast<int>(position);
        if (flags == static_cast<int>(positions)) return &pair.Glyph;
    }
    return nullptr;
}

// The member functions are defined in this source file, so other files can link to them only for
// the types instantiated here.
template struct ControlGlyphs<GamepadControlEnum>;
template struct ControlGlyphs<TvRemoteControlEnum>;

template <class Position>
void GlyphsCatalog::Entry<Position>::Describe(Description<Entry>& fields) {
    fields.Add("Controller", &Entry::Controller).Require("Map", &Entry::Map);
}

void GlyphsCatalog::Describe(Description<GlyphsCatalog>& fields) {
    fields.Add("Gamepads", &GlyphsCatalog::_gamepads).Add("TvRemotes", &GlyphsCatalog::_tvRemotes);
}

template <class Position>
static const ControlGlyphs<Position>* FindGlyphs(const std::vector<GlyphsCatalog::Entry<Position>>& entries,
                                                 ControllerTypeEnum type, ControllerTypeEnum fallback) {
    // The whole list is searched for the exact type first, so a fallback entry near the top can't
    // hide a later, better match.
    for (ControllerTypeEnum candidate : {type, fallback}) {
        for (const auto& entry : entries) {
            if (entry.Controller == candidate) return entry.Map.get();
        }
    }
    return nullptr;
}

const GamepadGlyphs* GlyphsCatalog::FindGamepadGlyphs(ControllerTypeEnum type) const {
    return FindGlyphs(_gamepads, type, ControllerTypeEnum::UnknownGamepad);
}

const TvRemoteGlyphs* GlyphsCatalog::FindTvRemoteGlyphs(ControllerTypeEnum type) const {
    return FindGlyphs(_tvRemotes, type, ControllerTypeEnum::UnknownTvRemote);
}

}  // namespace Quarro
