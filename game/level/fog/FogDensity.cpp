#include "game/level/fog/FogDensity.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

namespace {

constexpr float DiagonalDistance = 1.414f;

// The fog thickens quickly down to `ShallowDepth`, where it reaches `ShallowDensity`, then slowly down to
// `FullDepth`. Both depths are in cells below the lawn.
constexpr float ShallowDepth = 3.4f;
constexpr float FullDepth = 7;
constexpr float ShallowDensity = 0.87f;

float DensityAtDepth(float depth) {
    if (depth < ShallowDepth) return ShallowDensity * depth / ShallowDepth;
    return std::min(
        1.0f, ShallowDensity + (1 - ShallowDensity) * (depth - ShallowDepth) / (FullDepth - ShallowDepth));
}

// Returns how deep the middle of each cell is below the surface of the ground, in cells. In the sky, the
// depth is negative. Two passes over the level spread the depths from cell to cell.
std::vector<float> DepthsBelowSky(const GroundMap& ground) {
    const int width = ground.Size().X + 2, height = ground.Size().Y + 2;
    std::vector<float> depths(static_cast<std::size_t>(width * height));
    auto depthAt = [&](int x, int y) -> float& { return depths[static_cast<std::size_t>(y * width + x)]; };
    auto relax = [&](int x, int y, int fromX, int fromY, float distance) {
        if (fromX < 0 || fromY < 0 || fromX >= width || fromY >= height) return;
        depthAt(x, y) = std::min(depthAt(x, y), depthAt(fromX, fromY) + distance);
    };
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const Vector2Int cell(x - 1, ground.Size().Y - y);
            // The surface is half a cell below the middle of the lowest sky cell.
            depthAt(x, y) = ground.HasSky() && ground.IsSky(cell) ? -0.5f : FullDepth + 1;
            relax(x, y, x - 1, y, 1);
            for (int offsetX : {-1, 0, 1})
                relax(x, y, x + offsetX, y - 1, offsetX == 0 ? 1 : DiagonalDistance);
        }
    }
    for (int y = height - 1; y >= 0; --y) {
        for (int x = width - 1; x >= 0; --x) {
            relax(x, y, x + 1, y, 1);
            for (int offsetX : {-1, 0, 1})
                relax(x, y, x + offsetX, y + 1, offsetX == 0 ? 1 : DiagonalDistance);
        }
    }
    return depths;
}

}  // namespace

std::vector<std::uint8_t> MakeFogDensity(const GroundMap& ground) {
    const std::vector<float> depths = DepthsBelowSky(ground);
    std::vector<std::uint8_t> densities(depths.size());
    std::ranges::transform(depths, densities.begin(), [](float depth) {
        return static_cast<std::uint8_t>(std::lround(255 * DensityAtDepth(std::max(0.0f, depth))));
    });
    return densities;
}

}  // namespace Quarro
