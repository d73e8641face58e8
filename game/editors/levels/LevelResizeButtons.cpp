#include "game/editors/levels/LevelResizeButtons.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/level/grid/SceneDimensionsModel.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(LevelResizeButtons);

void LevelResizeButtons::Describe(Description<LevelResizeButtons>& fields) {
    fields.Add("Mode", &LevelResizeButtons::Mode)
        .Require("Add", &LevelResizeButtons::_addButton)
        .Require("Sub", &LevelResizeButtons::_removeButton);
}

void LevelResizeButtons::Construct(CamerasModel& cameras, SceneDimensionsModel& dimensions,
                                   LevelEditorModel& editor) {
    _cameras = &cameras;
    _dimensions = &dimensions;
    _editor = &editor;
    _addButton->OnClick().Subscribe([this] { ResizeBy(1); }).AddTo(UntilDestroyed);
    _removeButton->OnClick().Subscribe([this] { ResizeBy(-1); }).AddTo(UntilDestroyed);
}

void LevelResizeButtons::OnStarted() {
    // This can't be done in `Construct`: the buttons have no position on the canvas until later.
    Setup(_dimensions->Dimensions | Select([this](const Rect& level) { return ButtonsPosition(level); }),
          *_cameras);
}

void LevelResizeButtons::Resize(LevelEditorModel& editor, int bottom, int left, int top, int right) {
    editor.Resize.Execute({{left, bottom}, {right, top}});
}

void LevelResizeButtons::ResizeBy(int cells) const {
    switch (Mode) {
        case ModeEnum::Top:
            return Resize(*_editor, 0, 0, cells, 0);
        case ModeEnum::Right:
            return Resize(*_editor, 0, 0, 0, cells);
        case ModeEnum::Bottom:
            return Resize(*_editor, cells, 0, 0, 0);
        case ModeEnum::Left:
            return Resize(*_editor, 0, cells, 0, 0);
    }
}

Vector2 LevelResizeButtons::ButtonsPosition(const Rect& level) const {
    // The Y of the lower buttons and the X of the left ones, in cells. `ButtonDistance` in LevelView.cpp must
    // match this.
    constexpr float LowerLeftCoordinate = -2;
    const float width = level.Width, height = level.Height;
    switch (Mode) {
        case ModeEnum::Top:
            return {width / 2, height};
        case ModeEnum::Right:
            return {width, height / 2};
        case ModeEnum::Bottom:
            return {width / 2, LowerLeftCoordinate};
        case ModeEnum::Left:
            return {LowerLeftCoordinate, height / 2};
    }
    return {};
}

}  // namespace Quarro
