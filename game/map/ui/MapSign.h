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

// Says what the button for it would do with what the player points at on the map. Gone where that is nothing,
// and while the map doesn't listen.
class MapSign : public ComponentOf<MapSign> {
public:
    static void Describe(Description<MapSign>& fields);
    void Construct(const MapNavigationModel& navigation, const MapBuilderModel& builder,
                   const MapObjectSelector& selector, const MapManager& map);

    void OnFrame() override;

private:
    // The key of the text for what he points at; null where there is nothing to say.
    const char* FindPromise() const;

    Ref<Corvane::SDK::Localization::KeyLocalization> _text;

    const MapNavigationModel* _navigation = nullptr;
    const MapBuilderModel* _builder = nullptr;
    const MapObjectSelector* _selector = nullptr;
    const MapManager* _map = nullptr;
    const char* _said = nullptr;
    float _secondsOnWay = 0;
};

}  // namespace Quarro
