#include "engine/scene/Template.h"

#include "engine/data/AssetType.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "engine/scene/LayerNames.h"
#include "engine/scene/RefField.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/TemplateMerge.h"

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

}  // namespace

std::shared_ptr<Template> AssetKind<Template>::Load(Assets& assets, const std::string& address) {
    try {
        return std::make_shared<Template>(ReadTemplate(assets, address));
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

}  // namespace Engine
