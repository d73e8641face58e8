/*
 * Declares a window that goes through the stages Closed, Opening, Opened, Closing and back to
 * Closed. `Open` acts only on a closed window and `Close` only on an opened one; the coroutines
 * behind them take it through the stages in between.
 */
#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Task.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "tests/play/room/Lamp.h"

namespace Room {

class Diary;

// `EnumText` puts these names into the diary, and RoomTest compares its lines, so a renamed stage
// changes the expected text.
NAMED_ENUM(WindowStage, Closed, Opening, Opened, Closing)

// Slides in over the room, which stands still meanwhile, and sets the lamps that it speaks of.
class LetterWindow : public Engine::ComponentOf<LetterWindow> {
public:
    static void Describe(Engine::Description<LetterWindow>& fields);
    void Construct(Diary& diary) { _diary = &diary; }

    Engine::Ref<Engine::UiRect> Panel;
    Engine::Ref<Engine::CanvasGroup> Shade;
    Engine::Ref<Engine::Toggle> LampSwitch;
    Engine::Ref<Engine::Slider> Glow;
    std::vector<Engine::Ref<Lamp>> Lamps;

    void Open();
    void Close();

    void OnCreated() override;
    void OnFrame() override;

private:
    Engine::Task<> SlideIn();
    Engine::Task<> SlideOut();
    void Enter(WindowStage stage);

    Diary* _diary = nullptr;
    WindowStage _stage = WindowStage::Closed;
};

}  // namespace Room
