#pragma once

#include "engine/flow/Property.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"

namespace Quarro {

// The dark spot on the ground below somebody. It fades as he rises, and doesn't slide from floor to floor.
class Shadow : public ComponentOf<Shadow> {
public:
    static constexpr float ScanHeight = 1.5f;
    static constexpr float MaxShadowHeight = 0.8f;
    enum class ShadowStateEnum { Shown, Showing, Hiding, Hidden };

    static void Describe(Description<Shadow>& fields);

    Ref<SpriteRenderer> ShadowSprite;
    // What carries it. It leaves its object for a place of its own.
    Ref<SceneObject> ShadowBody;
    float ShadowYOffset = 0.05f;

    // From now on there is one only while this says so.
    void BindBody(const ReadOnlyProperty<bool>& hasBody);

    void Show();
    void Hide();
    void HideImmediate();
    ShadowStateEnum State() const { return _state; }

    void OnCreated() override;
    void OnFrame() override;
    void OnDisabled() override { HideImmediate(); }
    void OnDestroyed() override;

private:
    bool Scan(Vector2& result);
    void Fade(float seconds);

    ShadowStateEnum _state = ShadowStateEnum::Hidden;
    float _alpha = 1;
    // Where it was looked from last.
    float _rootY = 0;
    Vector2 _last;
    bool _hasBody = true;
    Subscription _body;
};

}  // namespace Quarro
