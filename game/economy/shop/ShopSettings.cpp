#include "game/economy/shop/ShopSettings.h"

#include "engine/data/AssetField.h"
#include "game/app/values/InAppProduct.h"

namespace Quarro {

REGISTER_ASSET(ShopSegmentSettings, "shop");
REGISTER_ASSET(ShopSettings, ShopSettings::GetResourcePath());

void ShopGroupSettings::Describe(Engine::Description<ShopGroupSettings>& fields) {
    fields.Add("Count", &ShopGroupSettings::Count)
        .Add("Description", &ShopGroupSettings::Description)
        .Add("Products", &ShopGroupSettings::Products);
}

void ShopSegmentSettings::Describe(Engine::Description<ShopSegmentSettings>& fields) {
    fields.Require("ResourceId", &ShopSegmentSettings::ResourceId)
        .Add("TranslationKey", &ShopSegmentSettings::TranslationKey)
        .Add("ProductGroups", &ShopSegmentSettings::ProductGroups);
}

void ShopSettings::Describe(Engine::Description<ShopSettings>& fields) {
    fields.Add("RefreshTime", &ShopSettings::RefreshTime).Add("Segments", &ShopSettings::Segments);
}

const ShopSegmentSettings* ShopSettings::FindSegment(const std::string& id) const {
    for (const auto& segment : Segments) {
        if (segment->ResourceId == id) return segment.get();
    }
    return nullptr;
}

const ProductTemplateBase* ShopSettings::FindTemplate(
    const std::function<bool(const ProductTemplateBase&)>& matches) const {
    for (const auto& segment : Segments) {
        for (const ShopGroupSettings& group : segment->ProductGroups) {
            for (const auto& product : group.Products) {
                if (matches(*product)) return product.get();
            }
        }
    }
    return nullptr;
}

const ProductTemplateBase* ShopSettings::FindTemplateById(const std::string& id) const {
    return FindTemplate([&](const ProductTemplateBase& product) { return product.Id == id; });
}

const InAppTemplate* ShopSettings::FindTemplateByInApp(const InAppProduct& product) const {
    return dynamic_cast<const InAppTemplate*>(FindTemplate([&](const ProductTemplateBase& candidate) {
        auto* inAppTemplate = dynamic_cast<const InAppTemplate*>(&candidate);
        return inAppTemplate && inAppTemplate->Product->Id == product.Id;
    }));
}

}  // namespace Quarro
