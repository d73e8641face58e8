#include "game/map/ui/MapSign.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/MapObject.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/scene/MapObjectSelector.h"
#include "game/services/localization/KeyLocalization.h"

namespace Quarro {

REGISTER_COMPONENT(MapSign, ControlGlyphHint);

void MapSign::Describe(Description<MapSign>& fields) { fields.Require("Text", &MapSign::_text); }

void MapSign::Construct(MapNavigationModel& navigation, MapBuilderModel& builder,
                        MapObjectSelector& selector) {
    // What stands there changes too: ruins are dug out, gates can be opened.
    constexpr double LookSeconds = 0.5;
    // On the way from one place to the next it stays.
    constexpr double RestSeconds = 0.25;
    auto promise = [&navigation, &builder, &selector]() -> const char* {
        Ref<MapObject> object = builder.ChoiceAt(navigation.PointedCell.Value());
        if (!object || !navigation.IsPointing.Value() || navigation.AreButtonsChosen.Value()) return nullptr;
        // There the levels and the portal have a board of their own.
        bool hasBoard = navigation.NavigationType.Value() == MapNavigationTypeEnum::Linear &&
                        (object->Kind() == MapObjectEnum::Level || object->Kind() == MapObjectEnum::Portal);
        return hasBoard ? nullptr : selector.PromiseOf(*object);
    };
    auto toUnit = Select([](const auto&) { return Unit{}; });
    (Merge(navigation.PointedCell | toUnit, navigation.IsPointing | toUnit,
           navigation.AreButtonsChosen | toUnit, Interval(LookSeconds, TimeKind::Real)) |
     Select([promise](Unit) { return promise(); }) | DistinctUntilChanged() |
     Throttle(RestSeconds, TimeKind::Real) | Select([promise](const char*) { return promise(); }))
        .Subscribe([this](const char* promise) { Say(promise); })
        .AddTo(UntilDestroyed);
}

void MapSign::Say(const char* promise) {
    if (promise) _text->SetLocalizationKey(promise);
    Object().Need<ControlGlyphHint>().SetAction(promise ? ExtendedSystemInputEnum::Ok
                                                        : ExtendedSystemInputEnum::None);
}

}  // namespace Quarro
