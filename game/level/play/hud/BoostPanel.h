#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Property.h"
#include "engine/ui/UiElement.h"
#include "game/economy/inventory/IBoostsToolset.h"

#include <vector>

namespace Engine {
class Button;
class CanvasGroup;
class StackLayout;
class UiLabel;
}  // namespace Engine

namespace Quarro {

class AdvancedButtonWrapper;
class BoostUseButton;
class ControlGlyphHint;
class SceneToLevelModel;
class SelectableListView;
enum class SystemInputEnum : int;

// A button that unfolds a column with the player's boosts. Stays hidden if he has none when the level begins.
class BoostPanel : public ComponentOf<BoostPanel, UiElement> {
public:
    static void Describe(Description<BoostPanel>& fields);
    void Construct(SceneToLevelModel& sceneModel);

    Property<bool> IsOpen{false};

    // `boosts` must outlive the panel.
    void Show(IBoostsToolset& boosts);
    // Handles keys while the panel is open. Returns whether the panel has used the key.
    bool ProcessInput(SystemInputEnum command);
    // Clicks the button that opens the panel, if it is visible.
    void ClickInventoryButton();
    void SetInventoryButtonShown(bool isShown);

    void OnFrame() override;

private:
    struct Entry {
        Ref<BoostUseButton> Button;
        BoostTypeEnum Type;
        std::unique_ptr<Property<bool>> CanUse;
        Tween SwingTween;
    };

    void AddButton(const ReadOnlyProperty<BoostData>& boost);
    void UpdateInventoryButton();
    void UseBoost(BoostTypeEnum type);
    void UpdateFocus(bool isOpen);
    void SetUnfolded(bool isOpen, bool isImmediate);
    void Wobble(Entry& entry);

    Ref<AdvancedButtonWrapper> _inventoryButton;
    // Shows how many boosts the player has in all. Optional.
    Ref<UiLabel> _inventoryCount;
    // Shows the key that opens the panel, as long as there are boosts left. Optional.
    Ref<ControlGlyphHint> _inventoryGlyph;
    // A button behind the open panel, so that a tap beside the panel closes it. Optional.
    Ref<Button> _backdropButton;
    Ref<CanvasGroup> _backdropGroup;
    Ref<BoostUseButton> _boostButtonTemplate;
    Ref<CanvasGroup> _boostsCanvasGroup;
    Ref<StackLayout> _boostsLayout;
    Ref<SelectableListView> _boostsListView;

    SceneToLevelModel* _sceneModel = nullptr;
    IBoostsToolset* _boosts = nullptr;
    std::vector<Entry> _entries;
    float _openSpacing = 0;
    float _buttonHeight = 0;
    // How far the column is unfolded, from 0 to 1.
    float _unfoldedFraction = 0;
    Tween _foldTween;
    Tween _fadeTween;
    Tween _dimTween;
};

}  // namespace Quarro
