/*
 * Turns a template's merged JSON into a tree of objects from which copies are made. The JSON is
 * walked twice: `Build` creates the objects and components, then `ReadValues` fills in the
 * components' fields. The second walk pairs JSON items with components and children by index, so
 * both must go through the same lists in the same order. Errors travel up as `DataError` and
 * collect the names of the component, the objects and the file on their way.
 */
#include "engine/scene/Template.h"

#include "engine/data/AssetType.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "engine/scene/LayerNames.h"
#include "engine/scene/RefField.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/TemplateMerge.h"

#include <algorithm>

namespace Engine {

REGISTER_ASSET(Template, "");

namespace {

// An object's own values in the JSON: everything except its components and children.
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

// Adds the object's name to errors, unless it is the template's root.
template <class F>
void NameObjectInErrors(const SceneObject& object, F&& read) {
    try {
        read();
    } catch (DataError& error) {
        // Works from the inside out: a fault in "Bulb" below "Leaf" gets "Bulb" put in front
        // first, then "Leaf". An object without a name shows as "?".
        if (object.Parent()) error.PrependField(object.Name().empty() ? "?" : object.Name());
        throw;
    }
}

// Creates all objects and components. `ReadValues` reads the components' fields afterwards, as they may refer
// to any object in the tree.
void Build(SceneObject& object, const Json& json) {
    NameObjectInErrors(object, [&] {
        Json ownValues = Json::Object{};
        for (const Json::Member& member : json.AsObject()) {
            if (member.Name != "Components" && member.Name != "Children" && member.Name != "Type") {
                ownValues.Add(member.Name, member.Value);
            }
        }
        FieldContext strictContext;
        strictContext.IsStrict = true;
        auto values = FromJson<ObjectValues>(ownValues, std::move(strictContext));
        int layer = LayerNames::Find(values.Layer);
        if (layer < 0) throw DataError("there is no layer \"" + values.Layer + "\"");
        object.SetLayer(layer);
        object.SetActive(values.Active);
        object.SetLocalPosition(values.Position);
        object.SetLocalRotation(values.Rotation);
        object.SetLocalScale(values.Scale);

        // Adds one component per item, in the list's order, as `ReadValues` finds them again by
        // index.
        for (const Json& item : ListIn(json, "Components").AsList()) {
            const std::string& name = item.At("Type").AsText();
            const ComponentType* type = ComponentType::Find(name);
            if (!type || !type->Constructor) throw DataError("there is no component \"" + name + "\"");
            object.Add(*type);
        }
        for (const Json& item : ListIn(json, "Children").AsList()) Build(object.AddChild(NameIn(item)), item);
    });
}

// Throws if `object` lacks a component that `component` or one of its base classes needs.
void CheckNeededComponents(const SceneObject& object, const ComponentType& component) {
    // Climbs the `Base` chain, so what a base class needs is required for the derived component
    // too.
    for (const ComponentType* type = &component; type; type = type->Base) {
        for (const ComponentType* needed : type->NeededTypes) {
            if (std::ranges::none_of(object.Components(),
                                     [&](auto& other) { return other->Type().Is(*needed); }))
                throw DataError("it needs a " + std::string(needed->Name) + " on the same object");
        }
    }
}

// Fills the components of `object`, then those of its children. The tree must come straight from
// `Build` with the same JSON, or item `i` wouldn't belong to component `i`.
void ReadValues(SceneObject& object, const Json& json, SceneReadContext& context) {
    NameObjectInErrors(object, [&] {
        const Json::List& components = ListIn(json, "Components").AsList();
        for (std::size_t i = 0; i < components.size(); ++i) {
            Component& component = *object.Components()[i];
            const ComponentType& type = component.Type();
            context.Holder = &object;
            try {
                // All components exist by now, so the needed one may stand earlier or later in the
                // list.
                CheckNeededComponents(object, type);
                Json values = Json::Object{};
                // "Enabled" is set on the component itself, not through its described fields.
                // "Type" was used by `Build`, and "Id" serves to match components when merging.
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
                    // Without described fields, a leftover member is an error instead of being
                    // ignored.
                    throw DataError("it has no fields");
                }
            } catch (DataError& error) {
                error.PrependField(type.Name);
                throw;
            }
        }
        const Json::List& children = ListIn(json, "Children").AsList();
        for (std::size_t i = 0; i < children.size(); ++i) ReadValues(object.Child(i), children[i], context);
    });
}

// Loads the templates that `json` names as "Base", its own first and then those of its children at
// any depth. Returns normally if all of them load.
void ThrowIfBaseIsFaulty(Assets& assets, const Json& json) {
    if (const Json* base = json.Find("Base")) assets.Load<Template>(base->AsText());
    for (const Json& child : ListIn(json, "Children").AsList()) ThrowIfBaseIsFaulty(assets, child);
}

}  // namespace

std::shared_ptr<Template> AssetLoader<Template>::Load(Assets& assets, const std::string& address) {
    // Stays outside the `try`, as this loader already puts the file in front of its errors.
    auto json = assets.Load<TemplateJson>(address);
    try {
        return std::make_shared<Template>(json->Merged);
    } catch (DataError& error) {
        // If the fault lies in a base template, loading that one throws an error that names its file.
        ThrowIfBaseIsFaulty(assets, assets.ReadJson(address));
        // Reached only if all bases load by themselves, so the fault counts as this file's. The
        // JSON is read again above because `Merged` has its bases filled in and no longer names
        // them.
        error.PrependFile(assets.PathOf(address, Extension));
        throw;
    }
}

Template::Template(const Json& json) {
    _root = std::make_unique<SceneObject>(NameIn(json));
    Build(*_root, json);
    SceneReadContext context;
    context.IsStrict = true;
    ReadValues(*_root, json, context);
}

// Defined here because destroying the `unique_ptr` needs the complete `SceneObject`.
Template::~Template() = default;

SceneObject& Template::Instantiate(SceneObject& parent, Container& container) const {
    // Qualified, as the member function hides the free one of the same name.
    return Engine::Instantiate(*_root, parent, container);
}

}  // namespace Engine
