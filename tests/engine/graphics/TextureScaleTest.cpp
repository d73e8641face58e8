/*
 * Checks nearest-pixel scaling with a picture whose pixels hold their own x in channel 0 and y in
 * channel 3, so that a scaled pixel tells which original it came from.
 */
#include "engine/graphics/TextureScale.h"

#include <cmath>

#include <gtest/gtest.h>

using namespace Engine;

TEST(TextureScale, TakesTheNearestPixels) {
    Bitmap original(100, 50);
    for (int y = 0; y < 50; ++y) {
        for (int x = 0; x < 100; ++x) {
            original.At(x, y)[0] = static_cast<std::uint8_t>(x);
            original.At(x, y)[3] = static_cast<std::uint8_t>(y);
        }
    }
    for (float factor : {0.5f, 1.0f, 3.0f}) {
        Bitmap scaled = TextureScale::PointScale(original, factor);
        ASSERT_EQ(scaled.Width, 100 * factor);
        ASSERT_EQ(scaled.Height, 50 * factor);
        for (int y = 0; y < scaled.Height; ++y) {
            for (int x = 0; x < scaled.Width; ++x) {
                // At factor 3, x = 5 must come from floor(5 / 3) = 1.
                ASSERT_EQ(scaled.At(x, y)[0], std::floor(static_cast<float>(x) / factor)) << factor;
                ASSERT_EQ(scaled.At(x, y)[3], std::floor(static_cast<float>(y) / factor)) << factor;
            }
        }
    }
}
