#include "game/level/fog/FogDepth.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

namespace {

constexpr float Diagonal = 1.414f;

// The fog thickens quickly down to `ShallowDepth`, where it reaches `ShallowFog`, then slowly down to
// `FullDepth`. Both depths are in cells below the lawn.
constexpr float ShallowDepth = 3.4f;
constexpr float FullDepth = 7;
constexpr float ShallowFog = 0.87f;

float FogAt(float depth) {
    if (depth < ShallowDepth) return ShallowFog * depth / ShallowDepth;
    return std::min(1.0f,
                    ShallowFog + (1 - ShallowFog) * (depth - ShallowDepth) / (FullDepth - ShallowDepth));
}

// Returns how far the middle of each cell is from the surface of the ground, in cells. Two passes over the
// level spread the distances from cell to cell.
std::vector<float> DepthsBelowSky(const GroundMap& ground) {
    const int width = ground.Size().X + 2, height = ground.Size().Y + 2;
    std::vector<float> depths(static_cast<std::size_t>(width * height));
    auto at = [&](int x, int y) -> float& { return depths[static_cast<std::size_t>(y * width + x)]; };
    auto relax = [&](int x, int y, int fromX, int fromY, float distance) {
        if (fromX < 0 || fromY < 0 || fromX >= width || fromY >= height) return;
        at(x, y) = std::min(at(x, y), at(fromX, fromY) + distance);
    };
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const Vector2Int cell(x - 1, ground.Size().Y - y);
            // The surface is half a cell below the middle of the lowest sky cell.
            at(x, y) = ground.HasSky() && ground.IsSky(cell) ? -0.5f : FullDepth + 1;
            relax(x, y, x - 1, y, 1);
            for (int side : {-1, 0, 1}) relax(x, y, x + side, y - 1, side == 0 ? 1 : Diagonal);
        }
    }
    for (int y = height - 1; y >= 0; --y) {
        for (int x = width - 1; x >= 0; --x) {
            relax(x, y, x + 1, y, 1);
            for (int side : {-1, 0, 1}) relax(x, y, x + side, y + 1, side == 0 ? 1 : Diagonal);
        }
    }
    return depths;
}

}  // namespace

std::vector<std::uint8_t> MakeFogDepth(const GroundMap& ground) {
    const std::vector<float> depths = DepthsBelowSky(ground);
    std::vector<std::uint8_t> fog(depths.size());
    std::ranges::transform(depths, fog.begin(), [](float depth) {
        return static_cast<std::uint8_t>(std::lround(255 * FogAt(std::max(0.0f, depth))));
    });
    return fog;
}

}  // namespace Quarro
