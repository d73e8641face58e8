#include "game/app/App.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/items/StageItem.h"
#include "game/editors/catalog/CatalogEditor.h"
#include "game/editors/catalog/LevelSaveModel.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/events/ScreenMessageLogModel.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;

namespace {

// Its files are gone, and it says so by throwing.
class BrokenCatalog : public ILevelCatalog {
public:
    const std::string& Label() const override { return _label; }
    std::uint32_t StorageVersion() const override { return 0; }
    CatalogOptionsEnum Options() const override { return CatalogOptionsEnum::None; }
    Task<std::vector<LevelMeta>> GetListAsync() override { throw std::runtime_error(_label); }
    Task<std::vector<LevelMeta>> GetListAsync(std::string) override { return GetListAsync(); }
    Task<LevelPointer> SaveAsync(LevelPointer) override { throw std::runtime_error(_label); }
    Task<LevelPointer> LoadAsync(std::string, bool) override { throw std::runtime_error(_label); }
    Task<bool> DeleteAsync(std::string) override { throw std::runtime_error(_label); }
    Task<MapPointer> SaveMapAsync(MapPointer) override { throw std::runtime_error(_label); }
    Task<MapPointer> LoadMapAsync(std::string, bool) override { throw std::runtime_error(_label); }

private:
    std::string _label = "broken";
};

}  // namespace

TEST(CatalogEditorTest, ABrokenCatalogIsToldOfAndCanBeLeft) {
    App root{Workers::Mode::Repeatable};
    CatalogEditorModel model;
    ConfirmationDialogModel questions;
    LevelSaveModel saving;
    ScreenMessageLogModel screen;
    Scenes::Model::CrossSceneDataHolder holder;
    holder.Catalog = std::make_shared<BrokenCatalog>();
    holder.Stage = std::make_shared<StageItem>();
    std::vector<std::string> lines;
    Subscription listening = screen.Log.Subscribe([&](const std::string& line) { lines.push_back(line); });
    auto& editor = root.GetLoop().GetWorld().Scene().AddChild("Editor").Add<CatalogEditor>();
    editor.Construct(model, questions, saving, screen, holder);

    Task<CatalogSelectionData> selecting = editor.SelectLevel();
    EXPECT_THAT(lines, ElementsAre("The levels can't be listed"));
    model.Selected.Execute({CatalogEditorSelectionEnum::Load, {}});
    root.GetLoop().Step(0.02);
    ASSERT_TRUE(selecting.IsDone());
    const CatalogSelectionData choice = selecting.operator co_await().await_resume();
    EXPECT_EQ(choice.Type, CatalogEditorSelectionEnum::Load);
    EXPECT_EQ(choice.Data, nullptr);
}
