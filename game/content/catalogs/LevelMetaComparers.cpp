#include "game/content/catalogs/LevelMetaComparers.h"

#include "game/services/localization/TranslationManager.h"

namespace Quarro {

static constexpr StringNumbersComparer NameComparer(3);

int StringNumbersComparer::Compare(std::string_view x, std::string_view y) const {
    if (x.empty() || y.empty()) return static_cast<int>(x.empty()) - static_cast<int>(y.empty());
    return PadNumbers(x).compare(PadNumbers(y));
}

std::string StringNumbersComparer::PadNumbers(std::string_view text) const {
    constexpr std::string_view digits = "0123456789";
    std::string padded;
    while (!text.empty()) {
        std::size_t begin = std::min(text.find_first_of(digits), text.size());
        std::size_t end = std::min(text.find_first_not_of(digits, begin), text.size());
        padded += text.substr(0, begin);
        if (begin < end && end - begin < _maxDigits) padded.append(_maxDigits - (end - begin), '0');
        padded += text.substr(begin, end - begin);
        text.remove_prefix(end);
    }
    return padded;
}

bool LevelMetaLabelComparer::operator()(const LevelMeta& x, const LevelMeta& y) const {
    return NameComparer.Compare(x.Label, y.Label) < 0;
}

bool LevelMetaTranslationComparer::operator()(const LevelMeta& x, const LevelMeta& y) const {
    auto translatedName = [](const LevelMeta& level) -> std::string_view {
        const std::string* text =
            Corvane::SDK::Localization::TranslationManager::TryGetTranslation(level.TranslationKey());
        return text ? std::string_view(*text) : std::string_view();
    };
    return NameComparer.Compare(translatedName(x), translatedName(y)) < 0;
}

}  // namespace Quarro
