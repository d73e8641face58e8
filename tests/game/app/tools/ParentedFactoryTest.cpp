/*
 * Checks that the factory copies an entry under a given parent, passes it its dependencies from
 * the container, and refuses unusable templates.
 */
#include "engine/scene/Loop.h"
#include "game/app/tools/ParentedFactory.h"

#include <gmock/gmock.h>

using namespace Quarro;

namespace {

struct Price {};
class ListEntry : public ComponentOf<ListEntry> {
public:
    // Keeps the address, so the test can tell that the copy got the container's own Price.
    void Construct(Price& price) { Shown = &price; }
    Price* Shown = nullptr;
};

}  // namespace

TEST(ParentedFactory, CopiesAnEntryAndWiresIt) {
    Loop game{Workers::Mode::Repeatable};
    SceneObject& list = game.GetWorld().Scene().AddChild("List");
    SceneObject& first = list.AddChild("First");
    first.Add<ListEntry>();
    Container container;
    container.Bind<Price>();
    container.Bind<ParentedFactory<ListEntry>>();
    auto& factory = container.Get<ParentedFactory<ListEntry>>();

    ListEntry& copy = factory.Create(Ref<SceneObject>(first), list);
    EXPECT_EQ(copy.Shown, &container.Get<Price>());
    EXPECT_EQ(copy.Object().Parent(), &list);

    EXPECT_THAT([&] { factory.Create(Ref<SceneObject>(), list); },
                testing::ThrowsMessage<std::logic_error>(testing::HasSubstr("ListEntry")));
    // The list has an entry among its children but not on itself, which isn't enough.
    EXPECT_THROW(factory.Create(Ref<SceneObject>(list), list), std::logic_error);
    // The first entry and one copy: the failed calls left nothing behind.
    EXPECT_EQ(list.ChildCount(), 2u);
}
