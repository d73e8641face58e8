#include "game/map/ui/MapActionHint.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/MapObject.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/scene/MapManager.h"
#include "game/map/scene/MapObjectSelector.h"
#include "game/services/localization/KeyLocalization.h"

namespace Quarro {

REGISTER_COMPONENT(MapActionHint, ControlGlyphHint);

void MapActionHint::Describe(Description<MapActionHint>& fields) {
    fields.Require("Text", &MapActionHint::_text);
}

void MapActionHint::Construct(const MapNavigationModel& navigation, const MapBuilderModel& builder,
                              const MapObjectSelector& selector, const MapManager& map) {
    _navigation = &navigation;
    _builder = &builder;
    _selector = &selector;
    _map = &map;
}

const char* MapActionHint::FindActionTextKey() const {
    Ref<MapObject> object = _builder->SelectableObjectAt(_navigation->PointedCell.Value());
    if (!object) return nullptr;
    // On linear maps, `LevelInfoAndNavigationWindow` already shows the selected level or portal.
    bool hasPanel = _navigation->NavigationType.Value() == MapNavigationTypeEnum::Linear &&
                    (object->Kind() == MapObjectEnum::Level || object->Kind() == MapObjectEnum::Portal);
    return hasPanel ? nullptr : _selector->ActionTextKeyFor(*object);
}

// Updates the hint every frame, not only when the selection changes: ruins are dug out, and gates can be
// opened.
void MapActionHint::OnFrame() {
    // The text stays while the selection moves across the empty cells between two objects.
    constexpr float MaxSecondsWithoutText = 0.25f;
    bool acceptsOk = _map->AcceptsTaps().Value() && _navigation->UsesKeysOrGamepad.Value();
    const char* textKey = acceptsOk ? FindActionTextKey() : nullptr;
    bool lacksText = acceptsOk && !textKey;
    _secondsWithoutText = lacksText ? _secondsWithoutText + Clocks::Current().Delta(TimeKind::Real) : 0;
    if (textKey == _shownTextKey || (lacksText && _secondsWithoutText < MaxSecondsWithoutText)) return;
    _shownTextKey = textKey;
    if (textKey) _text->SetLocalizationKey(textKey);
    Object().Need<ControlGlyphHint>().SetAction(textKey ? ExtendedSystemInputEnum::Ok
                                                        : ExtendedSystemInputEnum::None);
}

}  // namespace Quarro
