/*
 * Remembers a label's original font and size, then checks the label's text in each late frame and
 * has `TranslationManager` choose a font when the text has changed.
 */
#include "game/services/localization/FontByTextLocalization.h"

#include "engine/scene/RegisterComponent.h"
#include "game/services/localization/TranslationManager.h"

namespace Corvane::SDK::Localization {

REGISTER_COMPONENT(FontByTextLocalization);

void FontByTextLocalization::Describe(Description<FontByTextLocalization>& fields) {
    fields.Add("TextComponent", &FontByTextLocalization::_textComponent);
}

void FontByTextLocalization::OnCreated() {
    if (!_textComponent) _textComponent = Object().Get<UiLabel>();
    // An original font that is already known, such as one set by `OnCopying`, must stay: the label
    // may be showing a substitute by now.
    if (!_textComponent || _origFont) return;
    const TextStyle& style = _textComponent->Style();
    _origFont = style.Font ? style.Font : Font::Default();
    _origFontSize = style.Size;
}

void FontByTextLocalization::OnCopying() {
    auto* copy = static_cast<FontByTextLocalization*>(Copy);
    copy->_origFont = _origFont;
    copy->_origFontSize = _origFontSize;
}

void FontByTextLocalization::OnLateFrame() {
    UiLabel* label = _textComponent.Get();
    // `_lastCheckedText` starts empty, so an empty label is left alone until it gets its first
    // text.
    if (!label || label->Text() == _lastCheckedText) return;
    _lastCheckedText = label->Text();
    TranslationManager::LocalizeFontByText(*label, _origFont, _origFontSize, _lastCheckedText);
}

}  // namespace Corvane::SDK::Localization
