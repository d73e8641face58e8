/*
 * Tests a dependency container with small types that log what happens to them. The container takes
 * a type's needs from the parameters of its Construct method, and finds them in its own bindings
 * or those of its parent. The tests cover the order of construction and destruction, a binding
 * meant for one consumer, and the text of errors.
 */
#include "engine/inject/Container.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Shared by the types below; ContainerTest clears it so that entries of one test don't reach the
// next.
std::vector<std::string> eventLog;

struct INetwork {
    virtual ~INetwork() = default;
    virtual std::string Name() = 0;
};

struct Store {
    ~Store() { eventLog.push_back("~Store"); }
};

struct Profile {
    void Construct(Store& store) { InjectedStore = &store; }
    void Initialize() { eventLog.push_back("Profile ready"); }
    ~Profile() { eventLog.push_back("~Profile"); }
    Store* InjectedStore = nullptr;
};

struct FirstNetwork : INetwork {
    std::string Name() override { return "first"; }
};
struct SecondNetwork : INetwork {
    // A null profile leaves the label empty, so a label of "7" shows that both the profile and the
    // size were found.
    void Construct(Profile* profile, Named<"Size", int> size) {
        Label = profile ? std::to_string(*size) : "";
    }
    std::string Name() override { return Label; }
    std::string Label;
};

struct Window {
    void Construct(Store&) { eventLog.push_back("Window"); }
};
struct ShopWindow : Window {
    using Base = Window;
    // This hides Window's Construct, yet both must run, the base class's first.
    void Construct(All<INetwork> networks) {
        for (INetwork* network : networks) eventLog.push_back(network->Name());
    }
};

class PrivateConstruct {
    void Construct(Store&) {}
};
// Two overloads leave open which parameters to inject, so such a type is not Injectable.
struct TwoConstructs {
    void Construct(Store&) {}
    void Construct(Profile&) {}
};
static_assert(Injectable<Window> && Injectable<Store>);
static_assert(!Injectable<PrivateConstruct> && !Injectable<TwoConstructs>);

// Declared early because Egg and Chicken name each other.
struct Chicken;
struct Egg {
    void Construct(Chicken&) {}
};
struct Chicken {
    void Construct(Egg&) {}
};

struct ContainerTest : testing::Test {
    ContainerTest() { eventLog.clear(); }
};

}  // namespace

TEST_F(ContainerTest, WiresBaseClassesFirstAndDestroysInReverseOrder) {
    int size = 7;
    {
        Container appServices;
        // Bound before the Store it needs: the order of the bindings must not matter.
        appServices.Bind<Profile>();
        appServices.Bind<Store>();
        appServices.Bind<int>().Id("Size").To(size);
        appServices.Bind<FirstNetwork>().As<INetwork>().NotAsItself();
        appServices.Start();
        // Declared after its parent, so it is destroyed before it.
        Container sceneServices(&appServices);
        sceneServices.Bind<SecondNetwork>().As<INetwork>();
        ShopWindow window;
        sceneServices.Inject(window);
        EXPECT_EQ(appServices.TryGet<FirstNetwork>(), nullptr);
        EXPECT_EQ(appServices.Get<Profile>().InjectedStore, &sceneServices.Get<Store>());
    }
    // Profile needs Store, so Store is made before it and destroyed after it.
    EXPECT_THAT(eventLog, ElementsAre("Profile ready", "Window", "first", "7", "~Profile", "~Store"));
}

TEST_F(ContainerTest, ABindingForOneConsumerIsHiddenFromOthers) {
    struct OtherConsumer {
        void Construct(INetwork& network) { NetworkName = network.Name(); }
        std::string NetworkName;
    };
    struct ChosenConsumer : OtherConsumer {
        void Construct(INetwork& network) { NetworkName = network.Name(); }
    };
    struct SpecialNetwork : INetwork {
        std::string Name() override { return "special"; }
    };
    Container services;
    services.Bind<SpecialNetwork>().As<INetwork>().OnlyFor<ChosenConsumer>();
    services.Bind<FirstNetwork>().As<INetwork>();
    // Both bindings offer an INetwork here, and the one made for this consumer wins.
    EXPECT_EQ(services.Make<ChosenConsumer>()->NetworkName, "special");
    EXPECT_EQ(services.Make<OtherConsumer>()->NetworkName, "first");
}

TEST_F(ContainerTest, ErrorsExplainMissingTypesAndCycles) {
    Container services;
    services.Bind<Profile>();
    services.Bind<Egg>();
    services.Bind<Chicken>();
    auto errorOf = [&](auto ask) -> std::string {
        try {
            ask();
            // If nothing is thrown, the empty text fails the HasSubstr checks.
            return "";
        } catch (const InjectError& error) {
            return error.what();
        }
    };
    EXPECT_THAT(errorOf([&] { services.Get<Profile>(); }),
                testing::AllOf(HasSubstr("Store"), HasSubstr("for"), HasSubstr("Profile")));
    EXPECT_THAT(errorOf([&] { services.Get<Egg>(); }), HasSubstr("depends on itself"));
}
