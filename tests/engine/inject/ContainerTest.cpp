#include "engine/inject/Container.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

std::vector<std::string> happened;

struct INetwork {
    virtual ~INetwork() = default;
    virtual std::string Name() = 0;
};

struct Store {
    ~Store() { happened.push_back("~Store"); }
};

struct Profile {
    void Construct(Store& store) { Kept = &store; }
    void Initialize() { happened.push_back("Profile ready"); }
    ~Profile() { happened.push_back("~Profile"); }
    Store* Kept = nullptr;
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
    void Construct(Store&) { happened.push_back("Window"); }
};
struct ShopWindow : Window {
    using Base = Window;
    void Construct(All<INetwork> networks) {
        for (INetwork* network : networks) happened.push_back(network->Name());
    }
};

class Hidden {
    void Construct(Store&) {}
};
struct Twofold {
    void Construct(Store&) {}
    void Construct(Profile&) {}
};
static_assert(HasUsableConstruct<Window> && HasUsableConstruct<Store>);
static_assert(!HasUsableConstruct<Hidden> && !HasUsableConstruct<Twofold>);

struct Chicken;
struct Egg {
    void Construct(Chicken&) {}
};
struct Chicken {
    void Construct(Egg&) {}
};

struct ContainerTest : testing::Test {
    ContainerTest() { happened.clear(); }
};

}  // namespace

TEST_F(ContainerTest, WiresBaseClassesFirstAndDestroysInReverseOrder) {
    int size = 7;
    {
        Container app;
        app.Bind<Profile>();
        app.Bind<Store>();
        app.Bind<int>().Id("Size").To(size);
        app.Bind<First>().As<INetwork>().NotAsItself();
        app.Start();
        Container scene(&app);
        scene.Bind<Second>().As<INetwork>();
        ShopWindow window;
        scene.Inject(window);
        EXPECT_EQ(app.TryGet<First>(), nullptr);
        EXPECT_EQ(app.Get<Profile>().Kept, &scene.Get<Store>());
    }
    EXPECT_THAT(happened, ElementsAre("Profile ready", "Window", "first", "7", "~Profile", "~Store"));
}

TEST_F(ContainerTest, ABindingForOneConsumerIsHiddenFromOthers) {
    struct Other {
        void Construct(INetwork& network) { Got = network.Name(); }
        std::string Got;
    };
    struct Chosen : Other {
        void Construct(INetwork& network) { Got = network.Name(); }
    };
    struct Special : INetwork {
        std::string Name() override { return "special"; }
    };
    Container app;
    app.Bind<Special>().As<INetwork>().OnlyFor<Chosen>();
    app.Bind<First>().As<INetwork>();
    EXPECT_EQ(app.Make<Chosen>()->Got, "special");
    EXPECT_EQ(app.Make<Other>()->Got, "first");
}

TEST_F(ContainerTest, ErrorsNameTheMissingTypeAndItsConsumer) {
    Container app;
    app.Bind<Profile>();
    app.Bind<Egg>();
    app.Bind<Chicken>();
    auto errorOf = [&](auto ask) -> std::string {
        try {
            ask();
            return "";
        } catch (const InjectError& error) {
            return error.what();
        }
    };
    EXPECT_THAT(errorOf([&] { app.Get<Profile>(); }),
                testing::AllOf(HasSubstr("Store"), HasSubstr("for"), HasSubstr("Profile")));
    EXPECT_THAT(errorOf([&] { app.Get<Egg>(); }), HasSubstr("depends on itself"));
}
