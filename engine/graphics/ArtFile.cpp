#include "engine/graphics/ArtFile.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <iterator>
#include <string_view>

#include <SDL_image.h>

namespace Engine {

namespace {

// The numbers of an attribute of the first element; how many there were.
int Numbers(std::string_view element, std::string_view attribute, float* numbers, int most) {
    std::string start = " " + std::string(attribute) + "=\"";
    std::size_t at = element.find(start);
    if (at == std::string_view::npos) return 0;
    std::string text(element.substr(at + start.size()));
    text.resize(std::min(text.find('"'), text.size()));
    int count = 0;
    for (const char* next = text.c_str(); count < most;) {
        char* end = nullptr;
        numbers[count] = std::strtof(next, &end);
        if (end == next) break;
        ++count;
        next = end + std::strspn(end, " ,px%");
    }
    return count;
}

const char* ReadSvg(ArtFile& file) {
    std::size_t start = file.Data.find("<svg");
    std::size_t end = file.Data.find('>', start);
    if (start == std::string::npos || end == std::string::npos) return "is no SVG";
    if (file.Data.find("</svg>", end) == std::string::npos) return "breaks off";
    std::string element = file.Data.substr(start, end - start);
    std::replace(element.begin(), element.end(), '\n', ' ');
    float box[4] = {};
    if (Numbers(element, "viewBox", box, 4) == 4) file.Size = {box[2], box[3]};
    Numbers(element, "width", &file.Size.X, 1);
    Numbers(element, "height", &file.Size.Y, 1);
    Numbers(element, "data-pivot", &file.Pivot.X, 2);
    Numbers(element, "data-border", &file.Border.X, 4);
    return file.Size.X > 0 && file.Size.Y > 0 ? nullptr : "has no size";
}

Bitmap ToBitmap(SDL_Surface* surface) {
    if (!surface) return {};
    SDL_Surface* plain = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(surface);
    if (!plain) return {};
    Bitmap bitmap(plain->w, plain->h);
    for (int y = 0; y < plain->h; ++y) {
        std::memcpy(bitmap.At(0, y), static_cast<std::uint8_t*>(plain->pixels) + y * plain->pitch,
                    static_cast<std::size_t>(plain->w) * 4);
    }
    SDL_FreeSurface(plain);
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
    std::ifstream stream(path, std::ios::binary);
    file->Data.assign(std::istreambuf_iterator<char>(stream), {});
    const char* fault = nullptr;
    if (!stream) {
        fault = "is missing";
    } else if (path.ends_with(".svg")) {
        file->IsDrawn = true;
        fault = ReadSvg(*file);
    } else {
        Bitmap bitmap = file->Draw(0, 0);
        file->Size = {static_cast<float>(bitmap.Width), static_cast<float>(bitmap.Height)};
        if (!bitmap.Width) fault = "is damaged";
    }
    if (!fault) return file;
    Log::Error("Art " + path + " " + fault);
    return nullptr;
}

Bitmap ArtFile::Draw(int width, int height) const {
    SDL_RWops* data = SDL_RWFromConstMem(Data.data(), static_cast<int>(Data.size()));
    if (!data) return {};
    SDL_Surface* surface = IsDrawn ? IMG_LoadSizedSVG_RW(data, width, height) : IMG_Load_RW(data, 0);
    SDL_RWclose(data);
    return ToBitmap(surface);
}

}  // namespace Engine
