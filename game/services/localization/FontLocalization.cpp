/*
 * Writes text to a label and picks the label's font when the language has changed. `Setup` has to
 * record the original font and size first, since `LocalizeFont` works from them, so `SetText`
 * calls it each time. A copied component receives both values from its source instead.
 */
#include "game/services/localization/FontLocalization.h"

#include "engine/scene/RegisterComponent.h"
#include "game/services/localization/TranslationLanguage.h"
#include "game/services/localization/TranslationManager.h"

namespace Corvane::SDK::Localization {

REGISTER_COMPONENT(FontLocalization);

static std::string UnescapeLineBreaks(std::string text) {
    // For the four characters a, \, n, b, the match at 1 becomes one line break, leaving three
    // characters. The search resumes at 1, on the line break itself, which can't match again.
    for (std::size_t at = 0; (at = text.find("\\n", at)) != text.npos;) text.replace(at, 2, 1, '\n');
    return text;
}

void FontLocalization::Describe(Description<FontLocalization>& fields) {
    fields.Add("TextComponent", &FontLocalization::_textComponent)
        .Add("ReplaceNewLine", &FontLocalization::_replaceNewLine);
}

void FontLocalization::Setup() {
    // Reading the style again after a font change would record the substitute as the original.
    if (SetupCompleted()) return;
    if (!_textComponent) _textComponent = Object().Get<UiLabel>();
    const UiLabel* label = Label();
    if (!label) return;
    _origFont = label->Style().Font ? label->Style().Font : Font::Default();
    _origFontSize = label->Style().Size;
}

void FontLocalization::OnCopying() {
    // The copy can't take the original font from its label, which may already have another language's font.
    auto* copy = static_cast<FontLocalization*>(Copy);
    copy->_origFont = _origFont;
    copy->_origFontSize = _origFontSize;
}

const std::string& FontLocalization::Text() const {
    // Static because the method returns a reference, which must outlive the call.
    static const std::string emptyText;
    return Label() ? Label()->Text() : emptyText;
}

void FontLocalization::SetText(std::string_view text) {
    Setup();
    UiLabel* label = Label();
    if (!label) return;
    if (_replaceNewLine) {
        label->SetText(UnescapeLineBreaks(std::string(text)));
    } else {
        label->SetText(text);
    }
    // The language starts as -1, which differs from any real language, so the first text also sets
    // the font. `KeyLocalization::Translate` compares the same value to decide whether its text is
    // out of date.
    if (_currentTranslation == TranslationManager::Language()) return;
    _currentTranslation = TranslationManager::Language();
    TranslationManager::LocalizeFont(*label, _origFont, _origFontSize);
}

}  // namespace Corvane::SDK::Localization
