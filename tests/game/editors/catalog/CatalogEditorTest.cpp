#include "engine/data/Assets.h"
#include "game/app/App.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/storage/DraftStorage.h"
#include "game/content/items/StageItem.h"
#include "game/editors/catalog/CatalogEditor.h"
#include "game/editors/catalog/LevelSaveModel.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/events/ScreenMessageLogModel.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

// Every operation on this catalog throws, except `LoadMapAsync`, which returns `Map`.
class BrokenCatalog : public ILevelCatalog {
public:
    const std::string& Label() const override { return _label; }
    std::uint32_t StorageVersion() const override { return 0; }
    CatalogOptionsEnum Options() const override {
        return Map ? CatalogOptionsEnum::HasMap : CatalogOptionsEnum::None;
    }
    Task<std::vector<LevelMeta>> GetListAsync() override { throw std::runtime_error(_label); }
    Task<std::vector<LevelMeta>> GetListAsync(std::string) override { return GetListAsync(); }
    Task<LevelPointer> SaveAsync(LevelPointer) override { throw std::runtime_error(_label); }
    Task<LevelPointer> LoadAsync(std::string, bool) override { throw std::runtime_error(_label); }
    Task<bool> DeleteAsync(std::string) override {
        ++DeleteCallCount;
        throw std::runtime_error(_label);
    }
    Task<MapPointer> SaveMapAsync(MapPointer) override { throw std::runtime_error(_label); }
    Task<MapPointer> LoadMapAsync(std::string, bool) override { co_return Map; }
    int DeleteCallCount = 0;
    MapPointer Map;

private:
    std::string _label = "broken";
};

struct CatalogEditorTest : testing::Test {
    Assets Content{"assets"};
    App Game{Workers::Mode::Repeatable};
    CatalogEditorModel Model;
    Corvane::SDK::Localization::TranslationManager Texts;
    ConfirmationDialogModel ConfirmationDialog;
    LevelSaveModel SaveModel;
    ScreenMessageLogModel Screen;
    Scenes::Model::CrossSceneDataHolder Holder;
    DraftStorage Drafts;
    std::shared_ptr<BrokenCatalog> Catalog = std::make_shared<BrokenCatalog>();
    CatalogEditor& Editor = Game.GetLoop().GetWorld().Scene().AddChild("Editor").Add<CatalogEditor>();
    std::vector<std::string> Messages;
    Subscription MessageSubscription =
        Screen.Log.Subscribe([this](const std::string& line) { Messages.push_back(line); });

    CatalogEditorTest() {
        Holder.Catalog = Catalog;
        Holder.Stage = std::make_shared<StageItem>();
        Editor.Construct(Model, ConfirmationDialog, SaveModel, Screen, Holder, Drafts);
    }
    template <class T>
    T ResultOf(const Task<T>& task) {
        Game.GetLoop().Step(0.02);
        EXPECT_TRUE(task.IsDone());
        return task.operator co_await().await_resume();
    }
};

}  // namespace

TEST_F(CatalogEditorTest, BrokenCatalogIsReportedAndLoadsNothing) {
    Task<CatalogSelectionData> selectTask = Editor.SelectLevel();
    EXPECT_THAT(Messages, ElementsAre("The levels can’t be listed"));
    Model.Selected.Execute({CatalogEditorSelectionEnum::Load, {}});
    const CatalogSelectionData choice = ResultOf(selectTask);
    EXPECT_EQ(choice.Type, CatalogEditorSelectionEnum::Load);
    EXPECT_EQ(choice.Data, nullptr);
}

TEST_F(CatalogEditorTest, FailedSaveIsReported) {
    Task<ICatalogEditor::LevelPointer> saveTask = Editor.Save(std::make_shared<LevelData>());
    SaveModel.Confirm(LevelSaveModel::ResultEnum::Save);
    EXPECT_EQ(ResultOf(saveTask), nullptr);
    EXPECT_THAT(Messages, ElementsAre("Not saved!"));
    EXPECT_FALSE(SaveModel.IsSaving.Value());
}

TEST_F(CatalogEditorTest, DeletesALevelOnlyIfThePlayerConfirms) {
    ConfirmationResult answer = ConfirmationResult::Closed;
    Subscription popup = ConfirmationDialog.RegisterPopup();
    std::string questionText;
    Subscription subscription = ConfirmationDialog.Confirm.Subscribe([&](const auto& question) {
        questionText = question.Parameter.Text;
        question.Next(answer);
        question.Complete();
    });
    LevelMeta level;
    level.Id = "cave";
    level.Catalog = Catalog;
    Model.Delete.Execute(level);
    EXPECT_EQ(Catalog->DeleteCallCount, 0);
    EXPECT_THAT(questionText, Not(HasSubstr("A burrow on the map leads to it")));
    auto map = std::make_shared<MapData>();
    map->Static.Objects.emplace_back().Parameters.emplace().Add(MapData::LevelParameterName, level.Id);
    Catalog->Map = map;
    answer = ConfirmationResult::Ok;
    Model.Delete.Execute(level);
    EXPECT_THAT(questionText, HasSubstr("A burrow on the map leads to it"));
    EXPECT_EQ(Catalog->DeleteCallCount, 1);
}
