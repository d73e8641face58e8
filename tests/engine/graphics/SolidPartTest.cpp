#include "engine/graphics/Bitmap.h"
#include "engine/graphics/SolidPart.h"

#include <cmath>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Solid but for what `isOpen` says of a pixel.
template <class F>
Rect SolidWithout(int width, int height, F isOpen) {
    Bitmap bitmap(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) bitmap.At(x, y)[3] = isOpen(x, y) ? 254 : 255;
    }
    return SolidPart(bitmap);
}

}  // namespace

TEST(SolidPartTest, IsTheLargestThatNothingShinesThrough) {
    EXPECT_EQ(SolidWithout(90, 7, [](int, int) { return false; }), (Rect{0, 0, 1, 1}));
    EXPECT_EQ(SolidWithout(90, 7, [](int, int) { return true; }), Rect());
    // The upper quarter is open, and with it half a pixel more.
    const Rect low = SolidWithout(64, 64, [](int, int y) { return y < 16; });
    EXPECT_EQ(low, (Rect{0, 0, 1, 1 - 16.5f / 64}));
    const Rect round = SolidWithout(100, 100, [](int x, int y) { return std::hypot(x - 49.5, y - 49.5) > 50; });
    EXPECT_NEAR(round.Center().X, 0.5f, 0.03f);
    EXPECT_NEAR(round.Width * round.Height, 0.5f, 0.06f);
    EXPECT_EQ(SolidWithout(1, 200, [](int, int y) { return y == 100; }).Width, 1);
}
