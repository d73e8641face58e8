#pragma once

#include "game/story/cutscenes/CutsceneItem.h"
#include "game/story/cutscenes/CutscenePlayer.h"

namespace Quarro {

class CamerasModel;

NAMED_ENUM(CutsceneLoadingStateEnum, NotLoading = 0, Loading = 1, LoadingComplete = 2, Error = 3)

// Makes a cutscene's world below its object: one, in its whole life.
class CutsceneLoader : public ComponentOf<CutsceneLoader> {
public:
    void Construct(CamerasModel& cameras, IDialogs& dialogs);

    // Ready to play. Null if that can't be made, or there was one already.
    CutscenePlayer* LoadCutscene(const CutsceneItem& cutscene);

    Property<CutsceneLoadingStateEnum> State;
    // None until it is there.
    Property<Ref<CutscenePlayer>> Player;

private:
    CutscenePlayer* Make(const CutsceneItem& cutscene);

    CamerasModel* _cameras = nullptr;
    IDialogs* _dialogs = nullptr;
};

}  // namespace Quarro
