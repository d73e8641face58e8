#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/ui/UiGraphic.h"
#include "game/app/animation/SyncScriptedAnimation.h"

namespace Quarro::Utils::Animation {

// Blends an object's colour into `_tint` and back.
class ColorPulse : public ComponentOf<ColorPulse, SyncScriptedAnimation> {
public:
    static void Describe(Description<ColorPulse>& fields);

protected:
    void InitInternal() override;
    float GetSelfPeriod() override { return _period; }
    Sequence CreateSequenceInternal(float period) override;

private:
    float _period = 10;
    Color _tint;
    // The drawable or graphic to tint. If both are set, only the drawable is tinted; if neither is, the
    // object's own is used.
    Ref<Drawable> _spriteRenderer;
    Ref<UiGraphic> _uiGraphics;
};

}  // namespace Quarro::Utils::Animation
