#pragma once

#include "engine/flow/Property.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"

namespace Quarro {

// The dark spot on the ground below a character. It fades when the character rises, and jumps to a different
// floor instead of sliding there.
class Shadow : public ComponentOf<Shadow> {
public:
    // How far below the character the ground is looked for, in cells.
    static constexpr float ScanHeight = 1.5f;
    // Characters at least this high above the ground have no shadow. In cells.
    static constexpr float MaxShadowHeight = 0.8f;
    enum class ShadowStateEnum { Shown, Showing, Hiding, Hidden };

    static void Describe(Description<Shadow>& fields);

    Ref<SpriteRenderer> ShadowSprite;
    // The object that carries the sprite. It becomes a child of "Shadows" in the scene, so that it doesn't
    // move along with the character.
    Ref<SceneObject> ShadowBody;
    float ShadowYOffset = 0.05f;

    // From now on, shows the shadow only while `hasBody` is true.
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
    // Finds the shadow's place on the ground below the character. If there is no ground within `ScanHeight`,
    // returns false and leaves `result` as it is.
    bool Scan(Vector2& result);
    void Fade(float seconds);

    ShadowStateEnum _state = ShadowStateEnum::Hidden;
    float _fullAlpha = 1;
    // The character's Y at the last search for the ground.
    float _rootY = 0;
    Vector2 _lastPosition;
    bool _hasBody = true;
    Subscription _bodySubscription;
};

}  // namespace Quarro
