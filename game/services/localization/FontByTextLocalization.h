#pragma once

#include "engine/graphics/Font.h"
#include "engine/ui/UiLabel.h"
#include "game/services/localization/TranslatableBehaviour.h"

#include <memory>
#include <string>

namespace Corvane::SDK::Localization {

// Gives a label a font that has all the characters of its text. For text that may be in any language, such as
// the names that players give to their levels.
class FontByTextLocalization : public ComponentOf<FontByTextLocalization, TranslatableBehaviour> {
public:
    static void Describe(Description<FontByTextLocalization>& fields);

    void RefreshTranslation() override {}
    void OnCreated() override;
    void OnCopying() override;
    void OnLateFrame() override;

private:
    Ref<UiLabel> _textComponent;
    std::shared_ptr<const Font> _origFont;
    float _origFontSize = 0;
    std::string _lastCheckedText;
};

}  // namespace Corvane::SDK::Localization
