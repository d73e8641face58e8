#include "engine/graphics/Bitmap.h"
#include "engine/graphics/PictureShape.h"

#include <cmath>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Returns the solid area of a picture that is opaque except where `isTranslucent` is true.
template <class F>
Rect SolidArea(int width, int height, F isTranslucent) {
    Bitmap bitmap(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) bitmap.At(x, y)[3] = isTranslucent(x, y) ? 254 : 255;
    }
    return PictureShape::FromBitmap(bitmap).SolidArea;
}

}  // namespace

TEST(PictureShapeTest, TheSolidAreaIsTheLargestOpaqueRectangle) {
    EXPECT_EQ(SolidArea(90, 7, [](int, int) { return false; }), (Rect{0, 0, 1, 1}));
    EXPECT_EQ(SolidArea(90, 7, [](int, int) { return true; }), Rect());
    // The upper quarter isn't opaque, and it bleeds half a pixel into the solid area.
    const Rect lowerArea = SolidArea(64, 64, [](int, int y) { return y < 16; });
    EXPECT_EQ(lowerArea, (Rect{0, 0, 1, 1 - 16.5f / 64}));
    // The largest rectangle in a circle is a square. It covers half of the picture.
    const Rect areaInCircle =
        SolidArea(100, 100, [](int x, int y) { return std::hypot(x - 49.5, y - 49.5) > 50; });
    EXPECT_NEAR(areaInCircle.Center().X, 0.5f, 0.03f);
    EXPECT_NEAR(areaInCircle.Width * areaInCircle.Height, 0.5f, 0.06f);
    EXPECT_EQ(SolidArea(1, 200, [](int, int y) { return y == 100; }).Width, 1);
}

TEST(PictureShapeTest, PartsLeaveOutMostOfTheTransparentArea) {
    Bitmap diamond(200, 100);
    for (int y = 0; y < 100; ++y) {
        for (int x = 0; x < 200; ++x) {
            if (std::abs(x - 99.5) / 2 + std::abs(y - 49.5) < 50) diamond.At(x, y)[3] = 1;
        }
    }
    const std::vector<Rect> parts = PictureShape::FromBitmap(diamond).Parts;
    float area = 0;
    for (const Rect& part : parts) area += part.Width * part.Height;
    EXPECT_LT(area, 0.75f);
    for (int y = 0; y < 100; ++y) {
        for (int x = 0; x < 200; ++x) {
            const Vector2 point((static_cast<float>(x) + 0.5f) / 200,
                                1 - (static_cast<float>(y) + 0.5f) / 100);
            const auto containsPoint = [point](const Rect& part) { return part.Contains(point); };
            const auto partCount = std::ranges::count_if(parts, containsPoint);
            ASSERT_LE(partCount, 1);
            ASSERT_TRUE(partCount == 1 || diamond.At(x, y)[3] == 0) << x << ' ' << y;
        }
    }
    EXPECT_TRUE(PictureShape::FromBitmap(Bitmap(1, 1)).Parts.empty());
}
