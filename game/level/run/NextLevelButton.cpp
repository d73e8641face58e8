/*
 * Counts won levels in the preferences and makes the button open the level that the count points
 * to. All of this happens once, in `Construct`, which reads the last result at that moment.
 */
#include "game/level/run/NextLevelButton.h"

#include "engine/base/Format.h"
#include "engine/data/Assets.h"
#include "engine/data/Preferences.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiLabel.h"
#include "game/level/run/LevelOpener.h"
#include "game/level/run/LevelResultModel.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(NextLevelButton);

void NextLevelButton::Describe(Description<NextLevelButton>& fields) {
    fields.Require("Button", &NextLevelButton::_button).Require("Label", &NextLevelButton::_label);
}

void NextLevelButton::Construct(LevelOpener& opener, Preferences& preferences, const LevelResultModel& results) {
    constexpr const char* LevelsWon = "LevelsWon";
    int won = preferences.GetInt(LevelsWon);
    // Counts the win before `won` is used below, so that the button already moves on to the next
    // level.
    if (results.LastResult.Value()->Result == LevelResultEnum::Success) preferences.SetInt(LevelsWon, ++won);
    std::vector<std::string> levels = Assets::Current().List("levels", ".txt");
    std::erase_if(levels, [](const std::string& address) {
        auto level = Assets::Current().TryLoad<LevelData>(address);
        return !level || !level->World();
    });
    // Also keeps the remainder below from dividing by zero.
    if (levels.empty()) return;
    // Starts over after the last level: with 5 levels and 7 wins, `next` is 2, shown as 3.
    std::size_t next = static_cast<std::size_t>(won) % levels.size();
    using Corvane::SDK::Localization::TranslationManager;
    _label->SetText(Format(TranslationManager::GetTranslation("level.indexed"), next + 1));
    // Without a slash, `rfind` returns `npos`, and adding 1 wraps to 0, which keeps the whole
    // address.
    std::string id = levels[next].substr(levels[next].rfind('/') + 1);
    _button->OnClick().Subscribe([&opener, id] { opener.OpenLevel(id); }).AddTo(UntilDestroyed);
}

}  // namespace Quarro
