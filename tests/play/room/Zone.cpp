#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"

namespace Room {

using namespace Engine;

// Tells when the first thing comes into its trigger and when the last has left.
class Zone : public ComponentOf<Zone> {
public:
    static void Describe(Description<Zone>& fields) {
        fields.Add("OnFilled", &Zone::OnFilled).Add("OnEmptied", &Zone::OnEmptied);
    }

    SceneEvent OnFilled;
    SceneEvent OnEmptied;

    void OnTriggerEnter(Collider&, Collider&) override {
        if (_count++ == 0) OnFilled.Invoke();
    }
    void OnTriggerExit(Collider&, Collider&) override {
        if (--_count == 0) OnEmptied.Invoke();
    }

private:
    int _count = 0;
};

REGISTER_COMPONENT(Zone);

}  // namespace Room
