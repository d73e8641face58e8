#pragma once

#include "engine/graphics/Font.h"
#include "engine/ui/UiLabel.h"
#include "game/services/localization/TranslatableBehaviour.h"

#include <memory>
#include <string>
#include <string_view>

namespace Corvane::SDK::Localization {

enum class TranslationLanguage : int;

// A label whose font suits the player's language. Windows set its text here, already translated.
class FontLocalization : public ComponentOf<FontLocalization, TranslatableBehaviour> {
public:
    static void Describe(Description<FontLocalization>& fields);

    const std::string& Text() const;
    void SetText(std::string_view text);
    // The language whose font it shows.
    TranslationLanguage CurrentTranslation() const { return _currentTranslation; }

    // Notes the font and the size that the label was made with; all others follow from them. Done once, at
    // the latest with the first text.
    void Setup();
    bool SetupCompleted() const { return _origFont != nullptr; }

    // Nothing: its text changes when code sets it anew.
    void RefreshTranslation() override {}
    void OnCreated() override { Setup(); }
    void OnCopying() override;

protected:
    // Null if there is none.
    UiLabel* Label() const { return _textComponent.Get(); }

private:
    // The one on this object, if none is set.
    Ref<UiLabel> _textComponent;
    // Whether "\n", written as two characters, breaks the line.
    bool _replaceNewLine = false;
    TranslationLanguage _currentTranslation{-1};
    std::shared_ptr<const Font> _origFont;
    float _origFontSize = 0;
};

}  // namespace Corvane::SDK::Localization
