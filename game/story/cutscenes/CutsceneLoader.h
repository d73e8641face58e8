#pragma once

#include "game/story/cutscenes/CutsceneItem.h"
#include "game/story/cutscenes/CutscenePlayer.h"

namespace Quarro {

class CamerasModel;

NAMED_ENUM(CutsceneLoadingStateEnum, NotLoading = 0, Loading = 1, LoadingComplete = 2, Error = 3)

// Creates a cutscene's world below its object. Each loader loads only one.
class CutsceneLoader : public ComponentOf<CutsceneLoader> {
public:
    void Construct(CamerasModel& cameras, IDialogs& dialogs);

    // Returns it ready to play. Null if it can't be created, or if there was one already.
    CutscenePlayer* LoadCutscene(const CutsceneItem& cutscene);

    Property<CutsceneLoadingStateEnum> State;
    // Null until it is loaded.
    Property<Ref<CutscenePlayer>> Player;

private:
    CutscenePlayer* Make(const CutsceneItem& cutscene);

    CamerasModel* _cameras = nullptr;
    IDialogs* _dialogs = nullptr;
};

}  // namespace Quarro
