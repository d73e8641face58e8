/*
 * Builds a material from its JSON file, loading the shader's source and the pictures that it
 * names. The blending is read first, as the constructors take it; the detail and the values are
 * then set on the finished object. Errors in the data are thrown from wherever they are found, and
 * `Load` adds the file's path to them.
 */
#include "engine/data/AssetField.h"
#include "engine/data/AssetType.h"
#include "engine/graphics/Material.h"

#include <algorithm>
#include <array>
#include <fstream>
#include <iterator>

namespace Engine {

REGISTER_ASSET(Material, "materials");

namespace {

// Reads a number, or a list of up to four.
Vector4 ReadVector(const Json& json) {
    if (json.IsNumber()) return {static_cast<float>(json.AsNumber()), 0, 0, 0};
    const Json::List& list = json.AsList();
    if (list.empty() || list.size() > 4) throw DataError("expected one to four numbers");
    // Components that the list leaves out stay 0: [1, 2] gives (1, 2, 0, 0).
    float components[4] = {};
    for (std::size_t i = 0; i < list.size(); ++i) components[i] = static_cast<float>(list[i].AsNumber());
    return {components[0], components[1], components[2], components[3]};
}

std::shared_ptr<Material> ReadMaterial(Assets& assets, const Json& json) {
    // Rejects unknown members, so that a misspelt "Detial" is reported instead of silently having
    // no effect.
    for (const Json::Member& member : json.AsObject()) {
        constexpr std::array<std::string_view, 4> KnownMembers{"Shader", "Blend", "Detail", "Values"};
        if (std::ranges::find(KnownMembers, member.Name) == KnownMembers.end())
            throw DataError("unknown member " + member.Name);
    }
    Blend blend = Blend::Normal;
    FieldContext context;
    if (const Json* blendName = json.Find("Blend")) FieldKind<Blend>::Read(blend, *blendName, context);
    // Stays in use if the file names no shader; otherwise it is replaced below, before anything is
    // set on it.
    auto material = std::make_shared<Material>(blend);
    const Json* shader = json.Find("Shader");
    if (shader) {
        std::ifstream file(assets.PathOf(shader->AsText(), ".glsl"));
        if (!file) throw DataError("there is no shader " + shader->AsText());
        std::string text(std::istreambuf_iterator<char>(file), {});
        material = std::make_shared<Material>(shader->AsText(), text, blend);
    }
    if (const Json* detail = json.Find("Detail")) {
        const float fraction = static_cast<float>(detail->AsNumber());
        // Written as a negation so that NaN, for which both comparisons are false, is rejected
        // too.
        if (!(fraction > 0 && fraction <= 1)) throw DataError("a detail must be above 0 and at most 1");
        material->SetDetail(fraction);
    }
    const Json* values = shader ? json.Find("Values") : nullptr;
    if (values) {
        for (const Json::Member& value : values->AsObject()) {
            int slot = material->FindOrAddSlot(value.Name);
            if (value.Value.IsText()) {
                material->Set(slot, assets.Load<Texture>(value.Value.AsText()));
            } else {
                material->Set(slot, ReadVector(value.Value));
            }
        }
    }
    return material;
}

}  // namespace

std::shared_ptr<Material> AssetLoader<Material>::Load(Assets& assets, const std::string& address) {
    Json json = assets.ReadJson(address);
    try {
        return ReadMaterial(assets, json);
    } catch (DataError& error) {
        // The error is caught by reference and thrown again as the same object, so the caller sees
        // the added path.
        error.PrependFile(assets.PathOf(address, Extension));
        throw;
    }
}

}  // namespace Engine
