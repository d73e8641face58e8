#pragma once

#include "engine/flow/Command.h"
#include "game/app/ReactiveOperation.h"
#include "game/app/values/CurrencyAmount.h"
#include "game/app/values/SkipLevelOptionEnum.h"
#include "game/content/records/LevelMeta.h"
#include "game/map/navigation/SelectionData.h"

#include <memory>

namespace Quarro {

// The requests that the map's windows make, and the state that they show. One per scene.
class MapUiModel {
public:
    using RuinPointer = std::shared_ptr<const RuinItem>;

    Command<LevelMeta> PlayLevel;

    // How the chosen level may be skipped.
    Property<SkipLevelOptionEnum> SkipLevelOptions;
    Property<CurrencyAmount> SkipPrice;
    // Whether the player can skip it now.
    Property<bool> CanSkip;
    // Answers only if skipping is refused.
    ReactiveOperation<LevelMeta, bool> SkipLevel;

    // Takes the price first.
    Command<RuinPointer> StartRuin;
    Command<RuinPointer> TEST_StartRuin;
    // A video is ready that speeds up a dig.
    Property<bool> AdsAvailable;
    Command<std::shared_ptr<const RuinSelectionData>> SpeedupRuinByVideo;
    Command<std::shared_ptr<const RuinSelectionData>> SpeedupRuinByCrystals;

    // A new part of the artifact has yet to go into this map's portal.
    Property<bool> HasNewPart;
    // A new part of the artifact is being shown. The map holds back everything that follows from it.
    Property<bool> IsWaitingForArtifactCollection;
    // Puts the parts that the player has into the portal.
    Command<> CollectArtifact;
    Command<> TEST_AddArtifact;
    Command<> TEST_RemoveArtifact;
};

}  // namespace Quarro
