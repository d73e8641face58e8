#pragma once

#include "game/services/variables/LabeledValue.h"
#include "game/services/variables/ValueParsers.h"

#include <vector>

namespace RemoteVariables {

// The values that the remote configuration offers for a variable: either a single value or a list, from which
// each device draws one. The list's entries are separated by semicolons. Each is a weight, a value and,
// optionally, a label: with "1:3:A;3:5:B", three devices out of four get 5. For int, float and bool.
template <class T>
class ValuesRange {
public:
    // Returns nothing and logs an error if any part of the text is invalid. Throws if the text is empty.
    static std::optional<ValuesRange> Parse(std::string_view text, ValueParser<T> parser);

    bool IsEmpty() const { return _valueDistribution.empty(); }
    // Returns `stored`, the device's value from an earlier run, if it is still offered. If only its label has
    // changed, returns the value with the new label. Otherwise draws a new value.
    const LabeledValue<T>& ValidateValue(const LabeledValue<T>& stored) const;
    // Draws a value by weight. Throws if there is none.
    const LabeledValue<T>& GetValue() const;

private:
    struct Entry {
        float Weight;
        LabeledValue<T> Value;
    };
    static Entry ParseDistributionEntry(std::string_view text, ValueParser<T> parser);

    std::vector<Entry> _valueDistribution;
};

}  // namespace RemoteVariables
