#pragma once

#include "game/story/cutscenes/CutsceneItem.h"
#include "game/story/cutscenes/CutscenePlayer.h"

namespace Quarro {

class CamerasModel;

NAMED_ENUM(CutsceneLoadingStateEnum, NotLoading = 0, Loading = 1, LoadingComplete = 2, Error = 3)

// Creates the objects of a cutscene, as children of the loader's object. Each loader can load only one
// cutscene.
class CutsceneLoader : public ComponentOf<CutsceneLoader> {
public:
    void Construct(CamerasModel& cameras, IDialogs& dialogs);

    // Returns the cutscene's player, ready to play. Null if the cutscene can't be created, or if the loader
    // was used before.
    CutscenePlayer* LoadCutscene(const CutsceneItem& cutscene);

    Property<CutsceneLoadingStateEnum> State;
    // Null until the cutscene has been loaded.
    Property<Ref<CutscenePlayer>> Player;

private:
    CutscenePlayer* CreateObjects(const CutsceneItem& cutscene);

    CamerasModel* _cameras = nullptr;
    IDialogs* _dialogs = nullptr;
};

}  // namespace Quarro
