#pragma once

#include "game/input/glyphs/ControlGlyphHint.h"

namespace Corvane::SDK::Localization {
class KeyLocalization;
}

namespace Quarro {

class MapBuilderModel;
class MapNavigationModel;
class MapObjectSelector;

// Says what the button for it would do with what the player points at on the map. Gone where that is nothing.
class MapSign : public ComponentOf<MapSign> {
public:
    static void Describe(Description<MapSign>& fields);
    void Construct(MapNavigationModel& navigation, MapBuilderModel& builder, MapObjectSelector& selector);

private:
    // The key of a text; null says nothing.
    void Say(const char* promise);

    Ref<Corvane::SDK::Localization::KeyLocalization> _text;
};

}  // namespace Quarro
