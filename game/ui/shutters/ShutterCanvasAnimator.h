#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Task.h"
#include "game/ui/windows/animators/CanvasAnimatorBase.h"

namespace Quarro {

class ShutterModel;

// Covers the screen with the scene's `Internal` shutter while the window opens or closes. For windows that
// fill the screen.
class ShutterCanvasAnimator : public ComponentOf<ShutterCanvasAnimator, CanvasAnimatorBase> {
public:
    static void Describe(Description<ShutterCanvasAnimator>& fields);
    void Construct(ShutterModel& shutter) { _shutterPromise.Set(&shutter); }

protected:
    void PlayOpen(bool skipAnimation) override;
    void PlayClose(bool skipAnimation) override;

private:
    Task<> SetOpenBehindShutter(bool isOpen);
    void SetOpen(bool isOpen);

    Ref<SceneObject> _windowContent;
    // How long the screen stays covered, in seconds.
    float _delay = 0.3f;
    Promise<ShutterModel*> _shutterPromise;
    Task<> _transition;
};

}  // namespace Quarro
