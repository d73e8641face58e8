#include "game/map/ui/MapSign.h"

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

REGISTER_COMPONENT(MapSign, ControlGlyphHint);

void MapSign::Describe(Description<MapSign>& fields) { fields.Require("Text", &MapSign::_text); }

void MapSign::Construct(const MapNavigationModel& navigation, const MapBuilderModel& builder,
                        const MapObjectSelector& selector, const MapManager& map) {
    _navigation = &navigation;
    _builder = &builder;
    _selector = &selector;
    _map = &map;
}

const char* MapSign::FindActionText() const {
    Ref<MapObject> object = _builder->SelectableAt(_navigation->PointedCell.Value());
    if (!object) return nullptr;
    // On linear maps, `LevelInfoAndNavigationWindow` already shows the selected level or portal.
    bool hasPanel = _navigation->NavigationType.Value() == MapNavigationTypeEnum::Linear &&
                    (object->Kind() == MapObjectEnum::Level || object->Kind() == MapObjectEnum::Portal);
    return hasPanel ? nullptr : _selector->ActionTextFor(*object);
}

// Checked every frame, since the objects' states change too: ruins are dug out, gates can be opened.
void MapSign::OnFrame() {
    // The text stays while the selection moves across the empty cells between two objects.
    constexpr float MaxSecondsWithoutText = 0.25f;
    bool acceptsOk = _map->AcceptsTaps().Value() && _navigation->IsPointing.Value();
    const char* text = acceptsOk ? FindActionText() : nullptr;
    bool lacksText = acceptsOk && !text;
    _secondsWithoutText = lacksText ? _secondsWithoutText + Clocks::Current().Delta(TimeKind::Real) : 0;
    if (text == _shownText || (lacksText && _secondsWithoutText < MaxSecondsWithoutText)) return;
    _shownText = text;
    if (text) _text->SetLocalizationKey(text);
    Object().Need<ControlGlyphHint>().SetAction(text ? ExtendedSystemInputEnum::Ok
                                                     : ExtendedSystemInputEnum::None);
}

}  // namespace Quarro
