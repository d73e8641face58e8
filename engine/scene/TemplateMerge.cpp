#include "engine/scene/TemplateMerge.h"

#include "engine/data/DataError.h"

#include <algorithm>

namespace Engine {

const Json& ListIn(const Json& json, std::string_view name) {
    static const Json none{Json::List{}};
    const Json* list = json.Find(name);
    return list ? *list : none;
}

std::string NameIn(const Json& json) {
    const Json* name = json.Find("Name");
    return name ? name->AsText() : "";
}

namespace {

Json Without(const Json& json, std::string_view name) {
    Json rest = Json::Object{};
    for (const Json::Member& member : json.AsObject()) {
        if (member.Name != name) rest.Add(member.Name, member.Value);
    }
    return rest;
}

bool IsRemoved(const Json& change) {
    const Json* remove = change.Find("Remove");
    return remove && remove->AsBool();
}

// Two components are the same if these members are.
bool AreTwins(const Json& a, const Json& b) {
    return std::ranges::all_of(std::initializer_list<std::string_view>{"Type", "Id"},
                               [&](std::string_view name) {
                                   const Json *left = a.Find(name), *right = b.Find(name);
                                   return left && right ? *left == *right : left == right;
                               });
}

Json MergeComponents(const Json& base, const Json& changes) {
    Json::List merged = base.AsList();
    for (const Json& change : changes.AsList()) {
        auto twin = std::ranges::find_if(merged, [&](const Json& item) { return AreTwins(item, change); });
        if (IsRemoved(change)) {
            if (twin == merged.end())
                throw DataError("there is no " + change.At("Type").AsText() + " to remove");
            merged.erase(twin);
        } else if (twin == merged.end()) {
            merged.push_back(change);
        } else {
            for (const Json::Member& member : change.AsObject()) (*twin)[member.Name] = member.Value;
        }
    }
    return merged;
}

Json::List::iterator FindChild(Json::List& children, const std::string& name) {
    auto found = std::ranges::find_if(children, [&](const Json& child) { return NameIn(child) == name; });
    if (found == children.end())
        throw DataError("there is no child \"" + name + "\" to change; a further one says \"New\"");
    return found;
}

Json MergeChildren(const Json& base, const Json& changes) {
    Json::List merged = base.AsList();
    // What has no children is there to be filled.
    const bool isEmpty = merged.empty();
    for (const Json& change : changes.AsList()) {
        const Json* next = change.Find("New");
        if (next || isEmpty) {
            auto place = next && next->IsText() ? FindChild(merged, next->AsText()) : merged.end();
            merged.insert(place, Without(change, "New"));
            continue;
        }
        auto twin = FindChild(merged, NameIn(change));
        if (IsRemoved(change)) {
            merged.erase(twin);
            continue;
        }
        try {
            *twin = MergeTemplates(*twin, change);
        } catch (DataError& error) {
            error.InField(NameIn(change));
            throw;
        }
    }
    return merged;
}

}  // namespace

Json MergeTemplates(const Json& base, const Json& changes) {
    Json merged = base;
    for (const Json::Member& member : changes.AsObject()) {
        if (member.Name == "Components") {
            merged[member.Name] = MergeComponents(ListIn(base, member.Name), member.Value);
        } else if (member.Name == "Children") {
            merged[member.Name] = MergeChildren(ListIn(base, member.Name), member.Value);
        } else {
            merged[member.Name] = member.Value;
        }
    }
    return merged;
}

namespace {

Json WithBase(Assets& assets, Json json) {
    if (json.Find("Children")) {
        Json::List whole;
        for (const Json& child : json["Children"].AsList()) whole.push_back(WithBase(assets, child));
        json["Children"] = std::move(whole);
    }
    const Json* base = json.Find("Base");
    if (!base) return json;
    return MergeTemplates(assets.Load<TemplateText>(base->AsText())->Whole, Without(json, "Base"));
}

}  // namespace

std::shared_ptr<TemplateText> AssetKind<TemplateText>::Load(Assets& assets, const std::string& address) {
    try {
        return std::make_shared<TemplateText>(TemplateText{WithBase(assets, assets.ReadJson(address))});
    } catch (DataError& error) {
        error.InFile(assets.PathOf(address, Extension));
        throw;
    }
}

}  // namespace Engine
