/*
 * Replaces each "Base" in a template's JSON by the merged JSON of the template it names, with the
 * remaining members laid over it as changes. `FillInBases` works from the innermost children
 * outwards. Loading a base runs the same loader, so a chain of bases is merged from its far end.
 * `Merge` overwrites plain members, matches components by type and id and children by name, and is
 * called again for each matched child that stays.
 */
#include "engine/scene/TemplateMerge.h"

#include "engine/data/DataError.h"

#include <algorithm>

namespace Engine {

const Json& ListIn(const Json& json, std::string_view name) {
    // Static, because the function returns a reference that outlives the call.
    static const Json none{Json::List{}};
    const Json* list = json.Find(name);
    return list ? *list : none;
}

std::string NameIn(const Json& json) {
    const Json* name = json.Find("Name");
    return name ? name->AsText() : "";
}

namespace {

// `Json` gives only read access to its lists and objects. These functions give write access, because
// templates are too large to copy at each depth.
Json::List& Items(Json& list) { return const_cast<Json::List&>(list.AsList()); }
Json::Object& Members(Json& object) { return const_cast<Json::Object&>(object.AsObject()); }

void RemoveMember(Json& object, std::string_view name) {
    std::erase_if(Members(object), [&](const Json::Member& member) { return member.Name == name; });
}

bool IsRemoval(const Json& change) {
    const Json* remove = change.Find("Remove");
    return remove && remove->AsBool();
}

// Whether two components in JSON have the same type and id, so that one changes the other.
bool IsSameComponent(const Json& a, const Json& b) {
    return std::ranges::all_of(std::initializer_list<std::string_view>{"Type", "Id"},
                               [&](std::string_view name) {
                                   const Json *left = a.Find(name), *right = b.Find(name);
                                   // If either lacks the member, this compares pointers, which are
                                   // equal only if both are null: two Doors without "Id" match,
                                   // but a Door with an "Id" and one without don't.
                                   return left && right ? *left == *right : left == right;
                               });
}

void MergeComponents(Json::List& merged, Json& changes) {
    for (Json& change : Items(changes)) {
        // Searched anew for each change, so a change can also match a component that an earlier
        // one added.
        auto existing =
            std::ranges::find_if(merged, [&](const Json& item) { return IsSameComponent(item, change); });
        if (IsRemoval(change)) {
            if (existing == merged.end())
                throw DataError("there is no " + change.At("Type").AsText() + " to remove");
            merged.erase(existing);
        } else if (existing == merged.end()) {
            merged.push_back(std::move(change));
        } else {
            // Replaces whole values: a base with "Speed": 1 and "Open": true, changed by "Speed":
            // 2, gets the new speed and keeps "Open".
            for (Json::Member& member : Members(change)) (*existing)[member.Name] = std::move(member.Value);
        }
    }
}

Json::List::iterator FindChild(Json::List& children, const std::string& name) {
    auto found = std::ranges::find_if(children, [&](const Json& child) { return NameIn(child) == name; });
    if (found == children.end())
        throw DataError("there is no child \"" + name + "\" to change; to add one, set \"New\"");
    return found;
}

void Merge(Json& base, Json& changes);

void MergeChildren(Json::List& merged, Json& changes) {
    // If the base has no children, new ones don't have to say "New".
    const bool isBaseEmpty = merged.empty();
    for (Json& change : Items(changes)) {
        const Json* newMarker = change.Find("New");
        if (newMarker || isBaseEmpty) {
            auto position =
                newMarker && newMarker->IsText() ? FindChild(merged, newMarker->AsText()) : merged.end();
            // Must come after the search above, as `newMarker` points into `change`.
            RemoveMember(change, "New");
            // Children A and B that both say "New": "Leaf" end up as A, B, Leaf, as each goes
            // directly before "Leaf".
            merged.insert(position, std::move(change));
            continue;
        }
        // A copy, as `Merge` moves the values out of `change` and the error below still needs the
        // name.
        const std::string name = NameIn(change);
        auto existing = FindChild(merged, name);
        if (IsRemoval(change)) {
            merged.erase(existing);
            continue;
        }
        try {
            Merge(*existing, change);
        } catch (DataError& error) {
            error.PrependField(name);
            throw;
        }
    }
}

// Applies the changes to `base`. Moves their values instead of copying them.
void Merge(Json& base, Json& changes) {
    for (Json::Member& member : Members(changes)) {
        Json& target = base[member.Name];
        const bool isComponents = member.Name == "Components";
        if (!isComponents && member.Name != "Children") {
            target = std::move(member.Value);
            continue;
        }
        // The base had no such list. Starting from an empty one lets `MergeChildren` accept
        // children without "New".
        if (target.IsNull()) target = Json::List{};
        (isComponents ? MergeComponents : MergeChildren)(Items(target), member.Value);
    }
}

void FillInBases(Assets& assets, Json& json) {
    if (json.Find("Children")) {
        for (Json& child : Items(json["Children"])) FillInBases(assets, child);
    }
    const Json* base = json.Find("Base");
    if (!base) return;
    // Copies the base's JSON, since the loaded asset is shared and `Merge` changes its first
    // argument.
    Json merged = assets.Load<TemplateJson>(base->AsText())->Merged;
    // `base` points at this member and can't be used from here on. If it stayed, `Merge` would
    // copy "Base" into the result like a plain member.
    RemoveMember(json, "Base");
    Merge(merged, json);
    json = std::move(merged);
}

}  // namespace

std::shared_ptr<TemplateJson> AssetLoader<TemplateJson>::Load(Assets& assets, const std::string& address) {
    try {
        Json merged = assets.ReadJson(address);
        FillInBases(assets, merged);
        return std::make_shared<TemplateJson>(TemplateJson{std::move(merged)});
    } catch (DataError& error) {
        error.PrependFile(assets.PathOf(address, Extension));
        throw;
    }
}

}  // namespace Engine
