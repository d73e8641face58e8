#include "engine/data/Assets.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/flow/Promise.h"
#include "engine/scene/Copies.h"
#include "game/app/App.h"
#include "game/app/CamerasModel.h"
#include "game/app/SceneModel.h"
#include "game/app/storage/DraftStorage.h"
#include "game/editors/BasicEditor.h"
#include "game/editors/placeables/PlaceableSelectorModel.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/events/ScreenMessageLogModel.h"
#include "tests/engine/data/TestFolder.h"

#include <filesystem>

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;

namespace {

class Crate : public ComponentOf<Crate, ConfigurableSceneObjectOf<PlaceableItem>> {};

class CrateEditorModel : public ObjectEditorModel {
public:
    CrateEditorModel() : ObjectEditorModel(ObjectGridTypeEnum::Square) { SyncOtherObjectsWith(Crates); }
    ObservableList<Ref<Crate>> Crates;
};

// An editor whose objects are crates. Creates them once `Ready` is set, and records calls of `Add` and
// `Remove`.
class TestEditor : public ComponentOf<TestEditor, BasicEditor> {
public:
    std::vector<std::string> Calls;
    Promise<Unit> Ready;
    std::shared_ptr<PlaceableItem> Item = std::make_shared<PlaceableItem>();

    Crate& MakeCrate(const BasicObjectData& data) {
        Crate& crate = Object().AddChild(data.Id).Add<Crate>();
        crate.Configure(Item, data, Item);
        return crate;
    }
    using BasicEditor::AskIfUnsaved;
    using BasicEditor::DiscardEditedObject;

protected:
    Task<ConfigurableSceneObject*> Spawn(BasicObjectData data) override {
        co_await Ready;
        if (data.Id == "lost") co_return nullptr;
        co_return &MakeCrate(data);
    }
    Vector2 NearestPosition(const ConfigurableSceneObject&, Vector2 worldPoint) const override {
        return worldPoint;
    }
    void Add(const BasicObjectData& data) override {
        bool isStillEdited = bool(ObjectEditor().CurrentObject.Value());
        Calls.push_back("add " + data.Id + (isStillEdited ? " too early" : ""));
    }
    void Remove(const Ref<ConfigurableSceneObject>& object) override {
        Calls.push_back("remove " + object->ObjectId());
        object->Object().DestroyNow();
    }
};

struct BasicEditorTest : testing::Test {
    Assets Content{"assets"};
    TestFolder Folder;
    SimulatedDevice Phone{Folder / "data"};
    App Game{Workers::Mode::Repeatable};
    EditorModel Model;
    CrateEditorModel Objects;
    PlaceableSelectorModel Selector;
    CamerasModel Cameras;
    ScreenMessageLogModel Screen;
    Corvane::SDK::Localization::TranslationManager Texts;
    ConfirmationDialogModel ConfirmationDialog;
    Held<Scenes::SceneModel> Scene = MakeHeld<Scenes::SceneModel>(GameSceneEnum::LevelEditorScene);
    std::vector<std::string> Messages;
    Disposables Subscriptions;
    Container Services;
    TestEditor& Editor = MakeEditor();

    BasicEditorTest() {
        Screen.Log.Subscribe([this](const std::string& line) { Messages.push_back(line); })
            .AddTo(Subscriptions);
        Model.State.Set(EditorStateEnum::TileMode);
    }
    TestEditor& MakeEditor() {
        Services.Bind<EditorModel>().To(Model);
        Services.Bind<CrateEditorModel>().To(Objects).As<ObjectEditorModel>();
        Services.Bind<PlaceableSelectorModel>().To(Selector);
        Services.Bind<CamerasModel>().To(Cameras);
        Services.Bind<ScreenMessageLogModel>().To(Screen);
        Services.Bind<ConfirmationDialogModel>().To(ConfirmationDialog);
        Services.Bind<Scenes::SceneModel>().To(*Scene);
        Services.Bind<Device>().To(Phone);
        Services.Bind<DraftStorage>();
        SceneObject& object = Game.GetLoop().GetWorld().Scene().AddChild("Editor");
        object.SetActive(false);
        auto& editor = object.Add<TestEditor>();
        WireAll(object, Services);
        object.SetActive(true);
        return editor;
    }
    std::string EditedId() const {
        const ConfigurableSceneObject* object = Objects.CurrentObject.Value().Get();
        return object ? object->ObjectId() : "";
    }
};

}  // namespace

TEST_F(BasicEditorTest, OriginalStaysUntilItsCopyIsReady) {
    Ref<ConfigurableSceneObject> original = Editor.MakeCrate({.Id = "7"});
    Model.PickObjectForEdit.Execute(original);
    // While the copy is being created, nothing else can be picked up or placed, and the original stays.
    Model.PickObjectForEdit.Execute(original);
    Selector.ObjectSelected.Execute("crate");
    EXPECT_THAT(Messages, ElementsAre("Already editing", "Already editing"));
    EXPECT_TRUE(original);
    EXPECT_FALSE(Model.IsChanged.Value());

    Editor.Ready.Set();
    Game.GetLoop().Step(0.02);
    EXPECT_FALSE(original);
    EXPECT_EQ(EditedId(), "7");
    EXPECT_TRUE(Model.IsChanged.Value());
    EXPECT_EQ(Model.State.Value(), EditorStateEnum::EditingObject);
    EXPECT_FALSE(Model.CanPick.Value());
    Ref<ConfigurableSceneObject> copy = Objects.CurrentObject.Value();
    Objects.MoveObject.Execute({3, 4});
    EXPECT_EQ(copy->GridPosition.Value(), Vector2(3, 4));

    Objects.SaveObject.Execute();
    EXPECT_THAT(Editor.Calls, ElementsAre("remove 7", "add 7"));
    EXPECT_EQ(Model.State.Value(), EditorStateEnum::ObjectsMode);
    EXPECT_FALSE(Objects.SaveObject.Execute());
    for (int i = 0; i < 3; ++i) Game.GetLoop().Step(0.02);
    EXPECT_FALSE(copy);
}

TEST_F(BasicEditorTest, FailedCopyLeavesOriginalAndEditorIntact) {
    Ref<ConfigurableSceneObject> original = Editor.MakeCrate({.Id = "lost"});
    Editor.Ready.Set();
    Model.PickObjectForEdit.Execute(original);
    Game.GetLoop().Step(0.02);
    EXPECT_TRUE(original);
    EXPECT_EQ(EditedId(), "");
    EXPECT_EQ(Model.State.Value(), EditorStateEnum::ObjectsMode);
    EXPECT_FALSE(Model.IsChanged.Value());

    // The editor can still create a new object. Discarding that object doesn't add it to the level.
    Selector.ObjectSelected.Execute("crate");
    Game.GetLoop().Step(0.02);
    EXPECT_NE(EditedId(), "");
    Editor.DiscardEditedObject();
    EXPECT_EQ(EditedId(), "");
    EXPECT_TRUE(Editor.Calls.empty());
}

TEST_F(BasicEditorTest, NewObjectAvoidsOccupiedCells) {
    Crate& existing = Editor.MakeCrate({.Id = "existing"});
    existing.RecalculateCells();
    Objects.Crates.Add(existing);
    Editor.Ready.Set();
    Selector.ObjectSelected.Execute("crate");
    Game.GetLoop().Step(0.02);
    Ref<ConfigurableSceneObject> created = Objects.CurrentObject.Value();
    EXPECT_EQ(Distance(created->GridPosition.Value(), existing.GridPosition.Value()), 1);
}

TEST_F(BasicEditorTest, AsksOnlyIfWorkWouldBeLost) {
    int leaveCount = 0;
    auto leave = [&] { Editor.AskIfUnsaved("Leave?", [&] { ++leaveCount; }); };
    leave();
    EXPECT_EQ(leaveCount, 1);

    Model.IsChanged.Set(true);
    ConfirmationResult answer = ConfirmationResult::Cancel;
    Subscription popup = ConfirmationDialog.RegisterPopup();
    ConfirmationDialog.Confirm
        .Subscribe([&](const auto& question) {
            question.Next(answer);
            question.Complete();
        })
        .AddTo(Subscriptions);
    leave();
    EXPECT_EQ(leaveCount, 1);

    answer = ConfirmationResult::Ok;
    leave();
    EXPECT_EQ(leaveCount, 2);
}

TEST_F(BasicEditorTest, FailedWritesAreReportedOnce) {
    // Every write fails, because a folder has the name of the temporary file.
    std::filesystem::create_directories(Folder / "data/work_temp.json");
    Scene->UiLoaded.Set(true);
    Scene->SceneLoaded.Set(true);
    auto& storage = Services.Get<DraftStorage>();
    for (int change : {1, 2}) {
        storage.WriteAsync("work", change);
        for (int i = 0; i < 3; ++i) Game.GetLoop().Step(0.02);
    }
    EXPECT_THAT(Messages, ElementsAre("Not saved!"));
}
