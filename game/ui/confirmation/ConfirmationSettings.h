#pragma once

#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Quarro {

// A question to the player, in his language already.
struct ConfirmationSettings {
    enum class ButtonType { Cancel = 0, Ok = 1 };
    struct ButtonSettings {
        ButtonType Type = ButtonType::Cancel;
        std::string Translation;
    };

    std::string Text;
    // It has to be answered: no way round it.
    bool IsModal = false;
    std::vector<ButtonSettings> Buttons;

    static ConfirmationSettings Positive(std::string text, std::string ok, bool isModal);
    static ConfirmationSettings Ok(std::string text, bool isModal);
    static ConfirmationSettings PositiveNegative(std::string text, std::string ok, std::string cancel,
                                                 bool isModal);
    static ConfirmationSettings OkCancel(std::string text, bool isModal);
    static ConfirmationSettings YesNo(std::string text, bool isModal);
};

}  // namespace Quarro
