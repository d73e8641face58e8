#pragma once

#include "engine/graphics/Font.h"
#include "engine/ui/UiLabel.h"
#include "game/services/localization/TranslatableBehaviour.h"

#include <memory>
#include <string>
#include <string_view>

namespace Corvane::SDK::Localization {

enum class TranslationLanguage : int;

// Gives a label the font for the player's language. Windows pass the translated text to `SetText`.
class FontLocalization : public ComponentOf<FontLocalization, TranslatableBehaviour> {
public:
    static void Describe(Description<FontLocalization>& fields);

    const std::string& Text() const;
    void SetText(std::string_view text);
    // The language that the label's font was last chosen for.
    TranslationLanguage CurrentTranslation() const { return _currentTranslation; }

    // Remembers the label's original font and size, which decide its font and size in every language. Does
    // nothing if they are already known.
    void Setup();
    bool SetupCompleted() const { return _origFont != nullptr; }

    // Does nothing: whoever set the text must set it again in the new language.
    void RefreshTranslation() override {}
    void OnCreated() override { Setup(); }
    void OnCopying() override;

protected:
    // Null if there is no label.
    UiLabel* Label() const { return _textComponent.Get(); }

private:
    // Defaults to the label on this object.
    Ref<UiLabel> _textComponent;
    // Whether "\n", written as two characters, breaks the line.
    bool _replaceNewLine = false;
    TranslationLanguage _currentTranslation{-1};
    std::shared_ptr<const Font> _origFont;
    float _origFontSize = 0;
};

}  // namespace Corvane::SDK::Localization
