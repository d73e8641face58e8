/*
 * Tests how an atlas packs pictures into pages, reuses the space of removed ones and empties pages
 * that are hardly used. Each Place returned by Add names a page and an area on it, and the tests
 * compare these places for overlaps and count the distinct pages. The random sizes come from fixed
 * seeds, so each run packs the same pictures.
 */
#include "engine/base/Random.h"
#include "engine/graphics/Atlas.h"

#include <set>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Places that only share an edge don't overlap, because the comparisons are strict. Places on
// different pages never do.
bool Overlap(const Atlas::Place& a, const Atlas::Place& b) {
    return a.Page == b.Page && a.Uv.X < b.Uv.Max().X && b.Uv.X < a.Uv.Max().X && a.Uv.Y < b.Uv.Max().Y &&
           b.Uv.Y < a.Uv.Max().Y;
}

}  // namespace

// After a change of scene, new pictures must fill the gaps left by removed ones, or memory use would grow.
TEST(AtlasTest, ReusesTheSpaceOfRemovedPictures) {
    Atlas atlas;
    std::vector<Atlas::Place> places;
    std::set<Atlas::Page*> pages;
    Random random(7);
    for (int step = 0; step < 3000; ++step) {
        if (places.size() == 40) {
            // Moves a random picture to the end, so that removing it doesn't shift the others.
            std::swap(places[static_cast<std::size_t>(random.Range(0, 40))], places.back());
            Atlas::Remove(places.back());
            places.pop_back();
        }
        places.push_back(atlas.Add(Bitmap(random.Range(5, 200), random.Range(5, 200))));
        pages.insert(places.back().Page.get());
        // Comparing the newest place with the rest is enough, as earlier pairs were checked when
        // they were added.
        for (std::size_t i = 0; i + 1 < places.size(); ++i) ASSERT_FALSE(Overlap(places[i], places.back()));
    }
    EXPECT_LE(pages.size(), 2u);

    for (Atlas::Place& place : places) Atlas::Remove(place);
    // Pictures this large fit on the old pages only if the small gaps have been joined again.
    for (int i = 0; i < 4; ++i) EXPECT_TRUE(pages.contains(atlas.Add(Bitmap(500, 500)).Page.get()));
}

TEST(AtlasTest, FillsMostOfEachPage) {
    Atlas atlas;
    Random random(3);
    // Holds the pages themselves, so none can be freed and have its address used again, which
    // would spoil the count.
    std::set<std::shared_ptr<Atlas::Page>> pages;
    int area = 0;
    for (int i = 0; i < 400; ++i) {
        // Like real art: mostly small pictures, with a few large ones.
        const int maxSide = random.Range(0, 10) ? 130 : 450;
        Bitmap picture(random.Range(20, maxSide), random.Range(20, maxSide));
        pages.insert(atlas.Add(picture).Page);
        area += picture.Width * picture.Height;
    }
    const int available = static_cast<int>(pages.size()) * Atlas::PageSize * Atlas::PageSize;
    EXPECT_GT(area, available * 3 / 4);
}

TEST(AtlasTest, NearlyEmptyPagesCanBeEmptied) {
    Atlas atlas;
    std::vector<Atlas::Place> places;
    for (int i = 0; i < 60; ++i) places.push_back(atlas.Add(Bitmap(200, 100 + i)));
    for (std::size_t i = 0; i < places.size(); ++i) {
        // Keeps every fourth picture, 15 of 60, spread over the pages.
        if (i % 4) Atlas::Remove(places[i]);
    }
    // Remove clears the place's page, which marks the entries to erase.
    std::erase_if(places, [](const Atlas::Place& place) { return !place.Page; });
    std::set<Atlas::Page*> pages;
    while (std::shared_ptr<Atlas::Page> page = atlas.FindPageToEmpty()) {
        bool isEmpty = true;
        // Pictures on other pages count as done. `&=` doesn't stop at a failure, so the remaining
        // pictures are still tried.
        for (Atlas::Place& place : places) isEmpty &= place.Page != page || atlas.TryMoveToAnotherPage(place);
        // A page that can't be emptied would keep the loop going, so it stops here.
        if (!isEmpty) break;
        atlas.DropEmptyPages();
    }
    for (std::size_t i = 0; i < places.size(); ++i) {
        pages.insert(places[i].Page.get());
        for (std::size_t j = 0; j < i; ++j) ASSERT_FALSE(Overlap(places[i], places[j]));
    }
    EXPECT_EQ(pages.size(), 1u);
}

TEST(AtlasTest, PicturesOfDifferentHeightsShareAPage) {
    Atlas atlas;
    Atlas::Place tall = atlas.Add(Bitmap(20, 500));
    Atlas::Place taller = atlas.Add(Bitmap(20, 512));
    Atlas::Place shorter = atlas.Add(Bitmap(20, 100));
    // The short picture must go beside the tall ones instead of opening a page for its own height.
    EXPECT_EQ(shorter.Page, tall.Page);
    EXPECT_FALSE(Overlap(shorter, tall) || Overlap(shorter, taller));
}
