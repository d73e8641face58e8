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
                                    LevelManagerModel& level, SceneToLevelModel& scene,
                                    BoostContextModel& context) {
    _player = &player;
    _context = &context;
    _toolset = toolsetProvider.GetToolsetAsync();
    level.OnReload.Subscribe([this] { EndAll(); }).AddTo(_disposables);
    scene.UseBoost
        .Subscribe([this](BoostTypeEnum type) { _disposables.Run(UseBoost(type), "using a boost"); })
        .AddTo(_disposables);
}

Task<> IngameBoostsFactory::UseBoost(BoostTypeEnum type) {
    IBoostsToolset* toolset = co_await _toolset;
    if (!toolset->CanUseBoost(type)) co_return;
    IBoostController* controller = co_await CreateBoost(type);
    if (controller) toolset->UseBoost(type, *controller);
}

void IngameBoostsFactory::EndAll() {
    // Empties the list first, since code that reacts to the end of a boost may create a new one.
    auto ended = std::exchange(_controllers, {});
    for (const auto& controller : ended) controller->Dispose();
}

Task<IBoostController*> IngameBoostsFactory::CreateBoost(BoostTypeEnum type) {
    IBoostsToolset* toolset = co_await _toolset;
    std::shared_ptr<const BoostItem> item = BoostsDatabase::Instance()->GetItem(type);
    std::unique_ptr<IBoostController> made;
    auto make = [&]<class Controller>(std::type_identity<Controller>) {
        int level = toolset->ObserveBoost(type).Value().Level();
        made = std::make_unique<Controller>(item, level, *_player, *_context);
    };
    if (item) {
        switch (type) {
            case BoostTypeEnum::Dynamite:
                make(std::type_identity<DynamiteBoostController>());
                break;
            case BoostTypeEnum::Protection:
                make(std::type_identity<ProtectionBoostController>());
                break;
            case BoostTypeEnum::Jetpack:
                make(std::type_identity<JetpackBoostController>());
                break;
            case BoostTypeEnum::HorRocket:
                make(std::type_identity<HorizontalRocketBoostController>());
                break;
            case BoostTypeEnum::VertRocket:
                make(std::type_identity<VerticalRocketBoostController>());
                break;
            default:
                break;
        }
    }
    if (!made) {
        Corvane::SDK::Core::Log::Error("Unable to create boost controller for " + EnumText(type) + "!");
        co_return nullptr;
    }
    co_return _controllers.emplace_back(std::move(made)).get();
}

}  // namespace Quarro
