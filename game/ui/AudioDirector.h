#pragma once

#include "engine/flow/Subject.h"
#include "engine/scene/ComponentType.h"
#include "game/ui/AudioEventEnum.h"

namespace Quarro {

class AudioDirectorModel {
public:
    Subject<AudioEventEnum> Event;
};

// Plays an object's sounds when something happens to it. It is told already; the sounds are still to come.
class AudioDirector : public ComponentOf<AudioDirector> {
public:
    AudioDirectorModel& Model() { return _model; }

private:
    AudioDirectorModel _model;
};

}  // namespace Quarro
