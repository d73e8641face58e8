/*
 * Copies one original pixel, unblended, for each new one. `PointScale` works out the size, `Point`
 * splits the rows among threads, and `FillRows` does the copying. The threads need no lock, as
 * their row ranges don't overlap.
 */
#include "engine/graphics/TextureScale.h"

#include <algorithm>
#include <cstring>
#include <thread>
#include <vector>

namespace Engine::TextureScale {

static void FillRows(const Bitmap& original, Bitmap& scaled, int first, int end) {
    for (int y = first; y < end; ++y) {
        // From 4 rows to 6, rows 0 to 5 take 0, 0, 1, 2, 2, 3. The product is 64-bit because it
        // could overflow an `int`.
        const int fromY = static_cast<int>(static_cast<long long>(y) * original.Height / scaled.Height);
        for (int x = 0; x < scaled.Width; ++x) {
            const int fromX = static_cast<int>(static_cast<long long>(x) * original.Width / scaled.Width);
            std::memcpy(scaled.At(x, y), original.At(fromX, fromY), 4);
        }
    }
}

Bitmap Point(const Bitmap& original, int width, int height) {
    Bitmap scaled(width, height);
    if (scaled.Pixels.empty() || original.Pixels.empty()) return scaled;
    // Each thread fills some of the rows. This one fills the last.
    const int threadCount = std::clamp(static_cast<int>(std::thread::hardware_concurrency()), 1, height);
    // Rounded down, so the last range takes the rest: of 10 rows on 4 threads, three get 2 and the
    // last gets 4.
    const int rowsPerThread = height / threadCount;
    {
        // Leaving this block joins the threads, so the bitmap is complete before it is returned.
        std::vector<std::jthread> otherThreads;
        for (int i = 0; i + 1 < threadCount; ++i)
            otherThreads.emplace_back(
                [&, i] { FillRows(original, scaled, i * rowsPerThread, (i + 1) * rowsPerThread); });
        FillRows(original, scaled, (threadCount - 1) * rowsPerThread, height);
    }
    return scaled;
}

Bitmap PointScale(const Bitmap& original, float factor) {
    return Point(original, static_cast<int>(static_cast<float>(original.Width) * factor),
                 static_cast<int>(static_cast<float>(original.Height) * factor));
}

}  // namespace Engine::TextureScale
