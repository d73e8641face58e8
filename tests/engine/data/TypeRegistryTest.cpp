/*
 * Checks that a list of owned objects of different classes survives the way through JSON and a
 * copy. The `type` field picks the registered class, whose described fields are then read or
 * written. The classes below cover a second base, inherited fields and a class that adds nothing.
 */
#include "engine/data/DataError.h"
#include "engine/data/PropertyKind.h"
#include "engine/data/TypeRegistry.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct Reward {
    virtual ~Reward() = default;
    int Order = 1;
    static void Describe(Description<Reward>& fields) { fields.Add("Order", &Reward::Order); }
};

struct Labelled {
    virtual ~Labelled() = default;
    std::string Label;
};

// `Reward` is its second base, so converting a `Gold*` to a `Reward*` changes the address.
struct Gold : Labelled, Reward {
    Property<int> Amount{10};
    static void Describe(Description<Gold>& fields) {
        fields.Include<Reward>().Add("Label", &Gold::Label).Add("Amount", &Gold::Amount);
    }
};
struct Nothing : Reward {};

REGISTER_TYPE(Reward, Gold, "Gold");
REGISTER_TYPE(Reward, Nothing, "Nothing");

using Rewards = std::vector<std::unique_ptr<Reward>>;

// The test compares this text exactly, so the fields stand in the order of their description, with
// those of the included base first. A `null` is an empty pointer.
constexpr const char* RewardsJson =
    R"([{"type":"Gold","Order":2,"Label":"big","Amount":{"Value":5,"HasValue":true}},)"
    R"({"type":"Nothing","Order":1},null])";

}  // namespace

TEST(TypeRegistry, ReadsWritesAndCopiesMixedTypes) {
    Rewards rewards = FromJson<Rewards>(Json::Parse(RewardsJson), FieldContext(true));
    ASSERT_EQ(rewards.size(), 3u);
    EXPECT_EQ(dynamic_cast<Gold&>(*rewards[0]).Amount.Value(), 5);

    Rewards copy;
    FieldContext context;
    CopyValue(copy, rewards, context);
    // The copy must own separate objects: it still has to show 5 after the original changes to 6.
    dynamic_cast<Gold&>(*rewards[0]).Amount.Set(6);
    EXPECT_EQ(ToJson(copy).ToText(), RewardsJson);
}

TEST(TypeRegistry, RefusesInvalidDataAndTakenNames) {
    // An unknown type, no type, a value that isn't an object, a type that isn't text, and a field
    // of the wrong kind.
    for (const char* text : {R"([{"type":"Silver"}])", R"([{"Order":1}])", R"([5])", R"([{"type":1}])",
                             R"([{"type":"Gold","Order":"first"}])"}) {
        EXPECT_THROW(FromJson<Rewards>(Json::Parse(text)), DataError) << text;
    }
    EXPECT_THROW(TypeRegistry<Reward>::Registration<Gold>("Gold"), std::logic_error);
}
