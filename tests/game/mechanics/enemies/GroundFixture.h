#pragma once

#include "engine/data/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/enemies/BotMarkers.h"
#include "tests/game/mechanics/GardenVisual.h"

#include <gtest/gtest.h>

namespace Quarro {

// Base of tests with a few tiles, and with enemies, turrets or falling spikes. Tiles are centred on their
// position, so one at y = 0 has its top at 0.5. The tests use the layers 8 ("World"), 11 ("Character") and 12
// ("NonInteractive").
struct GroundFixture : testing::Test {
    Assets Content{"assets"};
    App Game;
    Container Services;
    MechanicsContextModel Context;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    Disposables Owner;
    int KillCount = 0;

    GroundFixture() {
        Services.Bind<MechanicsContextModel>().To(Context);
        WireAll(Scene, Services);
        Context.ObserveEvents<EnemyKilledEvent>().Subscribe([this] { ++KillCount; }).AddTo(Owner);
    }

    SceneObject& AddTile(float x, float y) {
        SceneObject& tile = Scene.AddChild("Tile");
        tile.SetLayer(8);
        tile.SetPosition({x, y});
        tile.Add<BoxCollider>();
        return tile;
    }
    void AddRow(int from, int to, float y) {
        for (int x = from; x <= to; ++x) AddTile(static_cast<float>(x), y);
    }
    // Adds a marker that makes walkers turn back, and spiders too if `type` is `Gateway`.
    void AddPathBlocker(Vector2 position, BlockTypeEnum type) {
        SceneObject& marker = Scene.AddChild("Mark");
        marker.SetLayer(12);
        marker.SetPosition(Vector3(position));
        marker.Add<BoxCollider>().SetTrigger(true);
        auto& blocker = marker.Add<BotPathBlocker>();
        Held<CBotPathBlocker>(CBotPathBlocker::TryGet(blocker))->BlockType = type;
    }
    // Adds one of the templates in `objects/enemies`, and starts it as at the start of a level.
    template <class T>
    T& Add(const std::string& kind, BasicObjectData data) {
        auto enemyTemplate = Assets::Current().Load<Template>("objects/enemies/" + kind);
        auto& enemy = enemyTemplate->Instantiate(Scene, Services).Need<T>();
        auto item = Assets::Current().Load<MechanicsItem>("items/mechanics/" + kind);
        enemy.Configure(item, data, GardenVisual(*item));
        enemy.StartSimulation();
        return enemy;
    }
    void Run(double seconds) {
        // Each frame is slightly longer than a fixed step, so it always includes one.
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
    // Runs until `condition` holds. Returns false if that takes longer than `seconds`.
    template <class F>
    bool RunUntil(F condition, double seconds) {
        for (double time = 0; time < seconds; time += 0.02) {
            if (condition()) return true;
            Run(0.02);
        }
        return condition();
    }
};

}  // namespace Quarro
