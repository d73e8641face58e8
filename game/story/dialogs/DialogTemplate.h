#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/UiImage.h"
#include "game/services/localization/FontLocalization.h"
#include "game/story/characters/CharacterPortrait.h"
#include "game/story/dialogs/DialogMessageData.h"
#include "game/ui/buttons/AdvancedButtonBase.h"

namespace Quarro {

// One side of the `DialogsWindow`: shows who speaks there, and what he says or asks.
class DialogTemplate : public ComponentOf<DialogTemplate, UiElement> {
public:
    static void Describe(Description<DialogTemplate>& fields);

    void Configure(const DialogMessageData& messageData);

    Subject<> OnOkClick;
    Subject<> OnCancelClick;

    void OnCreated() override;
    void OnEnabled() override { _hasSpoken = false; }

private:
    using Label = Corvane::SDK::Localization::FontLocalization;

    void ConfigureConfirmation(const std::optional<ConfirmationSettings>& settings);
    void ConfigurePaginator(int pageNum, int totalPages);
    static void SetupButton(const ConfirmationSettings& settings, ConfirmationSettings::ButtonType type,
                            SceneObject& button, Label& buttonText);

    Ref<CharacterPortrait> _characterAvatar;
    Ref<Label> _messageText;
    // Tells the player that he can go on to the next line.
    Ref<SceneObject> _nextIcon;
    std::vector<Ref<UiImage>> _pageDots;
    Color _inactivePageColor;
    Color _activePageColor;
    // Contains the buttons that answer a question. Null on a side that can't ask questions. If it is set, the
    // members from `_okButton` to `_okButtonRoot` must be set, too.
    Ref<SceneObject> _buttonsBlock;
    Ref<AdvancedButtonBase> _okButton;
    Ref<AdvancedButtonBase> _cancelButton;
    Ref<Label> _okButtonText;
    Ref<Label> _cancelButtonText;
    // Contains the Ok button. Hidden if the question has no such button.
    Ref<SceneObject> _okButtonRoot;
    // Optional. Its trigger "Say" is set for each line except the first after this side has appeared.
    Ref<Animator> _animator;
    bool _hasSpoken = false;
};

}  // namespace Quarro
