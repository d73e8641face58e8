/*
 * Builds questions with one or two buttons. Ok, OkCancel and YesNo look up common button texts and
 * hand them to Positive or PositiveNegative, which take finished texts. The texts are stored as
 * strings, so a question that waits in a queue keeps the ones it was built with.
 */
#include "game/ui/confirmation/ConfirmationSettings.h"

#include "game/services/localization/TranslationManager.h"

namespace Quarro {

using Corvane::SDK::Localization::TranslationManager;

ConfirmationSettings ConfirmationSettings::Positive(std::string text, std::string ok, bool isModal) {
    return {std::move(text), isModal, {{ButtonType::Ok, std::move(ok)}}};
}

ConfirmationSettings ConfirmationSettings::Ok(std::string text, bool isModal) {
    return Positive(std::move(text), TranslationManager::GetTranslation("windows.common.ok"), isModal);
}

ConfirmationSettings ConfirmationSettings::PositiveNegative(std::string text, std::string ok,
                                                            std::string cancel, bool isModal) {
    return {
        std::move(text), isModal, {{ButtonType::Ok, std::move(ok)}, {ButtonType::Cancel, std::move(cancel)}}};
}

ConfirmationSettings ConfirmationSettings::OkCancel(std::string text, bool isModal) {
    return PositiveNegative(std::move(text), TranslationManager::GetTranslation("windows.common.ok"),
                            TranslationManager::GetTranslation("windows.common.cancel"), isModal);
}

// Only the texts differ from OkCancel. The buttons keep the types Ok and Cancel, so a press on yes
// arrives as ConfirmationResult::Ok, and ConfirmationDialogModel::Ask returns true for it.
ConfirmationSettings ConfirmationSettings::YesNo(std::string text, bool isModal) {
    return PositiveNegative(std::move(text), TranslationManager::GetTranslation("windows.common.yes"),
                            TranslationManager::GetTranslation("windows.common.no"), isModal);
}

}  // namespace Quarro
