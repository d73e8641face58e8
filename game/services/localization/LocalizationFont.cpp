/*
 * Holds one font, its scale and a table that pairs text styles with materials. `Load` turns the
 * references into usable objects; until then the font and the materials are null. To carry a look
 * from one font to another, the code goes from material to style in the old font, then from style
 * to material in the new one.
 */
#include "game/services/localization/LocalizationFont.h"

#include "engine/data/AssetType.h"

#include <algorithm>

namespace Corvane::SDK::Localization {

REGISTER_ASSET(LocalizationFont, "fonts/localized");
REGISTER_ASSET(FontStyle, "fonts/styles");

void LocalizationFont::StyleMaterialPair::Describe(Description<StyleMaterialPair>& fields) {
    fields.Add("Style", &StyleMaterialPair::Style).Add("Material", &StyleMaterialPair::MaterialReference);
}

void LocalizationFont::Describe(Description<LocalizationFont>& fields) {
    fields.Add("Font", &LocalizationFont::_fontAssetReference)
        .Add("Scale", &LocalizationFont::_scale)
        .Add("Styles", &LocalizationFont::_styles);
}

void LocalizationFont::Load() {
    // Only a loaded font ends the work early. If the font couldn't be loaded, the next call tries
    // it and the materials again.
    if (_fontAsset) return;
    _fontAsset = _fontAssetReference.TryLoad();
    for (StyleMaterialPair& pair : _styles) pair.Material = pair.MaterialReference.TryLoad();
}

LocalizationFont::Material LocalizationFont::GetSimilarMaterial(const Material& material,
                                                                const LocalizationFont& font) const {
    // If `font` pairs the material with style S, the result is this font's material for S. Both
    // tables must point to the same `FontStyle` object, because styles are compared by pointer.
    return MaterialByStyle(font.StyleByMaterial(material));
}

std::shared_ptr<const FontStyle> LocalizationFont::StyleByMaterial(const Material& material) const {
    auto pair = std::ranges::find_if(_styles, [&](const StyleMaterialPair& candidate) {
        return CompareMaterialByContent(candidate.Material, material);
    });
    return pair == _styles.end() ? nullptr : pair->Style;
}

LocalizationFont::Material LocalizationFont::MaterialByStyle(
    const std::shared_ptr<const FontStyle>& style) const {
    auto pair = std::ranges::find(_styles, style, &StyleMaterialPair::Style);
    // Without the null check, an unknown style would match a pair whose own style is null.
    return !style || pair == _styles.end() ? nullptr : pair->Material;
}

bool LocalizationFont::CompareMaterialByContent(const Material& left, const Material& right) {
    // Names are compared so that separate objects for the same material match. Two nulls are
    // equal; a null and a material are not.
    return left && right ? left->Name == right->Name : left == right;
}

}  // namespace Corvane::SDK::Localization
