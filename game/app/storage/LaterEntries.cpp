/*
 * Separates the entries that a reader doesn't know from a record, and later merges them into a
 * newly written one. Unknown names that the reader throws on are cut out one by one, while members
 * that it merely passes over are copied. Each entry keeps the names that lead to it, so that
 * `AddTo` can find its place again.
 */
#include "game/app/storage/LaterEntries.h"

#include "engine/data/PassedOver.h"

#include <algorithm>

namespace Quarro {

static std::vector<std::string> Joined(std::vector<std::string> path, const std::string& name) {
    path.push_back(name);
    return path;
}

LaterEntries LaterEntries::Read(Json record, const std::function<void(const Json&, FieldContext&&)>& take) {
    LaterEntries later;
    for (;;) {
        try {
            PassedOver context;
            take(record, std::move(context));
            later.Copy(record, context.Members);
            return later;
        } catch (const UnknownNameError& error) {
            // Each retry has one entry less, so the loop ends. `take` starts over each time and
            // must cope with repeated calls.
            if (!later.TakeOut(record, error.Field())) throw;
        }
    }
}

// "Currencies.Stage3_Star"
bool LaterEntries::TakeOut(Json& object, std::string_view place, std::vector<std::string> path) {
    if (!object.IsObject()) return false;
    Json::Object members = object.AsObject();
    for (auto member = members.begin(); member != members.end(); ++member) {
        if (place == member->Name) {
            _entries.push_back({path, member->Name, member->Value});
            members.erase(member);
            object = std::move(members);
            return true;
        }
        // The dot keeps "Stage" from matching "Stage3.Star". The index is valid, because a name
        // equal to `place` was handled above.
        bool leadsThere = place.starts_with(member->Name) && place[member->Name.size()] == '.';
        if (leadsThere &&
            TakeOut(object[member->Name], place.substr(member->Name.size() + 1), Joined(path, member->Name)))
            return true;
    }
    return false;
}

void LaterEntries::Copy(const Json& object, const std::vector<const Json*>& members,
                        std::vector<std::string> path) {
    if (members.empty() || !object.IsObject()) return;
    for (const Json::Member& member : object.AsObject()) {
        // Compares addresses, not values, so `record` must still be the object that `take` has
        // read.
        if (std::ranges::count(members, &member.Value))
            _entries.push_back({path, member.Name, member.Value});
        else
            Copy(member.Value, members, Joined(path, member.Name));
    }
}

void LaterEntries::AddTo(Json& record) const {
    for (const Entry& entry : _entries) {
        Json* place = &record;
        for (const std::string& name : entry.Path) {
            // What held it may be gone.
            place = place && place->Find(name) ? &(*place)[name] : nullptr;
        }
        // A value that the new record already has under this name wins.
        if (place && place->IsObject() && !place->Find(entry.Name)) place->Add(entry.Name, entry.Value);
    }
}

}  // namespace Quarro
