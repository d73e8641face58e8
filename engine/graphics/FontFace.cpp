/*
 * Opens font files, shapes text with HarfBuzz and renders single glyphs with FreeType. Methods
 * that need the file go through `TryOpen`, which opens it on the first call and remembers a
 * failure. `Shape` yields glyph indices and lengths that don't depend on the text's size; `Draw`
 * takes such an index and a size in pixels. Both reuse the handles of the face and overwrite their
 * state, so calls on one face must not overlap.
 */
#include "engine/graphics/FontFace.h"

#include "engine/base/Log.h"
#include "engine/graphics/FontFiles.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <map>

#include <ft2build.h>
#include <hb-ot.h>
#include <hb.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace Engine {

namespace {

// The scale at which HarfBuzz reports lengths. `Shape` divides by it again: an advance of 32768
// becomes 0.5.
constexpr int UnitsPerEm = 65536;

// Creates the library on first use and doesn't close it, so faces destroyed during shutdown can
// still be released.
FT_Library Library() {
    static FT_Library library = [] {
        FT_Library created = nullptr;
        FT_Init_FreeType(&created);
        return created;
    }();
    return library;
}

// FreeType counts in 64ths of a pixel: 1.5 pixels become 96.
FT_Pos ToFixedPoint(float pixels) { return static_cast<FT_Pos>(std::lround(pixels * 64)); }

}  // namespace

// What an opened file owns. If opening failed, the object exists with a null `Face`.
struct FontFace::Handles {
    FT_Face Face = nullptr;
    hb_font_t* Shaper = nullptr;
    hb_buffer_t* Buffer = nullptr;
    float Ascent = 1;
    float Descent = 0.3f;

    ~Handles() {
        // HarfBuzz ignores null here, which both handles are after a failed opening.
        hb_buffer_destroy(Buffer);
        hb_font_destroy(Shaper);
        if (Face) FT_Done_Face(Face);
    }
};

// The cache holds weak pointers, so a face goes away with its last owner, and the next request
// makes a new one with a new id. The whole name is the key, including any "#2".
std::shared_ptr<FontFace> FontFace::ForFile(const std::string& name) {
    static std::map<std::string, std::weak_ptr<FontFace>> faces;
    std::weak_ptr<FontFace>& cached = faces[name];
    std::shared_ptr<FontFace> face = cached.lock();
    // The constructor is private, which rules out `std::make_shared`.
    if (!face) cached = face = std::shared_ptr<FontFace>(new FontFace(name));
    return face;
}

// Splits "Big.ttc#2" into the file "Big.ttc" and the index 2. Without a "#" the file is the whole
// name and the index stays 0.
FontFace::FontFace(std::string_view name) : _file(name.substr(0, name.find('#'))) {
    if (_file.size() < name.size()) {
        std::from_chars(name.data() + _file.size() + 1, name.data() + name.size(), _index);
    }
    static std::uint32_t lastId = 0;
    _id = ++lastId;
}
FontFace::~FontFace() = default;

bool FontFace::TryOpen() const {
    if (_handles) return _handles->Face != nullptr;
    // Set before anything can fail: later calls then find a null `Face` and return false without
    // searching or logging again.
    _handles = std::make_unique<Handles>();
    std::string path = FontFiles::Find(_file);
    if (path.empty()) {
        Log::Error("Font " + _file + " is missing; using other fonts instead.");
        return false;
    }
    if (FT_New_Face(Library(), path.c_str(), _index, &_handles->Face) != 0 ||
        !FT_IS_SCALABLE(_handles->Face)) {
        // A file that opens but has no scalable outlines leaves a face to close. It must then be
        // null, or the destructor would close it a second time.
        if (_handles->Face) FT_Done_Face(_handles->Face);
        _handles->Face = nullptr;
        Log::Error("Font " + path + " is damaged; using other fonts instead.");
        return false;
    }
    // HarfBuzz reads the file by itself, with the same index, so that its glyph indices fit
    // FreeType's face. The font holds references to what it needs, so the face and blob can be let
    // go here.
    hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
    hb_face_t* face = hb_face_create(blob, static_cast<unsigned>(_index));
    _handles->Shaper = hb_font_create(face);
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    hb_font_set_scale(_handles->Shaper, UnitsPerEm, UnitsPerEm);
    _handles->Buffer = hb_buffer_create();
    float em = _handles->Face->units_per_EM;
    _handles->Ascent = static_cast<float>(_handles->Face->ascender) / em;
    // FreeType's descender is negative below the baseline: -300 at 1000 units per em gives 0.3.
    _handles->Descent = static_cast<float>(-_handles->Face->descender) / em;
    return true;
}

bool FontFace::Has(char32_t character) const {
    return TryOpen() && FT_Get_Char_Index(_handles->Face, character) != 0;
}

float FontFace::Ascent() const { return TryOpen() ? _handles->Ascent : 1; }
float FontFace::Descent() const { return TryOpen() ? _handles->Descent : 0.3f; }

void FontFace::Shape(std::u32string_view text, std::size_t begin, std::size_t end, std::uint32_t script,
                     std::vector<ShapedGlyph>& out) const {
    if (!TryOpen()) return;
    hb_buffer_t* buffer = _handles->Buffer;
    hb_buffer_clear_contents(buffer);
    // HarfBuzz gets the whole text, so letters next to the part can influence its shapes. The
    // clusters, and with them `FirstCodePoint`, therefore count from the start of the text, not
    // from `begin`.
    hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text.data()),
                        static_cast<int>(text.size()), static_cast<unsigned>(begin),
                        static_cast<int>(end - begin));
    hb_buffer_set_script(buffer, script ? static_cast<hb_script_t>(script) : HB_SCRIPT_LATIN);
    // The direction follows from the script: right to left for Arabic, for example, whose glyphs
    // then come out in visual order from the left. Scripts without a fixed direction run left to
    // right.
    hb_direction_t direction = hb_script_get_horizontal_direction(hb_buffer_get_script(buffer));
    hb_buffer_set_direction(buffer, direction == HB_DIRECTION_INVALID ? HB_DIRECTION_LTR : direction);
    // No ligatures, so that each letter can be shown, counted and pointed at by itself.
    static const hb_feature_t features[] = {
        {HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
        {HB_TAG('c', 'l', 'i', 'g'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END}};
    hb_shape(_handles->Shaper, buffer, features, 2);
    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    constexpr float scale = 1.0f / UnitsPerEm;
    for (unsigned i = 0; i < count; ++i) {
        // After shaping, `codepoint` holds a glyph index, no longer a character.
        out.push_back({infos[i].codepoint, infos[i].cluster,
                       static_cast<float>(positions[i].x_advance) * scale,
                       static_cast<float>(positions[i].x_offset) * scale,
                       static_cast<float>(positions[i].y_offset) * scale});
    }
}

// Alters the outline, copies it, strokes the copy if asked and renders it. The stroke comes after
// thickening and slanting, so that it surrounds the final shape. The result is empty if the glyph
// can't be loaded as an outline.
GlyphPixels FontFace::Draw(std::uint32_t glyph, const GlyphOptions& options) const {
    GlyphPixels pixels;
    if (!TryOpen()) return pixels;
    FT_Face face = _handles->Face;
    // At 72 dots per inch a point is a pixel, so the size is in pixels, with a minimum of 1.
    FT_Set_Char_Size(face, 0, std::max<FT_Pos>(ToFixedPoint(options.Size), 64), 72, 72);
    // Light hinting moves points only vertically, which leaves horizontal shifts by fractions of a
    // pixel meaningful.
    if (FT_Load_Glyph(face, glyph, FT_LOAD_TARGET_LIGHT | FT_LOAD_FORCE_AUTOHINT | FT_LOAD_NO_BITMAP) != 0 ||
        face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) {
        return pixels;
    }
    FT_Outline& outline = face->glyph->outline;
    if (options.Thickened) {
        // Emboldening extends the outline to the right and upwards, so half of it is taken back to
        // keep the glyph centred. At size 48 the strength is 128, or 2 pixels, and the shift 1
        // pixel.
        FT_Pos strength = ToFixedPoint(options.Size / 24);
        FT_Outline_Embolden(&outline, strength);
        FT_Outline_Translate(&outline, -strength / 2, -strength / 2);
    }
    if (options.Slanted) {
        // In 16.16 fixed point, 0x10000 is 1 and 0x3333 about 0.2: a point 10 pixels above the
        // baseline moves 2 to the right, and the baseline stays.
        FT_Matrix slant{0x10000, 0x3333, 0, 0x10000};
        FT_Outline_Transform(&outline, &slant);
    }
    FT_Outline_Translate(&outline, ToFixedPoint(options.SubpixelShift), 0);

    FT_Glyph image = nullptr;
    if (FT_Get_Glyph(face->glyph, &image) != 0) return pixels;
    if (options.OutlineWidth > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(Library(), &stroker);
        FT_Stroker_Set(stroker, ToFixedPoint(options.OutlineWidth), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        // Keeps only the outer border, which gives a filled, larger glyph. The last argument frees
        // the glyph that it replaces.
        FT_Glyph_StrokeBorder(&image, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    // Success replaces `image` with a bitmap glyph; after a failure it is still the old one.
    // Either way it is released below.
    if (FT_Glyph_To_Bitmap(&image, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
        auto* bitmapGlyph = reinterpret_cast<FT_BitmapGlyph>(image);
        const FT_Bitmap& bitmap = bitmapGlyph->bitmap;
        pixels.Left = bitmapGlyph->left;
        pixels.Top = bitmapGlyph->top;
        pixels.Width = static_cast<int>(bitmap.width);
        pixels.Height = static_cast<int>(bitmap.rows);
        pixels.Coverage.resize(static_cast<std::size_t>(pixels.Width) * pixels.Height);
        for (int y = 0; y < pixels.Height; ++y) {
            // FreeType's rows are `pitch` bytes apart, which can be more than the width, so they
            // are copied one by one to leave out the padding.
            std::copy_n(bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch, pixels.Width,
                        pixels.Coverage.begin() + static_cast<std::ptrdiff_t>(y) * pixels.Width);
        }
    }
    FT_Done_Glyph(image);
    return pixels;
}

}  // namespace Engine
