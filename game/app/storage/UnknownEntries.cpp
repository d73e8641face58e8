#include "game/app/storage/UnknownEntries.h"

#include "engine/data/UnknownMembers.h"

#include <algorithm>

namespace Quarro {

static std::vector<Json::Member> ExtendPath(std::vector<Json::Member> parents, Json::Member next) {
    parents.push_back(std::move(next));
    return parents;
}

UnknownEntries UnknownEntries::Read(Json record,
                                    const std::function<void(const Json&, FieldContext&&)>& parse) {
    UnknownEntries unknown;
    for (;;) {
        try {
            UnknownMembersContext context;
            parse(record, std::move(context));
            unknown.Copy(record, context.Members);
            return unknown;
        } catch (const UnknownEnumValueError& error) {
            if (!unknown.TakeOut(record, error.FieldPath())) throw;
        }
    }
}

bool UnknownEntries::TakeOut(Json& object, std::string_view path, Path parents) {
    if (!object.IsObject()) return false;
    Json::Object members = object.AsObject();
    for (auto member = members.begin(); member != members.end(); ++member) {
        if (path == member->Name) {
            _entries.push_back({parents, *member});
            members.erase(member);
            object = std::move(members);
            return true;
        }
        bool isOnPath = path.starts_with(member->Name) && path[member->Name.size()] == '.';
        if (isOnPath && TakeOut(object[member->Name], path.substr(member->Name.size() + 1),
                                ExtendPath(parents, {member->Name, {}})))
            return true;
    }
    return false;
}

void UnknownEntries::Copy(const Json& json, const std::vector<const Json*>& members, Path parents) {
    if (members.empty()) return;
    if (json.IsList()) {
        for (const Json& item : json.AsList()) {
            if (item.IsObject() && !item.AsObject().empty())
                Copy(item, members, ExtendPath(parents, item.AsObject().front()));
        }
    } else if (json.IsObject()) {
        for (const Json::Member& member : json.AsObject()) {
            if (std::ranges::count(members, &member.Value))
                _entries.push_back({parents, member});
            else
                Copy(member.Value, members, ExtendPath(parents, {member.Name, {}}));
        }
    }
}

// Returns the child that one step of a path leads to, or null if it is gone.
static const Json* Next(const Json& from, const Json::Member& step) {
    if (!from.IsList()) return from.Find(step.Name);
    auto matches = [&step](const Json& item) {
        const Json* id = item.Find(step.Name);
        return id && *id == step.Value;
    };
    auto item = std::ranges::find_if(from.AsList(), matches);
    return item == from.AsList().end() ? nullptr : &*item;
}

void UnknownEntries::AddTo(Json& record) const {
    for (const Entry& entry : _entries) {
        const Json* parent = &record;
        for (const Json::Member& step : entry.Parents) parent = parent ? Next(*parent, step) : nullptr;
        if (parent && parent->IsObject() && !parent->Find(entry.Member.Name))
            const_cast<Json*>(parent)->Add(entry.Member.Name, entry.Member.Value);
    }
}

}  // namespace Quarro
