/*
 * Creates a controller for each boost used in the level and owns it until the level reloads or the
 * factory is destroyed. A request from `SceneToLevelModel` runs `UseBoost`, which asks the toolset
 * for permission, has `CreateBoost` build the controller, and hands it to the toolset. Controllers
 * stay in `_controllers` even if their boost has ended earlier, so pointers given out remain valid
 * until `EndAllBoosts`.
 */
#include "game/level/play/boosts/IngameBoostsFactory.h"

#include "engine/base/EnumNames.h"
#include "game/app/log/Log.h"
#include "game/content/items/boosts/BoostsDatabase.h"
#include "game/level/LevelManagerModel.h"
#include "game/level/SceneToLevelModel.h"
#include "game/level/play/boosts/DynamiteBoostController.h"
#include "game/level/play/boosts/JetpackBoostController.h"
#include "game/level/play/boosts/ProtectionBoostController.h"
#include "game/level/play/boosts/RocketBoostControllers.h"

namespace Quarro {

void IngameBoostsFactory::Construct(IBoostsToolsetProvider& toolsetProvider, PlayerModel& player,
                                    LevelManagerModel& levelManager, SceneToLevelModel& sceneModel,
                                    BoostContextModel& context) {
    _player = &player;
    _context = &context;
    // Requested once and kept. Each use awaits this same promise, so a boost requested early waits
    // for the toolset.
    _toolsetPromise = toolsetProvider.GetToolsetAsync();
    levelManager.OnReload.Subscribe([this] { EndAllBoosts(); }).AddTo(_disposables);
    sceneModel.UseBoost
        .Subscribe([this](BoostTypeEnum type) { _disposables.Run(UseBoost(type), "using a boost"); })
        .AddTo(_disposables);
}

Task<> IngameBoostsFactory::UseBoost(BoostTypeEnum type) {
    IBoostsToolset* toolset = co_await _toolsetPromise;
    // Checked before `CreateBoost`, so a refused boost leaves no controller in the list.
    if (!toolset->CanUseBoost(type)) co_return;
    IBoostController* controller = co_await CreateBoost(type);
    if (controller) toolset->UseBoost(type, *controller);
}

void IngameBoostsFactory::EndAllBoosts() {
    // Empties the list first, since code that reacts to the end of a boost may create a new one.
    auto controllers = std::exchange(_controllers, {});
    // Disposes of all the boosts first. The controllers themselves are destroyed when the local
    // list goes out of scope.
    for (const auto& controller : controllers) controller->Dispose();
}

Task<IBoostController*> IngameBoostsFactory::CreateBoost(BoostTypeEnum type) {
    IBoostsToolset* toolset = co_await _toolsetPromise;
    std::shared_ptr<const BoostItem> item = BoostsDatabase::Instance()->GetItem(type);
    std::unique_ptr<IBoostController> controller;
    // The `type_identity` argument only carries the controller's type, so that the template
    // parameter can be deduced. The boost's level is read at this moment and passed to the
    // controller's constructor.
    auto create = [&]<class Controller>(std::type_identity<Controller>) {
        int boostLevel = toolset->ObserveBoost(type).Value().Level();
        controller = std::make_unique<Controller>(item, boostLevel, *_player, *_context);
    };
    if (item) {
        switch (type) {
            case BoostTypeEnum::Dynamite:
                create(std::type_identity<DynamiteBoostController>());
                break;
            case BoostTypeEnum::Protection:
                create(std::type_identity<ProtectionBoostController>());
                break;
            case BoostTypeEnum::Jetpack:
                create(std::type_identity<JetpackBoostController>());
                break;
            case BoostTypeEnum::HorRocket:
                create(std::type_identity<HorizontalRocketBoostController>());
                break;
            case BoostTypeEnum::VertRocket:
                create(std::type_identity<VerticalRocketBoostController>());
                break;
            default:
                break;
        }
    }
    // Null if the database has no item for this type, or if the switch has no case for it.
    if (!controller) {
        Corvane::SDK::Core::Log::Error("Unable to create boost controller for " + EnumText(type) + "!");
        co_return nullptr;
    }
    // The list stores pointers, so when it grows, the controllers don't move and the returned
    // address stays valid.
    co_return _controllers.emplace_back(std::move(controller)).get();
}

}  // namespace Quarro
