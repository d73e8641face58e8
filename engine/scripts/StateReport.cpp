/*
 * Builds the report anew on each request by calling the describers in the order they were added,
 * so its text reflects the state at that moment.
 */
#include "engine/scripts/StateReport.h"

namespace Engine {

Subscription StateReport::Add(std::function<std::string()> describe) {
    auto entry = _describers.insert(_describers.end(), std::move(describe));
    return Subscription::OnEnd([this, entry] { _describers.erase(entry); });
}

std::string StateReport::Text() const {
    std::string text;
    for (const auto& describe : _describers) {
        std::string lines = describe();
        if (lines.empty()) continue;
        text += lines;
        if (text.back() != '\n') text += '\n';
    }
    return text;
}

bool StateReport::Has(const std::string& words) const {
    constexpr std::string_view NotPrefix = "not ";
    if (words.starts_with(NotPrefix)) return !Has(words.substr(NotPrefix.size()));
    std::string text = Text();
    auto isWordBoundary = [&](std::size_t at) {
        return at >= text.size() || text[at] == ' ' || text[at] == '\n';
    };
    // Searches on after a failed match, as it may lie within a longer word. In "turns 10" and then
    // "turns 1", the first hit for "turns 1" ends before a "0", the second at a line end.
    for (std::size_t at = text.find(words); at != text.npos; at = text.find(words, at + 1)) {
        if ((at == 0 || isWordBoundary(at - 1)) && isWordBoundary(at + words.size())) return true;
    }
    return false;
}

}  // namespace Engine
