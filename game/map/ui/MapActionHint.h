#pragma once

#include "game/input/glyphs/ControlGlyphHint.h"

namespace Corvane::SDK::Localization {
class KeyLocalization;
}

namespace Quarro {

class MapBuilderModel;
class MapManager;
class MapNavigationModel;
class MapObjectSelector;

// Shows the Ok button with what it would do to the object that the player has selected by keys or a gamepad.
// The hint is hidden if Ok would do nothing, if a panel already shows the object, and while the map doesn't
// accept taps.
class MapActionHint : public ComponentOf<MapActionHint> {
public:
    static void Describe(Description<MapActionHint>& fields);
    void Construct(const MapNavigationModel& navigation, const MapBuilderModel& builder,
                   const MapObjectSelector& selector, const MapManager& map);

    void OnFrame() override;

private:
    // Returns the text key for what the Ok button would do. Null if it would do nothing, or if a panel
    // already shows the object.
    const char* FindActionTextKey() const;

    Ref<Corvane::SDK::Localization::KeyLocalization> _text;

    const MapNavigationModel* _navigation = nullptr;
    const MapBuilderModel* _builder = nullptr;
    const MapObjectSelector* _selector = nullptr;
    const MapManager* _map = nullptr;
    const char* _shownTextKey = nullptr;
    float _secondsWithoutText = 0;
};

}  // namespace Quarro
