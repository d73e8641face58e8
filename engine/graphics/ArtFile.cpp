#include "engine/graphics/ArtFile.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <iterator>
#include <string_view>

#include <SDL_image.h>

namespace Engine {

namespace {

// An attribute of the first element, which is taken out of it.
std::string Take(std::string& element, std::string_view attribute) {
    std::size_t start = element.find(" " + std::string(attribute) + "=");
    if (start == std::string::npos) return {};
    std::size_t text = start + attribute.size() + 3;
    std::size_t end = text <= element.size() ? element.find(element[text - 1], text) : std::string::npos;
    if (end == std::string::npos) return {};
    std::string value = element.substr(text, end - text);
    element.erase(start, end + 1 - start);
    return value;
}

// Fills in as many numbers as there are.
int ReadNumbers(const std::string& text, float* numbers, int most) {
    const char* next = text.c_str();
    for (int count = 0; count < most; ++count) {
        char* end = nullptr;
        float number = std::strtof(next, &end);
        if (end == next) return count;
        numbers[count] = number;
        next = end + std::strspn(end, " ,");
    }
    return most;
}

// Null, or what is wrong with it.
const char* ReadSvg(ArtFile& file) {
    std::size_t start = file.Data.find("<svg");
    std::size_t end = file.Data.find('>', start);
    if (start == std::string::npos || end == std::string::npos) return "is no SVG";
    if (file.Data.find("</svg>", end) == std::string::npos) return "breaks off";
    std::string element = file.Data.substr(start + 4, end - start - 4);
    std::ranges::replace_if(
        element, [](unsigned char c) { return std::isspace(c); }, ' ');

    float box[4] = {};
    file.ViewBox = Take(element, "viewBox");
    if (ReadNumbers(file.ViewBox, box, 4) == 4) file.Size = {box[2], box[3]};
    ReadNumbers(Take(element, "width"), &file.Size.X, 1);
    ReadNumbers(Take(element, "height"), &file.Size.Y, 1);
    ReadNumbers(Take(element, "data-pivot"), &file.Pivot.X, 2);
    ReadNumbers(Take(element, "data-border"), &file.Border.X, 4);
    Take(element, "preserveAspectRatio");
    if (file.Size.X <= 0 || file.Size.Y <= 0) return "has no size";
    if (file.ViewBox.empty()) {
        file.ViewBox = "0 0 " + std::to_string(file.Size.X) + " " + std::to_string(file.Size.Y);
    }
    file.Data = element + file.Data.substr(end);
    return nullptr;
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
    // The size is written into the SVG itself: it fills whole pixels then, up to all four edges.
    std::string sized;
    if (IsDrawn) {
        sized = "<svg width=\"" + std::to_string(width) + "\" height=\"" + std::to_string(height) +
                "\" viewBox=\"" + ViewBox + "\" preserveAspectRatio=\"none\"" + Data;
    }
    const std::string& text = IsDrawn ? sized : Data;
    SDL_RWops* data = SDL_RWFromConstMem(text.data(), static_cast<int>(text.size()));
    if (!data) return {};
    SDL_Surface* surface = IsDrawn ? IMG_LoadSVG_RW(data) : IMG_Load_RW(data, 0);
    SDL_RWclose(data);
    return ToBitmap(surface);
}

}  // namespace Engine
