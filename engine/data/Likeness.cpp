#include "engine/data/Likeness.h"

#include "engine/data/DataError.h"

#include <algorithm>
#include <vector>

namespace Engine {

namespace {

std::string Renamed(const std::string& text, const Json::Object& names) {
    for (const Json::Member& name : names) {
        if (text.starts_with(name.Name)) return name.Value.AsText() + text.substr(name.Name.size());
    }
    return text;
}

Json WithNames(const Json& json, const Json::Object& names) {
    if (json.IsText()) return Renamed(json.AsText(), names);
    if (json.IsList()) {
        Json::List list;
        for (const Json& item : json.AsList()) list.push_back(WithNames(item, names));
        return list;
    }
    if (json.IsObject()) {
        Json::Object object;
        for (const Json::Member& member : json.AsObject())
            object.push_back({member.Name, WithNames(member.Value, names)});
        return object;
    }
    return json;
}

}  // namespace

Json ReadWithLikeness(const std::string& address, const std::function<Json(const std::string&)>& read) {
    // From the file itself to the one that is like no other.
    std::vector<Json> files;
    files.push_back(read(address));
    std::vector<std::string> addresses{address};
    while (const Json* like = files.back().Find("Like")) {
        const std::string& next = like->AsText();
        if (std::ranges::find(addresses, next) != addresses.end())
            throw DataError("\"" + next + "\" is like itself");
        addresses.push_back(next);
        files.push_back(read(next));
    }
    Json whole = std::move(files.back());
    for (files.pop_back(); !files.empty(); files.pop_back()) {
        if (const Json* names = files.back().Find("With")) whole = WithNames(whole, names->AsObject());
        for (const Json::Member& member : files.back().AsObject()) {
            if (member.Name != "Like" && member.Name != "With") whole[member.Name] = member.Value;
        }
    }
    return whole;
}

}  // namespace Engine
