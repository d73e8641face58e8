/*
 * Declares the window whose size buttons and preview both work on the size kept in
 * `CatalogEditorModel`.
 */
#pragma once

#include "engine/base/Vector2Int.h"
#include "game/ui/windows/UiCanvas.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

class AdvancedButtonWrapper;
class CatalogEditorModel;

// Asks how large the new level should be.
class LevelCreationWindow : public ComponentOf<LevelCreationWindow, UiCanvas> {
public:
    static void Describe(Description<LevelCreationWindow>& fields);
    void Construct(CatalogEditorModel& model);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    // Makes each click add `step` to the size, within the limits of `LevelMeta`.
    void BindSizeButton(AdvancedButtonWrapper& button, Vector2Int step);
    // Throws if the active stage is missing or has no worlds.
    void CreateLevel() const;
    void Close() const;

    Ref<AdvancedButtonWrapper> _createButton;
    Ref<AdvancedButtonWrapper> _closeButton;
    Ref<AdvancedButtonWrapper> _incHeight;
    Ref<AdvancedButtonWrapper> _decHeight;
    Ref<AdvancedButtonWrapper> _incWidth;
    Ref<AdvancedButtonWrapper> _decWidth;
    // A rectangle with the proportions of the new level.
    Ref<UiRect> _sizePreview;
    Ref<UiLabel> _sizeText;

    // Null until `Construct`, and not owned.
    CatalogEditorModel* _model = nullptr;
};

}  // namespace Quarro
