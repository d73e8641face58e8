#pragma once

#include "engine/flow/Task.h"
#include "game/app/TimeManagerModel.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/settings/AccountSettingsModel.h"
#include "game/ui/windows/UiCanvas.h"

#include <optional>

namespace Engine {
class Device;
}
namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

// Asks the player to accept the privacy policy. Opens by itself if he hasn't yet, and pauses the game until
// he does.
class PolicyPopup : public ComponentOf<PolicyPopup, UiCanvas> {
public:
    static void Describe(Description<PolicyPopup>& fields);
    void Construct(AccountSettingsPromise& accountPromise, TimeTools::TimeManagerModel& time, Device& device);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    Task<> Ask(AccountSettingsPromise accountPromise, TimeTools::TimeManagerModel& time, Device& device);

    void ShowLink();

    std::string _linkLocalizationKey;
    Ref<Corvane::SDK::Localization::FontLocalization> _linkText;
    Ref<AdvancedButtonWrapper> _linkButton;
    Ref<AdvancedButtonWrapper> _acceptButton;

    std::optional<Command<>> _acceptCommand;
    TimeTools::TimeManagerModel::ControlToken _pause;
};

}  // namespace Quarro
