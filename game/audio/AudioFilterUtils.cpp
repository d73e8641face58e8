/*
 * Works out which events belong to a range and remembers the answer. `GetFiltered` calls
 * `ListEvents` the first time a filter is asked for; later calls return the same list, whose
 * reference stays valid because a `std::map` doesn't move its elements.
 */
#include "game/audio/AudioFilterUtils.h"

#include <algorithm>
#include <limits>
#include <map>

namespace Quarro::AudioFilterUtils {

static std::vector<AudioEventEnum> ListEvents(AudioEventFilterEnum filter) {
    long long begin = static_cast<long long>(filter);
    long long end = std::numeric_limits<long long>::max();
    for (const EnumNames::Entry& range : NamesOf(filter).Entries()) {
        // The nearest higher start ends the range: `Map` begins at 200 and the next starts are 400
        // and 500, so it takes 200 to 399. `Common` finds no higher start and stays open-ended.
        if (filter != AudioEventFilterEnum::Any && range.Value > begin) end = std::min(end, range.Value);
    }
    std::vector<AudioEventEnum> events;
    for (const EnumNames::Entry& event : NamesOf(AudioEventEnum()).Entries()) {
        if (event.Value >= begin && event.Value < end)
            events.push_back(static_cast<AudioEventEnum>(event.Value));
    }
    std::ranges::sort(events);
    return events;
}

const std::vector<AudioEventEnum>& GetFiltered(AudioEventFilterEnum filter) {
    static std::map<AudioEventFilterEnum, std::vector<AudioEventEnum>> cache;
    auto found = cache.find(filter);
    return found != cache.end() ? found->second : cache[filter] = ListEvents(filter);
}

}  // namespace Quarro::AudioFilterUtils
