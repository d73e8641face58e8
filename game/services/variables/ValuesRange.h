#pragma once

#include "game/services/variables/LabeledValue.h"
#include "game/services/variables/ValueParsers.h"

#include <vector>

namespace RemoteVariables {

// What a variable may be, as the makers of the game write it from afar: one value, "5", or several of which
// each device draws one, "1:3:A;3:5:B": weight, value and, if wanted, label. For int, float and bool.
template <class T>
class ValuesRange {
public:
    // None, and a line in the log, if any part of the text makes no sense. Throws if it is empty.
    static std::optional<ValuesRange> Parse(std::string_view text, ValueParser<T> parser);

    bool IsEmpty() const { return _valueDistribution.empty(); }
    // What a device has drawn before, as long as it is still offered, else a new draw.
    const LabeledValue<T>& ValidateValue(const LabeledValue<T>& stored) const;
    // Draws one by weight. Throws if there is none.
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
