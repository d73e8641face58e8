#pragma once

#include "engine/data/AssetField.h"
#include "engine/graphics/Font.h"
#include "engine/graphics/TextStyle.h"
#include "game/Namespaces.h"

#include <memory>
#include <string_view>
#include <vector>

namespace Corvane::SDK::Localization {

// A way for letters to look, such as outlined, whatever their font. An asset that says no more than which
// one it is.
struct FontStyle {
    static void Describe(Description<FontStyle>&) {}
};

// A font for one or more languages, with the looks that suit its letters. An asset.
class LocalizationFont {
public:
    using Material = std::shared_ptr<const TextLook>;

    struct StyleMaterialPair {
        static void Describe(Description<StyleMaterialPair>& fields);
        std::shared_ptr<const FontStyle> Style;
        AssetRef<TextLook> MaterialReference;
        LocalizationFont::Material Material;
    };

    static void Describe(Description<LocalizationFont>& fields);

    // Loads what it names and opens its files, so that the first text in it does not wait for them. What
    // can't be loaded is logged and missing from then on.
    void Load();

    // Null before `Load`.
    const std::shared_ptr<const Font>& FontAsset() const { return _fontAsset; }
    // Of the size that a label was made with.
    float Scale() const { return _scale; }

    // This font's material for the style that a material has in another font. None if there is no such
    // style, here or there: any font can wear any look.
    Material GetSimilarMaterial(const Material& material, const LocalizationFont& font) const;
    std::shared_ptr<const FontStyle> StyleByMaterial(const Material& material) const;
    Material MaterialByStyle(const std::shared_ptr<const FontStyle>& style) const;
    // By name.
    static bool CompareMaterialByContent(const Material& left, const Material& right);

private:
    AssetRef<Font> _fontAssetReference;
    float _scale = 1;
    std::vector<StyleMaterialPair> _styles;
    std::shared_ptr<const Font> _fontAsset;
};

}  // namespace Corvane::SDK::Localization
