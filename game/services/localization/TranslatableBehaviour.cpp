/*
 * Makes an enabled component run its own `RefreshTranslation` when the language changes; enabling
 * doesn't itself refresh, and needs an existing translation manager.
 */
#include "game/services/localization/TranslatableBehaviour.h"

#include "game/services/localization/TranslationManager.h"

namespace Corvane::SDK::Localization {

void TranslatableBehaviour::OnEnabled() {
    UntilDisabled.Add(
        TranslationManager::Instance().LanguageChanged.Subscribe([this] { RefreshTranslation(); }));
}

}  // namespace Corvane::SDK::Localization
