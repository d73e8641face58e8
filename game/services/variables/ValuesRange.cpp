/*
 * Turns a configured text into a weighted list of values and draws from it. Parse takes the text
 * as one value or splits it into entries, which ParseDistributionEntry reads, then scales the
 * weights so that they add up to 1. GetValue relies on that scaling. ValidateValue looks for a
 * stored value first and falls back on GetValue.
 */
#include "game/services/variables/ValuesRange.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"

#include <algorithm>
#include <stdexcept>

namespace RemoteVariables {

// A text of separators alone, such as ";", gives an empty range rather than nothing, so callers
// need IsEmpty before drawing.
template <class T>
std::optional<ValuesRange<T>> ValuesRange<T>::Parse(std::string_view text, ValueParser<T> parser) {
    if (text.empty()) throw std::invalid_argument("Unable to parse empty string!");
    ValuesRange range;
    // A plain value becomes a single entry of weight 1, which GetValue then returns for every
    // draw.
    if (std::optional<T> singleValue = parser(text)) {
        range._valueDistribution.push_back({1, {*singleValue, std::nullopt}});
        return range;
    }

    double sum = 0;
    for (std::size_t begin = 0, end = 0; begin < text.size(); begin = end + 1) {
        end = std::min(text.find(';', begin), text.size());
        // Skips the gap in "1:3;;3:5" or after a last semicolon. A gap that holds spaces is not
        // skipped: it is trimmed to nothing and fails as an entry.
        if (end == begin) continue;
        std::string_view entryText = text.substr(begin, end - begin);
        std::size_t first = std::min(entryText.find_first_not_of(' '), entryText.size());
        entryText = entryText.substr(first, entryText.find_last_not_of(' ') + 1 - first);
        try {
            range._valueDistribution.push_back(ParseDistributionEntry(entryText, parser));
        } catch (const std::exception& error) {
            Log::Write(LogLevel::Exception, error.what());
            return std::nullopt;
        }
        sum += range._valueDistribution.back().Weight;
    }
    // "1:3;3:5" has the sum 4 and gets the weights 0.25 and 0.75. A sum of 0 would divide by zero,
    // so such weights stay as they are.
    if (sum > 0) {
        for (Entry& entry : range._valueDistribution) entry.Weight = static_cast<float>(entry.Weight / sum);
    }
    return range;
}

template <class T>
typename ValuesRange<T>::Entry ValuesRange<T>::ParseDistributionEntry(std::string_view text,
                                                                      ValueParser<T> parser) {
    std::string errorPrefix = "Unable to parse distribution entry '" + std::string(text) + "'. ";
    std::string invalidFormat = errorPrefix + "Invalid format!";
    std::size_t firstColon = text.find(':');
    if (firstColon == text.npos || firstColon == 0) throw std::invalid_argument(invalidFormat);
    std::optional<float> weight = TryParseFloatValue(text.substr(0, firstColon));
    if (!weight) throw std::invalid_argument(invalidFormat);

    // The last colon starts the label. In "1:3:A" the colons are at 1 and 3, which gives the value
    // "3" and the label "A". In "1:3" both searches find the same colon, so there is no label.
    std::size_t valueEnd = text.rfind(':');
    std::optional<std::string> label;
    if (valueEnd == firstColon) {
        valueEnd = text.size();
    } else {
        label = text.substr(valueEnd + 1);
    }
    std::optional<T> value = parser(text.substr(firstColon + 1, valueEnd - firstColon - 1));
    if (!value) throw std::invalid_argument(errorPrefix + "Exception message: " + invalidFormat + ".");
    return {*weight, {*value, std::move(label)}};
}

template <class T>
const LabeledValue<T>& ValuesRange<T>::ValidateValue(const LabeledValue<T>& stored) const {
    const LabeledValue<T>* candidate = nullptr;
    for (const Entry& entry : _valueDistribution) {
        if (entry.Value == stored) return entry.Value;
        // Keeps looking, since a later entry may match the label too. The reference returned
        // points into this range and must not outlive it.
        if (entry.Value.Value == stored.Value) candidate = &entry.Value;
    }
    return candidate ? *candidate : GetValue();
}

template <class T>
const LabeledValue<T>& ValuesRange<T>::GetValue() const {
    if (IsEmpty()) throw std::out_of_range("Unable to get value! Distribution cannot be empty!");
    float remaining = Random::Gameplay().Value();
    for (const Entry& entry : _valueDistribution) {
        // With weights 0.25 and 0.75, a draw of 0.6 leaves 0.35 and then -0.4, which picks the
        // second entry.
        remaining -= entry.Weight;
        if (remaining < 0) return entry.Value;
    }
    // Rounding can leave the weights adding up to slightly less than 1; the last entry takes what
    // remains.
    return _valueDistribution.back().Value;
}

// The templates' bodies are in this file, so another type fails to link until it is added here.
template class ValuesRange<int>;
template class ValuesRange<float>;
template class ValuesRange<bool>;

}  // namespace RemoteVariables
