#pragma once

#include "game/app/ScriptableSettings.h"
#include "game/economy/shop/ProductTemplates.h"

namespace Quarro {

// A group of product templates, of which `Count` random ones are offered at a time.
struct ShopGroupSettings {
    static void Describe(Engine::Description<ShopGroupSettings>& fields);

    int Count = 1;
    // A note for developers, never shown to players.
    std::string Description;
    std::vector<std::unique_ptr<ProductTemplateBase>> Products;
};

// A section of the shop, and the products that it can offer.
class ShopSegmentSettings {
public:
    static void Describe(Engine::Description<ShopSegmentSettings>& fields);

    // Must never change: saved offers refer to it.
    std::string ResourceId;
    std::string TranslationKey;
    std::vector<ShopGroupSettings> ProductGroups;
};

// What the shop sells, and how long its offers last.
class ShopSettings : public Corvane::SDK::Core::ScriptableSettingsModule<ShopSettings> {
public:
    static void Describe(Engine::Description<ShopSettings>& fields);

    // Seconds between restocks.
    int RefreshTime = 86400;
    // In display order.
    std::vector<std::shared_ptr<const ShopSegmentSettings>> Segments;

    // These return null if nothing matches.
    const ShopSegmentSettings* FindSegment(const std::string& id) const;
    const ProductTemplateBase* FindTemplateById(const std::string& id) const;
    const InAppTemplate* FindTemplateByInApp(const InAppProduct& product) const;

private:
    const ProductTemplateBase* FindTemplate(
        const std::function<bool(const ProductTemplateBase&)>& matches) const;
};

}  // namespace Quarro
