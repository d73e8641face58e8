/*
 * Lists every stage of the database in a dropdown and writes the chosen one to a property. The
 * options keep the order of the database, so an option's index is the stage's index there. The
 * names are rebuilt whenever the language changes.
 */
#include "game/home/StageDropdown.h"

#include "engine/base/Format.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/DropDown.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/records/FileNames.h"
#include "game/services/localization/TranslationManager.h"

namespace Quarro {

using Corvane::SDK::Localization::TranslationManager;

REGISTER_COMPONENT(StageDropdown);

void StageDropdown::Describe(Description<StageDropdown>& fields) {
    fields.Require("Dropdown", &StageDropdown::_dropdown);
}

void StageDropdown::Configure(Property<std::shared_ptr<const StageItem>>& stage) {
    // The options must exist before one of them is selected below.
    ShowNames();
    TranslationManager::Instance().LanguageChanged.Subscribe([this] { ShowNames(); }).AddTo(UntilDestroyed);
    _dropdown->Select(StagesDatabase::Instance()->IndexOf(stage.Value()->ResourceId));
    // The handler keeps a reference to `stage`, so the property must outlive this component.
    _dropdown->Selected()
        .Subscribe([&stage](int option) {
            // A negative index means that no option is selected, and the property then keeps its
            // stage.
            if (option >= 0) stage.Set(StagesDatabase::Instance()->All()[static_cast<std::size_t>(option)]);
        })
        .AddTo(UntilDestroyed);
}

void StageDropdown::ShowNames() const {
    std::vector<std::string> names;
    for (const auto& stage : StagesDatabase::Instance()->All()) {
        const std::string* name = TranslationManager::TryGetTranslation(stage->TranslationKey);
        // The size before the name is added gives the number, starting at 1. A third stage without
        // a translation whose asset is called "Harbour" is shown as "3 - Harbour".
        names.push_back(
            Format("{0} - {1}", names.size() + 1, name ? *name : FileNames::AssetName(stage.get())));
    }
    _dropdown->SetOptions(std::move(names));
}

}  // namespace Quarro
