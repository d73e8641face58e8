#include "engine/scene/TemplateMerge.h"

#include "engine/data/DataError.h"

#include <algorithm>
#include <initializer_list>

namespace Engine {

const Json& ListIn(const Json& json, std::string_view name) {
    static const Json none{Json::List{}};
    const Json* list = json.Find(name);
    return list ? *list : none;
}

namespace {

// Components and children are the same if these members are.
bool AreTwins(const Json& a, const Json& b, std::initializer_list<std::string_view> names) {
    return std::ranges::all_of(names, [&](std::string_view name) {
        const Json *left = a.Find(name), *right = b.Find(name);
        return left && right ? *left == *right : left == right;
    });
}

Json MergeLists(const Json& base, const Json& changes, std::initializer_list<std::string_view> names,
                Json (*merge)(const Json&, const Json&)) {
    Json::List merged = base.AsList();
    for (const Json& change : changes.AsList()) {
        auto twin =
            std::ranges::find_if(merged, [&](const Json& item) { return AreTwins(item, change, names); });
        const Json* remove = change.Find("Remove");
        if (remove && remove->AsBool()) {
            if (twin == merged.end()) throw DataError("there is nothing to remove");
            merged.erase(twin);
        } else if (twin == merged.end()) {
            merged.push_back(change);
        } else {
            *twin = merge(*twin, change);
        }
    }
    return merged;
}

Json MergeMembers(const Json& base, const Json& changes) {
    Json merged = base;
    for (const Json::Member& member : changes.AsObject()) merged[member.Name] = member.Value;
    return merged;
}

}  // namespace

Json MergeTemplates(const Json& base, const Json& changes) {
    Json merged = base;
    for (const Json::Member& member : changes.AsObject()) {
        if (member.Name == "Components") {
            merged[member.Name] =
                MergeLists(ListIn(base, member.Name), member.Value, {"Type", "Id"}, MergeMembers);
        } else if (member.Name == "Children") {
            merged[member.Name] =
                MergeLists(ListIn(base, member.Name), member.Value, {"Name"}, MergeTemplates);
        } else {
            merged[member.Name] = member.Value;
        }
    }
    return merged;
}

namespace {

// `below` are the templates that led here; one that comes again would never end.
Json WithBase(const Assets& assets, Json json, std::vector<std::string>& below) {
    Json* children = json.Find("Children") ? &json["Children"] : nullptr;
    if (children) {
        Json::List resolved;
        for (const Json& child : children->AsList()) resolved.push_back(WithBase(assets, child, below));
        *children = std::move(resolved);
    }
    const Json* base = json.Find("Base");
    if (!base) return json;

    std::string address = base->AsText();
    if (std::ranges::find(below, address) != below.end()) throw DataError("it builds on itself");
    below.push_back(address);
    Json whole = WithBase(assets, assets.ReadJson(address), below);
    below.pop_back();
    Json changes = Json::Object{};
    for (const Json::Member& member : json.AsObject()) {
        if (member.Name != "Base") changes.Add(member.Name, member.Value);
    }
    return MergeTemplates(whole, changes);
}

}  // namespace

Json ReadTemplate(const Assets& assets, const std::string& address) {
    std::vector<std::string> below{address};
    return WithBase(assets, assets.ReadJson(address), below);
}

}  // namespace Engine
