/*
 * Tests contracts: shared data that can be looked up from any of the scene objects it was created
 * for. `GetOrCreate` finds or makes one, `AddTo` ties its life to an owner, and `TryGet` returns
 * null unless type, object and identifier all match.
 */
#include "engine/flow/Property.h"
#include "engine/scene/ComponentType.h"
#include "game/app/RContract.h"

#include <optional>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

class CWeight : public RContract<CWeight> {
public:
    Property<int> Weight;
    int InitializeCount = 0;
    bool WasFoundWhileInitializing = false;
    // Static because `Initialize` runs inside `GetOrCreate` and takes no arguments, so the test
    // has to name the object beforehand.
    static inline Ref<SceneObject> SearchedObject;

private:
    void Initialize() override {
        ++InitializeCount;
        WasFoundWhileInitializing = TryGet(SearchedObject) == this;
    }
};

class CColor : public RContract<CColor> {};

class Part : public ComponentOf<Part> {};

struct RContractTest : testing::Test {
    SceneObject Body{"body"};
    SceneObject Arm{"arm"};
    // Disposes of what the test created.
    Disposables Owner;
};

}  // namespace

TEST_F(RContractTest, IsFoundFromAnyOfItsObjects) {
    CWeight::SearchedObject = &Arm;
    EXPECT_EQ(CWeight::TryGet(Body), nullptr);
    Held<CWeight> weight = CWeight::GetOrCreate(Arm);
    weight->AddTo(Owner);
    EXPECT_TRUE(weight->WasFoundWhileInitializing);

    // `Arm` already has a contract, so this call returns that one, adds `Body` to its objects and
    // doesn't initialize it again. Listing `Body` twice makes no difference.
    EXPECT_EQ(CWeight::GetOrCreate({Body, Arm, Body}), weight);
    EXPECT_EQ(weight->InitializeCount, 1);
    EXPECT_EQ(CWeight::TryGet(Body.Add<Part>()), weight.Get());
    EXPECT_EQ(CColor::TryGet(Body), nullptr);
    EXPECT_EQ(CWeight::TryGet(static_cast<Part*>(nullptr)), nullptr);
}

TEST_F(RContractTest, OutlivesItsObjectButNotItsOwner) {
    Property<int> source(3);
    std::optional<SceneObject> shortLivedObject("short-lived");
    Ref<SceneObject> object = &*shortLivedObject;
    Held<CWeight> weight = CWeight::GetOrCreate({object, Body});
    weight->AddTo(Owner);
    source.Subscribe([&](int value) { weight->Weight.Set(value); }).AddTo(weight->UntilDisposed);

    shortLivedObject.reset();
    EXPECT_EQ(CWeight::TryGet(object), weight.Get());
    // The next object at the same address doesn't inherit the contract.
    shortLivedObject.emplace("next");
    EXPECT_EQ(CWeight::TryGet(*shortLivedObject), nullptr);

    // Disposing of the contract removes it from both objects and ends its subscription to
    // `source`. The instance itself stays readable, as `weight` still holds it.
    Owner.Clear();
    EXPECT_EQ(CWeight::TryGet(object), nullptr);
    EXPECT_EQ(CWeight::TryGet(Body), nullptr);
    EXPECT_FALSE(source.HasObservers());
    EXPECT_EQ(weight->Weight.Value(), 3);

    Held<CWeight> next = CWeight::GetOrCreate(Body);
    next->AddTo(Owner);
    EXPECT_NE(next, weight);
    // The old contract is disposed of a second time, which must not remove the new one that has
    // taken its place on `Body`.
    weight->Dispose();
    EXPECT_EQ(CWeight::TryGet(Body), next.Get());
}

TEST_F(RContractTest, IdentifiersDistinguishContractsOfOneType) {
    Held<CWeight> left = CWeight::GetOrCreate(Body, "left");
    Held<CWeight> right = CWeight::GetOrCreate(Body, "right");
    left->AddTo(Owner);
    right->AddTo(Owner);
    EXPECT_NE(left, right);
    EXPECT_EQ(CWeight::TryGet(Body, "right"), right.Get());
    // A contract with an identifier isn't found by a lookup without one.
    EXPECT_EQ(CWeight::TryGet(Body), nullptr);
}
