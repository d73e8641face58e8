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

    // How the player may skip the chosen level: not at all, by watching a video, or for crystals.
    Property<SkipLevelOptionEnum> SkipLevelOptions;
    Property<CurrencyAmount> SkipPrice;
    // Whether a level is chosen that can be skipped: the player hasn't completed it yet, and has the crystals
    // if it costs any. Can be true even while `SkipLevelOptions` is `NoSkip`, for instance if no video is
    // ready.
    Property<bool> CanSkip;
    // Skips the level. Emits false if the level wasn't skipped, for instance because the player left the
    // video early. On success, emits nothing.
    ReactiveOperation<LevelMeta, bool> SkipLevel;

    // Takes the ruin's price from the wallet, then starts the dig.
    Command<RuinPointer> StartRuin;
    // For scripts: digs the ruin out at once, for free.
    Command<RuinPointer> TEST_StartRuin;
    // Whether a video that speeds up the dig was ready when the player selected the ruin.
    Property<bool> AdsAvailable;
    // Shows a video, then shortens the dig.
    Command<std::shared_ptr<const RuinSelectionData>> SpeedupRuinByVideo;
    // Finishes the dig at once, for crystals.
    Command<std::shared_ptr<const RuinSelectionData>> SpeedupRuinByCrystals;

    // Whether the player has found this map's portal, and has more parts of the artifact than are in it.
    Property<bool> HasNewPart;
    // Whether `ArtifactWindow` is showing new parts. Until the player collects them, the map starts no
    // dialogs and doesn't change the portal.
    Property<bool> IsWaitingForArtifactCollection;
    // Puts the parts that the player has into the portal.
    Command<> CollectArtifact;
    // For scripts: gives the player one part of the artifact, or takes one away.
    Command<> TEST_AddArtifact;
    Command<> TEST_RemoveArtifact;
};

}  // namespace Quarro
