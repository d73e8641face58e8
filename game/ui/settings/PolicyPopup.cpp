/*
 * Waits for the account settings and, if the policy isn't accepted yet, wires up the buttons and
 * opens the window by itself. Accepting sets the flag, asks for a save and closes the window.
 * Opening takes a token that holds game time and closing releases it. If the policy was accepted
 * earlier, nothing is wired and no accept command exists.
 */
#include "game/ui/settings/PolicyPopup.h"

#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/ApplicationSettings.h"
#include "game/app/UiBindings.h"
#include "game/input/SystemInputEnum.h"
#include "game/services/localization/FontLocalization.h"
#include "game/services/localization/TextPalette.h"
#include "game/services/localization/TranslationManager.h"

namespace Quarro {

REGISTER_COMPONENT(PolicyPopup);

using Corvane::SDK::Localization::TranslationManager;

void PolicyPopup::Describe(Description<PolicyPopup>& fields) {
    fields.Include<UiCanvas>()
        .Require("LinkLocalizationKey", &PolicyPopup::_linkLocalizationKey)
        .Require("LinkText", &PolicyPopup::_linkText)
        .Require("LinkButton", &PolicyPopup::_linkButton)
        .Require("AcceptButton", &PolicyPopup::_acceptButton);
}

void PolicyPopup::Construct(AccountSettingsPromise& accountPromise, TimeTools::TimeManagerModel& time,
                            Device& device) {
    UntilDestroyed.Run(Ask(accountPromise, time, device), "asking about the privacy policy");
}

Task<> PolicyPopup::Ask(AccountSettingsPromise accountPromise, TimeTools::TimeManagerModel& time,
                        Device& device) {
    AccountSettingsModel& account = *co_await accountPromise;
    if (account.PolicyAccepted.Value()) co_return;

    ShowLink();
    // The link text is built in code, so it has to be rebuilt whenever the language changes.
    TranslationManager::Instance().LanguageChanged.Subscribe([this] { ShowLink(); }).AddTo(UntilDestroyed);
    _linkButton->OnClick()
        .Subscribe([&device] {
            device.OpenLink(Corvane::SDK::Core::ApplicationSettings::Instance()->Policy.PrivacyPolicyLink);
        })
        .AddTo(UntilDestroyed);
    Contract->OnOpening.Subscribe([this, &time] { _pause = time.GetControl(0); }).AddTo(UntilDestroyed);
    Contract->OnClosing.Subscribe([this] { _pause.Dispose(); }).AddTo(UntilDestroyed);

    // True only while the window can be closed and the policy isn't accepted: (true, false) gives
    // true, (true, true) gives false. The command starts as false until both sources have
    // reported.
    auto canAccept = CombineLatest(Contract->CloseCommand.CanExecute(), account.PolicyAccepted) |
                     Select([](bool isOpened, bool isAccepted) { return isOpened && !isAccepted; });
    _acceptCommand.emplace(canAccept | ToProperty(false));
    _acceptCommand
        ->Subscribe([this, &account] {
            account.PolicyAccepted.Set(true);
            // This makes `ObserveChanges` emit, which requests a delayed save. It doesn't write at
            // once.
            account.ForceSave.Execute();
            Contract->Close();
        })
        .AddTo(UntilDestroyed);
    BindTo(*_acceptCommand, *_acceptButton).AddTo(UntilDestroyed);

    co_await Yield();
    // Opens last, when the handlers above are in place. Otherwise the first opening wouldn't take
    // the pause token.
    Contract->OpenCommand.Execute(true);
}

void PolicyPopup::ShowLink() {
    using Utils::TextFormatting::PaletteTypeEnum;
    std::string link = TranslationManager::GetTranslation(_linkLocalizationKey);
    auto palette = Core::Databases::TextPaletteDatabase::GetItem(PaletteTypeEnum::DarkBackground);
    // Without a palette the link is shown as plain text.
    _linkText->SetText(palette ? palette->FormatFullString(link, TextMarkupEnum::Link) : link);
}

void PolicyPopup::ProcessSystemInput(SystemInputEnum command) {
    // Clicks the button instead of executing the command, which doesn't exist until the account
    // settings are loaded.
    if (command == SystemInputEnum::Ok) _acceptButton->Click();
}

}  // namespace Quarro
