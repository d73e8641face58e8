#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiElement.h"
#include "game/editors/catalog/CatalogEditorModel.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

class AdvancedButtonWrapper;

// A row in the list of a catalog's levels, with buttons to edit, play and delete the level.
class CatalogListItem : public ComponentOf<CatalogListItem, UiElement> {
public:
    static void Describe(Description<CatalogListItem>& fields);

    Subject<LevelMeta> OnEditClick;
    Subject<LevelMeta> OnPlayClick;
    Subject<LevelMeta> OnDeleteClick;

    void Setup(const LevelPresentationData& level);
    // Removes the row: at once if `skipAnimation` is set, otherwise after shrinking it.
    void Delete(bool skipAnimation);

    void OnStarted() override;

private:
    void Tint(const Color& color) const;

    Ref<UiLabel> _shortId;
    Ref<UiLabel> _label;
    Ref<UiLabel> _size;
    Ref<UiLabel> _palette;
    Ref<UiLabel> _date;
    Ref<AdvancedButtonWrapper> _loadButton;
    Ref<AdvancedButtonWrapper> _playButton;
    Ref<AdvancedButtonWrapper> _deleteButton;
    Color _originalLevelColor{0, 0, 0, 1};
    Color _referencedLevelColor{0.5f, 0.5f, 0.5f, 1};

    LevelMeta _meta;
    Tween _tintTween;
    Tween _shrinkTween;
};

}  // namespace Quarro
