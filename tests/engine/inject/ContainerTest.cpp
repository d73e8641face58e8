#include "engine/inject/Container.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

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

struct First : INetwork {
    std::string Name() override { return "first"; }
};
struct Second : INetwork {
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
    void Construct(All<INetwork> networks) {
        for (INetwork* network : networks) eventLog.push_back(network->Name());
    }
};

class Hidden {
    void Construct(Store&) {}
};
struct TwoConstructs {
    void Construct(Store&) {}
    void Construct(Profile&) {}
};
static_assert(HasUsableConstruct<Window> && HasUsableConstruct<Store>);
static_assert(!HasUsableConstruct<Hidden> && !HasUsableConstruct<TwoConstructs>);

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
        appServices.Bind<Profile>();
        appServices.Bind<Store>();
        appServices.Bind<int>().Id("Size").To(size);
        appServices.Bind<First>().As<INetwork>().NotAsItself();
        appServices.Start();
        Container sceneServices(&appServices);
        sceneServices.Bind<Second>().As<INetwork>();
        ShopWindow window;
        sceneServices.Inject(window);
        EXPECT_EQ(appServices.TryGet<First>(), nullptr);
        EXPECT_EQ(appServices.Get<Profile>().InjectedStore, &sceneServices.Get<Store>());
    }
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
    services.Bind<First>().As<INetwork>();
    EXPECT_EQ(services.Make<ChosenConsumer>()->NetworkName, "special");
    EXPECT_EQ(services.Make<OtherConsumer>()->NetworkName, "first");
}

TEST_F(ContainerTest, ErrorsNameTheMissingTypeAndItsConsumer) {
    Container services;
    services.Bind<Profile>();
    services.Bind<Egg>();
    services.Bind<Chicken>();
    auto errorOf = [&](auto ask) -> std::string {
        try {
            ask();
            return "";
        } catch (const InjectError& error) {
            return error.what();
        }
    };
    EXPECT_THAT(errorOf([&] { services.Get<Profile>(); }),
                testing::AllOf(HasSubstr("Store"), HasSubstr("for"), HasSubstr("Profile")));
    EXPECT_THAT(errorOf([&] { services.Get<Egg>(); }), HasSubstr("depends on itself"));
}
