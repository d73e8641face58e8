#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Rect.h"
#include "game/ui/placement/WorldPointFollower.h"

namespace Quarro {

class AdvancedButtonWrapper;
class LevelEditorModel;
class SceneDimensionsModel;

NAMED_ENUM(LevelSideEnum, Top = 0, Right = 1, Bottom = 2, Left = 3)

// Two buttons on one side of the level, which add and remove a row or column there.
class LevelResizeButtons : public ComponentOf<LevelResizeButtons, WorldPointFollower> {
public:
    using ModeEnum = LevelSideEnum;
    static void Describe(Description<LevelResizeButtons>& fields);
    void Construct(CamerasModel& cameras, SceneDimensionsModel& dimensions, LevelEditorModel& editor);

    ModeEnum Mode = ModeEnum::Top;

    // Adds this many rows or columns on each side. Negative numbers remove them.
    static void Resize(LevelEditorModel& editor, int bottom, int left, int top, int right);

    void OnStarted() override;

private:
    void ResizeBy(int cells) const;
    Vector2 ButtonsPosition(const Rect& level) const;

    Ref<AdvancedButtonWrapper> _addButton;
    Ref<AdvancedButtonWrapper> _removeButton;
    const CamerasModel* _cameras = nullptr;
    const SceneDimensionsModel* _dimensions = nullptr;
    LevelEditorModel* _editor = nullptr;
};

}  // namespace Quarro
