/*
 * Eases a camera towards its target after each frame and keeps its view inside an area. At the
 * start it goes straight to the wanted place instead of gliding there.
 */
#include "engine/animation/SmoothDamp.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Room {

using namespace Engine;

// Keeps its camera with an object, and within an area.
class Follower : public ComponentOf<Follower> {
public:
    static void Describe(Description<Follower>& fields) {
        fields.Add("Target", &Follower::Target).Add("Area", &Follower::Area);
    }

    Ref<SceneObject> Target;
    Rect Area;

    void OnStarted() override { Object().SetPosition(Wanted()); }
    void OnLateFrame() override {
        Vector2 place =
            SmoothDamp(Object().Position().XY(), Wanted(), _velocity, 0.25f, Clocks::Current().Delta());
        Object().SetPosition(place);
    }

private:
    Vector2 Wanted() const {
        Vector2 half = Object().Get<Camera>()->View().WorldRect().Size() / 2;
        Vector2 place = Target ? Target->Position().XY() : Object().Position().XY();
        // With an area from 0 to 20 and a view 8 wide, the centre stays within 4 to 16. With an
        // area only 6 wide, `low` is 4 and `high` is 2, so the centre rests at 3; `std::clamp`
        // must not get such a reversed range.
        auto fit = [](float at, float low, float high) {
            return low < high ? std::clamp(at, low, high) : (low + high) / 2;
        };
        return {fit(place.X, Area.X + half.X, Area.Max().X - half.X),
                fit(place.Y, Area.Y + half.Y, Area.Max().Y - half.Y)};
    }

    Vector2 _velocity;
};

REGISTER_COMPONENT(Follower);

}  // namespace Room
