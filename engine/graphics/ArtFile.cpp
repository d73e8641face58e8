/*
 * Loads a picture file's contents once and turns them into premultiplied RGBA pixels on request.
 * `Read` keeps the undecoded contents, then either hands the object to `ReadSvg` or decodes the
 * picture once to learn its size. `Render` decodes from those contents and passes the surface to
 * `ConvertAndFree`. It changes nothing in the object, so one `ArtFile` can serve many sizes and
 * recolourings.
 */
#include "engine/graphics/ArtFile.h"

#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/data/SafeFile.h"
#include "engine/graphics/SvgReader.h"

#include <cstring>
#include <filesystem>
#include <optional>

#include <SDL_image.h>

namespace Engine {

namespace {

// Takes over the surface and frees it on each path. Null gives an empty bitmap, which callers
// treat as damage.
Bitmap ConvertAndFree(SDL_Surface* surface) {
    if (!surface) return {};
    // SVGs already have the right format. A needless copy of each would take a lot of memory.
    SDL_Surface* rgba = surface;
    if (surface->format->format != SDL_PIXELFORMAT_RGBA32) {
        rgba = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
        SDL_FreeSurface(surface);
    }
    if (!rgba) return {};
    Bitmap bitmap(rgba->w, rgba->h);
    // Rows are copied one by one, as a surface's `pitch` can be larger than its width times four.
    for (int y = 0; y < rgba->h; ++y) {
        std::memcpy(bitmap.At(0, y), static_cast<std::uint8_t*>(rgba->pixels) + y * rgba->pitch,
                    static_cast<std::size_t>(rgba->w) * 4);
    }
    SDL_FreeSurface(rgba);
    // Multiplies each colour by its alpha, rounding to nearest: 200 at alpha 128 becomes (25600 +
    // 127) / 255 = 100.
    for (std::size_t i = 0; i < bitmap.Pixels.size(); i += 4) {
        std::uint8_t* pixel = &bitmap.Pixels[i];
        for (int c = 0; c < 3; ++c) pixel[c] = static_cast<std::uint8_t>((pixel[c] * pixel[3] + 127) / 255);
    }
    return bitmap;
}

}  // namespace

std::shared_ptr<const ArtFile> ArtFile::Read(const std::string& path) {
    auto file = std::make_shared<ArtFile>();
    file->Path = path;
    std::optional<std::string> data = SafeFile::Read(path);
    file->Data = std::move(data).value_or("");
    const char* fault = nullptr;
    // `value_or` has moved the string out, but the optional still counts as filled, so this still
    // tells whether reading succeeded.
    if (!data) {
        fault = "is missing";
    } else if (path.ends_with(".svg")) {
        file->IsSvg = true;
        fault = ReadSvg(*file);
    } else {
        Bitmap bitmap = file->Render(0, 0);
        file->Size = {static_cast<float>(bitmap.Width), static_cast<float>(bitmap.Height)};
        if (!bitmap.Width) fault = "is damaged";
    }
    if (!fault) return file;
    Log::Error("Art " + path + " " + fault);
    return nullptr;
}

std::shared_ptr<const ArtFile> ArtFile::Read(const Assets& assets, const std::string& address) {
    std::string path = assets.PathOf(address, ".png");
    return Read(std::filesystem::exists(path) ? path : assets.PathOf(address, ".svg"));
}

Bitmap ArtFile::Render(int width, int height, const Recoloring& recoloring) const {
    // The size is written into the SVG itself, so that the picture fills the bitmap right up to all four
    // edges.
    std::string sizedSvg;
    if (IsSvg) {
        // `Data` continues inside this unclosed tag, so it must begin with the remaining
        // attributes.
        sizedSvg = "<svg width=\"" + std::to_string(width) + "\" height=\"" + std::to_string(height) +
                   "\" viewBox=\"" + ViewBox + "\" preserveAspectRatio=\"none\"" + Data;
        recoloring.Apply(sizedSvg);
    }
    const std::string& text = IsSvg ? sizedSvg : Data;
    // The stream reads directly from `text` without copying it, so `sizedSvg` must outlive the
    // decoding.
    SDL_RWops* stream = SDL_RWFromConstMem(text.data(), static_cast<int>(text.size()));
    if (!stream) return {};
    SDL_Surface* surface = IsSvg ? IMG_LoadSVG_RW(stream) : IMG_Load_RW(stream, 0);
    SDL_RWclose(stream);
    return ConvertAndFree(surface);
}

}  // namespace Engine
