/*
 * Turns the text of an SVG into an `ArtFile` that can be drawn at any size. `ReadSvg` finds the
 * root element, moves its size, pivot, border and other settings out of the text into the file's
 * fields, then rewrites what remains in place: palette names become colours, and gradient
 * fractions become percentages.
 */
#include "engine/graphics/SvgReader.h"

#include "engine/base/ColorText.h"
#include "engine/base/Log.h"
#include "engine/graphics/ArtFile.h"
#include "engine/graphics/Vertex.h"

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <string>
#include <string_view>

namespace Engine {

namespace {

// Removes an attribute from an element and returns its value.
std::string ExtractAttribute(std::string& element, std::string_view attribute) {
    // The leading space keeps "x" from matching the end of a longer name. It also means that an
    // attribute on a new line is found only because `ReadSvg` has turned all white space into
    // spaces.
    std::size_t start = element.find(" " + std::string(attribute) + "=");
    if (start == std::string::npos) return {};
    // Skips the space, the equals sign and the opening quote. The quote itself is then searched
    // for as the end, so single and double quotes both work.
    std::size_t text = start + attribute.size() + 3;
    std::size_t end = text <= element.size() ? element.find(element[text - 1], text) : std::string::npos;
    if (end == std::string::npos) return {};
    std::string value = element.substr(text, end - text);
    element.erase(start, end + 1 - start);
    return value;
}

// Reads up to `maxCount` numbers and returns how many there were.
int ReadNumbers(const std::string& text, float* numbers, int maxCount) {
    const char* next = text.c_str();
    for (int count = 0; count < maxCount; ++count) {
        char* end = nullptr;
        float number = std::strtof(next, &end);
        // Numbers that are missing leave their targets as they were, which is how `ReadSvg` keeps
        // defaults for absent attributes.
        if (end == next) return count;
        numbers[count] = number;
        next = end + std::strspn(end, " ,");
    }
    return maxCount;
}

// A gradient's "0.5" means half of the shape, but the SVG library takes it for half a pixel. "50%" works.
void FixGradients(std::string& text) {
    for (std::size_t start = text.find("Gradient "); start != std::string::npos;
         start = text.find("Gradient ", start)) {
        // Stops at the space, which `ExtractAttribute` needs in front of the first attribute. A
        // closing tag such as "</linearGradient>" has no space there and isn't matched.
        start += std::strlen("Gradient");
        std::size_t end = std::min(text.find('>', start), text.size());
        std::string element = text.substr(start, end - start);
        if (element.find("userSpaceOnUse") != std::string::npos) continue;
        for (const char* name : {"x1", "y1", "x2", "y2", "cx", "cy", "r", "fx", "fy"}) {
            std::string value = ExtractAttribute(element, name);
            if (value.empty()) continue;
            // "0.5" becomes "50.000000%". A value that is already a percentage is kept.
            if (value.back() != '%') value = std::to_string(std::strtof(value.c_str(), nullptr) * 100) + "%";
            element.insert(0, " " + std::string(name) + "=\"" + value + "\"");
        }
        text.replace(start, end - start, element);
    }
}

// Turns "var(--Gold)" into the palette's colour of that name.
void FillInPalette(ArtFile& file) {
    constexpr std::string_view Prefix = "var(--";
    std::string& text = file.Data;
    for (std::size_t start = text.find(Prefix); start != std::string::npos;
         start = text.find(Prefix, start)) {
        // Without a closing bracket, everything up to the end of the text is replaced.
        std::size_t end = std::min(text.find(')', start), text.size() - 1);
        std::string_view name =
            std::string_view(text).substr(start + Prefix.size(), end - start - Prefix.size());
        text.replace(start, end + 1 - start, SvgColor(PaletteColor(name)));
    }
}

void WarnAboutUnsupportedElements(const ArtFile& file) {
    for (const char* element : {"<use", "<text", "<image", "<filter", "<clipPath", "<mask", "<pattern"}) {
        if (file.Data.find(element) == std::string::npos) continue;
        Log::Warning("Art " + file.Path + " has " + element + ">, which is not drawn");
    }
}

}  // namespace

std::string SvgColor(const Color& color) {
    const std::uint32_t tint = PackTint(color);
    // Exactly enough for "#", six digits and the terminating null. The lowest byte of a tint is
    // red, the highest opacity, which is left out.
    char hex[8];
    std::snprintf(hex, sizeof hex, "#%02x%02x%02x", tint & 0xff, tint >> 8 & 0xff, tint >> 16 & 0xff);
    return hex;
}

const char* ReadSvg(ArtFile& file) {
    std::ranges::replace_if(
        file.Data, [](unsigned char c) { return std::isspace(c); }, ' ');
    std::size_t start = file.Data.find("<svg");
    std::size_t end = file.Data.find('>', start);
    if (start == std::string::npos || end == std::string::npos) return "isn't an SVG";
    if (file.Data.find("</svg>", end) == std::string::npos) return "breaks off";
    std::string element = file.Data.substr(start + 4, end - start - 4);

    float viewBox[4] = {};
    file.ViewBox = ExtractAttribute(element, "viewBox");
    // The view box gives the size first, and a width or height then overrides its own side: "0 0
    // 64 32" with a width of 128 makes 128 by 32.
    if (ReadNumbers(file.ViewBox, viewBox, 4) == 4) file.Size = {viewBox[2], viewBox[3]};
    ReadNumbers(ExtractAttribute(element, "width"), &file.Size.X, 1);
    ReadNumbers(ExtractAttribute(element, "height"), &file.Size.Y, 1);
    ReadNumbers(ExtractAttribute(element, "data-pivot"), &file.Pivot.X, 2);
    ReadNumbers(ExtractAttribute(element, "data-border"), &file.Border.X, 4);
    ReadNumbers(ExtractAttribute(element, "data-detail"), &file.Detail, 1);
    file.IsSoft = ExtractAttribute(element, "data-soft") == "yes";
    ExtractAttribute(element, "preserveAspectRatio");
    if (file.Size.X <= 0 || file.Size.Y <= 0) return "has no size";
    if (file.Detail <= 0) return "has a data-detail that isn't above 0";
    if (file.ViewBox.empty()) {
        file.ViewBox = "0 0 " + std::to_string(file.Size.X) + " " + std::to_string(file.Size.Y);
    }
    // The text now starts inside the root tag, without "<svg" and without the extracted
    // attributes. Whoever draws it has to put a new start of the tag in front.
    file.Data = element + file.Data.substr(end);
    FillInPalette(file);
    FixGradients(file.Data);
    WarnAboutUnsupportedElements(file);
    return nullptr;
}

}  // namespace Engine
