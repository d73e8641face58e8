#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The kinds of scenes. A scene's file in "scenes" is named after its kind, unless a `SceneAddress` names a
// different file.
NAMED_ENUM(GameSceneEnum, LoadingScene = 0, VideoScene = 1, MapScene = 3, LevelScene = 4,
           LevelEditorScene = 5, MapEditorScene = 6, TutorialLevelScene = 7, CollectionsScene = 8,
           CutscenePlayerScene = 9, ShowRoomScene = 50, EmptyScene = 1000)

}  // namespace Quarro
