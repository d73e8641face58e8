#include "engine/flow/Workers.h"
#include "engine/scene/Loop.h"
#include "game/app/SceneModel.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/catalogs/PersistentCatalog.h"
#include "game/content/items/StagesDatabase.h"
#include "game/editors/EditorEntrance.h"
#include "game/editors/MainEditorModel.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/events/ScreenMessageLogModel.h"
#include "tests/game/content/TestContent.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum GameSceneEnum;

// A map copied from another player may belong to a garden that this game doesn't have. A map that can't be
// read may still be good, so it isn't replaced by a new one.
TEST(EditorEntranceTest, OpensOnlyMapsThatCanBeShown) {
    TestContent content;
    content.Folder.Write("Corvane/Settings/Corvane.SDK.Localization.LocalizationSettings.json", "{}");
    Corvane::SDK::Localization::TranslationManager texts;
    Loop game(Workers::Mode::Repeatable);
    Scenes::Model::CrossSceneDataHolder holder;
    holder.Stage = StagesDatabase::Instance()->First();
    MainEditorModel editors;
    Scenes::SceneModel scene(ShowRoomScene);
    ScreenMessageLogModel messages;
    EditorEntrance entrance;
    entrance.Construct(editors, holder, scene, messages);
    std::string events;
    Disposables subscriptions;
    scene.ChangeSceneCommand.Subscribe([&](GameSceneEnum next) { events += EnumText(next) + ". "; })
        .AddTo(subscriptions);
    messages.Log.Subscribe([&](const std::string& line) { events += line + ". "; }).AddTo(subscriptions);
    editors.SelectedCatalog.Set(std::make_shared<PersistentCatalog>("Local", true, content.Folder / "data"));

    const std::string map = "data/MapEditor/forest-01.mp";
    auto writeMap = [&](const std::string& stage) {
        content.Folder.Write(map, R"({"mt":{"w":")" + stage + R"("},"st":{"t":[]},"aot":false})");
    };
    auto testAndEditMap = [&] {
        events.clear();
        for (Command<>* command : {&editors.TestMap, &editors.EditMap}) {
            command->Execute();
            for (int frame = 0; frame < 5; ++frame) game.Step(0.02);
        }
        return events;
    };
    EXPECT_EQ(testAndEditMap(), "editor.map.none. MapEditorScene. ");
    writeMap("gone");
    EXPECT_EQ(testAndEditMap(), "editor.map.unknown. editor.map.unknown. ");
    std::filesystem::remove(content.Folder / map);
    std::filesystem::create_directory(content.Folder / map);
    EXPECT_EQ(testAndEditMap(), "editor.map.unopened. editor.map.unopened. ");
    std::filesystem::remove(content.Folder / map);
    writeMap("forest-01");
    EXPECT_EQ(testAndEditMap(), "MapScene. MapEditorScene. ");
    // The game reads all maps at startup, and moves a damaged map aside. The first attempt to open that map
    // still reports the damage; after that, the editor starts a new map.
    content.Folder.Write(map, "{");
    auto reloadedCatalog = std::make_shared<PersistentCatalog>("Local", true, content.Folder / "data");
    editors.SelectedCatalog.Set(reloadedCatalog);
    Task<ILevelCatalog::MapPointer> loadTask = reloadedCatalog->LoadMapAsync("forest-01", false);
    game.Step(0.02);
    EXPECT_EQ(testAndEditMap(), "editor.map.unopened. MapEditorScene. ");
}
