#pragma once

#include "engine/animation/Clip.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

class SpriteRenderer;
struct ValueKind;

// All that clips move on an object and those below it. Each frame whoever plays them begins with everything
// as it was set up, lays clips over that, and shows the result. What no clip moves is left alone.
class Pose {
public:
    // What each track of a clip moves here.
    struct Binding {
        std::shared_ptr<const Clip> Source;
        std::vector<int> Targets;
    };
    // The second one is shown wherever a clip or the set-up has the first.
    using Replacements = std::vector<std::pair<std::shared_ptr<Sprite>, std::shared_ptr<Sprite>>>;

    void SetRoot(SceneObject& root) { _root = &root; }
    // The part at this path turns so many seconds late when the pose changes.
    void SetLate(std::string_view path, float seconds);
    // Looks up what a clip moves. The set-up of a value is what it is when the first clip asks for it.
    const Binding& Bind(const std::shared_ptr<const Clip>& clip);

    void Begin();
    void Add(const Binding& clip, float time);
    // What would jump with the next `Show` glides there instead. Late parts follow softly even after 0
    // seconds.
    void Soften(float seconds) { _softenSeconds = seconds; }
    // The next `Show` jumps, as the first one does.
    void Restart() { _isShown = false; }
    // Puts it all on the objects, so many seconds after the last time.
    void Show(float seconds);

    // For every picture here, moved by clips or not.
    void SetReplacements(Replacements replacements);

private:
    static constexpr int None = -1;
    enum Place { X, Y, Rotation, ScaleX, ScaleY, PlaceCount };

    struct Number {
        float Setup = 0;
        float Goal = 0;
        float Shown = 0;
        // How far from its goal it was when that changed, and by how much later it comes than others.
        float Gap = 0;
        float LateSeconds = 0;
        bool IsAngle = false;
    };
    // Where an object is, by its numbers.
    struct Part {
        Ref<SceneObject> Object;
        int Numbers[PlaceCount] = {None, None, None, None, None};
    };
    // Where a value lies within a component.
    struct Field {
        Ref<Component> Owner;
        std::ptrdiff_t Offset = 0;
        const ValueKind* Kind = nullptr;

        void* Value() const;
        void Tell() const;
    };
    struct NumberField : Field {
        int Number = None;
    };
    enum class Choice { Active, Order, Picture, Other };
    struct Stepped : Field {
        Choice What = Choice::Other;
        Ref<SceneObject> Object;
        ClipStep Setup;
        // Null: the set-up.
        const ClipStep* Goal = nullptr;
        const ClipStep* Shown = nullptr;

        const ClipStep& Now(const ClipStep* step) const { return step ? *step : Setup; }
    };

    // A picture that no clip has put there, as it was and as it is now.
    struct Replaced {
        Ref<SpriteRenderer> Where;
        std::shared_ptr<Sprite> Before;
        std::shared_ptr<Sprite> Now;
    };

    // The place of the track's target among the numbers or the steps; adds it if it is new.
    int Find(const ClipTrack& track);
    int FindNumber(SceneObject& object, const ClipTrack& track);
    int FindStepped(SceneObject& object, std::string_view field);
    int AddNumber(float setup);
    Field FindField(SceneObject& object, std::string_view name) const;

    void MoveNumbers(float seconds);
    void Write(const Part& part) const;
    void Write(const NumberField& field) const;
    void Write(Stepped& stepped) const;

    SceneObject* _root = nullptr;
    std::vector<std::unique_ptr<Binding>> _bindings;
    std::vector<Number> _numbers;
    std::vector<Part> _parts;
    std::vector<NumberField> _fields;
    std::vector<Stepped> _steps;
    std::vector<std::pair<const SceneObject*, float>> _late;
    Replacements _replacements;
    std::vector<Replaced> _replaced;
    bool _isShown = false;
    float _softenSeconds = -1;
    float _softSeconds = 0;
    float _softAge = 0;
};

}  // namespace Engine
