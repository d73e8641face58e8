#pragma once

#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Quarro {

// A question for the player. Its texts are already translated.
struct ConfirmationSettings {
    enum class ButtonType { Cancel = 0, Ok = 1 };
    struct ButtonSettings {
        ButtonType Type = ButtonType::Cancel;
        std::string Translation;
    };

    std::string Text;
    // Whether the player has to answer, and can't dismiss the question.
    bool IsModal = false;
    std::vector<ButtonSettings> Buttons;

    // Each returns a question with one or two buttons. `ok` and `cancel` are the texts of the buttons.
    static ConfirmationSettings Positive(std::string text, std::string ok, bool isModal);
    static ConfirmationSettings Ok(std::string text, bool isModal);
    static ConfirmationSettings PositiveNegative(std::string text, std::string ok, std::string cancel,
                                                 bool isModal);
    static ConfirmationSettings OkCancel(std::string text, bool isModal);
    static ConfirmationSettings YesNo(std::string text, bool isModal);
};

}  // namespace Quarro
