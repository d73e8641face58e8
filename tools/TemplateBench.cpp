/*
 * Measures how often a second a JSON template can be turned into scene objects and removed again.
 * The JSON text is put together and parsed once before the timing, so the loop covers only
 * instantiating and destroying. Each copy is destroyed before the next one is made, which keeps
 * the scene from growing with the number of iterations.
 */
#include "engine/data/Json.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"

#include <benchmark/benchmark.h>

using namespace Engine;

// Target: a template of 20 objects with 60 components is instantiated at least 10,000 times a second.

namespace {

class BenchPart : public ComponentOf<BenchPart> {
public:
    static void Describe(Description<BenchPart>& fields) {
        fields.Add("Speed", &BenchPart::Speed)
            .Add("Size", &BenchPart::Size)
            .Add("Name", &BenchPart::Name)
            .Add("Next", &BenchPart::Next);
    }
    void OnFrame() override { Speed += 1; }
    float Speed = 1;
    Vector2 Size;
    std::string Name;
    Ref<SceneObject> Next;
};
REGISTER_COMPONENT(BenchPart);

void Instantiate20Objects(benchmark::State& state) {
    std::string object = R"({"Name": "Part", "Components": [)";
    for (int i = 0; i < 3; ++i) {
        object +=
            std::string(i ? "," : "") + R"({"Type": "BenchPart", "Speed": 2, "Name": "leg", "Next": "."})";
    }
    // The closing brace is still missing: the root goes on with its children, while each child
    // gets its brace in the loop.
    object += "]";
    std::string json = object + R"(, "Children": [)";
    // With the root, 19 children make 20 objects, and three components on each make 60.
    for (int i = 0; i < 19; ++i) json += (i ? "," : "") + object + "}";
    Template objectTemplate(Json::Parse(json + "]}"));
    Loop loop(Workers::Mode::Repeatable);
    Container container;
    for (auto _ : state) {
        objectTemplate.Instantiate(loop.GetWorld().Scene(), container).DestroyNow();
        loop.GetWorld().DestroyPendingObjects();
    }
    state.counters["per second"] =
        benchmark::Counter(static_cast<double>(state.iterations()), benchmark::Counter::kIsRate);
}
BENCHMARK(Instantiate20Objects);

}  // namespace
