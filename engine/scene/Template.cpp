#include "engine/scene/Template.h"

#include "engine/data/AssetType.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "engine/scene/LayerNames.h"
#include "engine/scene/RefField.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Wiring.h"

#include <algorithm>

namespace Engine {

REGISTER_ASSET(Template, "");

namespace {

// The members that say something of the object itself.
struct ObjectValues {
    std::string Name;
    std::string Layer = "Default";
    bool Active = true;
    Vector3 Position;
    float Rotation = 0;
    Vector2 Scale{1, 1};
};

void Describe(Description<ObjectValues>& fields) {
    fields.Add("Name", &ObjectValues::Name)
        .Add("Layer", &ObjectValues::Layer)
        .Add("Active", &ObjectValues::Active)
        .Add("Position", &ObjectValues::Position)
        .Add("Rotation", &ObjectValues::Rotation)
        .Add("Scale", &ObjectValues::Scale);
}

const Json& ListIn(const Json& json, std::string_view name) {
    static const Json none{Json::List{}};
    const Json* list = json.Find(name);
    return list ? *list : none;
}

// Errors name the object that they are in.
template <class F>
void InObject(const SceneObject& object, F&& read) {
    try {
        read();
    } catch (DataError& error) {
        if (object.Parent()) error.InField(object.Name().empty() ? "?" : object.Name());
        throw;
    }
}

// First all objects and components, then their values: these may refer to any of them.
void Build(SceneObject& object, const Json& json) {
    InObject(object, [&] {
        Json own = Json::Object{};
        for (const Json::Member& member : json.AsObject()) {
            if (member.Name != "Components" && member.Name != "Children" && member.Name != "Type") {
                own.Add(member.Name, member.Value);
            }
        }
        FieldContext strict;
        strict.Strict = true;
        auto values = FromJson<ObjectValues>(own, std::move(strict));
        int layer = LayerNames::Find(values.Layer);
        if (layer < 0) throw DataError("there is no layer \"" + values.Layer + "\"");
        object.SetLayer(layer);
        object.SetActive(values.Active);
        object.SetLocalPosition(values.Position);
        object.SetLocalRotation(values.Rotation);
        object.SetLocalScale(values.Scale);

        ReadItems(ListIn(json, "Components"), [&](const Json& item) {
            const std::string& name = item.At("Type").AsText();
            const ComponentType* type = ComponentType::Find(name);
            if (!type || !type->Create) throw DataError("there is no component \"" + name + "\"");
            object.Add(*type);
        });
        ReadItems(ListIn(json, "Children"), [&](const Json& item) {
            const Json* name = item.Find("Name");
            Build(object.AddChild(name ? name->AsText() : ""), item);
        });
    });
}

void ReadValues(SceneObject& object, const Json& json, SceneReadContext& context) {
    InObject(object, [&] {
        const Json::List& components = ListIn(json, "Components").AsList();
        for (std::size_t i = 0; i < components.size(); ++i) {
            Component& component = *object.Components()[i];
            const ComponentType& type = component.Type();
            context.Holder = &object;
            try {
                Json values = Json::Object{};
                for (const Json::Member& member : components[i].AsObject()) {
                    if (member.Name == "Enabled") {
                        component.SetEnabled(member.Value.AsBool());
                    } else if (member.Name != "Type" && member.Name != "Id") {
                        values.Add(member.Name, member.Value);
                    }
                }
                if (type.Fields) {
                    type.Fields().Read(&component, values, context);
                } else if (!values.AsObject().empty()) {
                    throw DataError("it has no fields");
                }
            } catch (DataError& error) {
                error.InField(type.Name);
                throw;
            }
        }
        const Json::List& children = ListIn(json, "Children").AsList();
        for (std::size_t i = 0; i < children.size(); ++i) ReadValues(object.Child(i), children[i], context);
    });
}

std::unique_ptr<SceneObject> CopyTree(const SceneObject& original) {
    auto copy = std::make_unique<SceneObject>(original.Name());
    original.Copy = copy.get();
    copy->SetLayer(original.Layer());
    copy->SetActive(original.IsActiveSelf());
    copy->SetLocalPosition(original.LocalPosition());
    copy->SetLocalRotation(original.LocalRotation());
    copy->SetLocalScale(original.LocalScale());
    copy->Reserve(original.Components().size(), original.ChildCount());
    for (const auto& component : original.Components()) {
        Component& twin = copy->Add(component->Type());
        component->Copy = &twin;
        if (!component->IsEnabled()) twin.SetEnabled(false);
    }
    for (std::size_t i = 0; i < original.ChildCount(); ++i) copy->Adopt(CopyTree(original.Child(i)));
    return copy;
}

void CopyValues(const SceneObject& original, SceneCopyContext& context) {
    for (const auto& component : original.Components()) {
        const ComponentType& type = component->Type();
        component->OnCopying();
        if (type.Fields)
            type.Fields().Copy(static_cast<Component*>(component->Copy), component.get(), context);
    }
    for (std::size_t i = 0; i < original.ChildCount(); ++i) CopyValues(original.Child(i), context);
}

void ForgetCopies(const SceneObject& original) {
    original.Copy = nullptr;
    for (const auto& component : original.Components()) component->Copy = nullptr;
    for (std::size_t i = 0; i < original.ChildCount(); ++i) ForgetCopies(original.Child(i));
}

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

std::shared_ptr<Template> AssetKind<Template>::Load(Assets& assets, const std::string& address) {
    try {
        std::vector<std::string> below{address};
        return std::make_shared<Template>(WithBase(assets, assets.ReadJson(address), below));
    } catch (DataError& error) {
        error.InFile(assets.PathOf(address, Extension));
        throw;
    }
}

Template::Template(const Json& json) {
    const Json* name = json.Find("Name");
    _pattern = std::make_unique<SceneObject>(name ? name->AsText() : "");
    Build(*_pattern, json);
    SceneReadContext context;
    context.Strict = true;
    ReadValues(*_pattern, json, context);
}

Template::~Template() = default;

SceneObject& Template::Instantiate(SceneObject& parent, Container& container) const {
    return Engine::Instantiate(*_pattern, parent, container);
}

SceneObject& Instantiate(const SceneObject& original, SceneObject& parent, Container& container) {
    std::unique_ptr<SceneObject> copy = CopyOf(original);
    InjectAll(*copy, container);
    return parent.Adopt(std::move(copy));
}

std::unique_ptr<SceneObject> CopyOf(const SceneObject& original) {
    std::unique_ptr<SceneObject> copy = CopyTree(original);
    SceneCopyContext context;
    CopyValues(original, context);
    ForgetCopies(original);
    return copy;
}

void InjectAll(SceneObject& object, Container& container) {
    auto* wiring = object.Get<Wiring>();
    Container& inner = wiring ? wiring->Open(container, object) : container;
    for (std::size_t i = 0; i < object.Components().size(); ++i) {
        Component& component = *object.Components()[i];
        if (std::exchange(component._wired, true) || !component.Type().Inject) continue;
        component.Type().Inject(component, inner);
    }
    for (std::size_t i = 0; i < object.ChildCount(); ++i) InjectAll(object.Child(i), inner);
}

}  // namespace Engine
