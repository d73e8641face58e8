/*
 * Turns styled text into meshes in three steps: shaping it into characters, fitting these into
 * lines and placing them, and building quads from glyph images in the shared atlas. Setters don't
 * do this work; they move `_nextStep` back to the earliest step that their change affects. Queries
 * then run the pending steps that they depend on, so measuring text needs no meshes. The spans and
 * references that queries return point into the layout's own data and shouldn't be kept across
 * changes.
 */
#include "engine/graphics/TextLayout.h"

#include "engine/graphics/GlyphAtlas.h"
#include "engine/graphics/Texture.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// Sprites are centred at this height above the baseline, as a fraction of the text's size: on the middle of
// capital letters.
constexpr float SpriteCenterHeight = 0.36f;
// Letters up to this size in pixels are placed in steps of a quarter pixel horizontally, so that small text
// is spaced evenly.
constexpr float MaxSubpixelFontSize = 40;

// Scales the opacity in the top byte and rounds it: 255 at an alpha of 0.5 becomes 128. The alpha
// must lie between 0 and 1, as a larger result would overflow the byte.
std::uint32_t Faded(std::uint32_t tint, float alpha) {
    auto opacity = static_cast<std::uint32_t>(static_cast<float>(tint >> 24) * alpha + 0.5f);
    return (tint & 0xffffff) | opacity << 24;
}

}  // namespace

void TextLayout::SetText(std::string_view text) {
    if (text == _text) return;
    _text = text;
    InvalidateFrom(Step::Shape);
}

void TextLayout::SetStyle(const TextStyle& style) {
    if (style == _style) return;
    bool hasSameShapes = style.Font == _style.Font && style.Sprites == _style.Sprites &&
                         style.Bold == _style.Bold && style.Italic == _style.Italic &&
                         style.ReadsTags == _style.ReadsTags && style.Ellipsis == _style.Ellipsis;
    // If the styles are equal once the old colour and look are put back, nothing else has changed,
    // and the lines can stay. So a new colour only rebuilds the meshes, a new size also fits the
    // lines again, and a new font starts from shaping.
    TextStyle styleInOldColors = style;
    styleInOldColors.Color = _style.Color;
    styleInOldColors.Look = _style.Look;
    Step from = !hasSameShapes ? Step::Shape : styleInOldColors == _style ? Step::Mesh : Step::Lines;
    _style = style;
    InvalidateFrom(from);
}

void TextLayout::SetBox(const Rect& box) {
    if (box == _box) return;
    _box = box;
    InvalidateFrom(Step::Lines);
}

void TextLayout::SetPixelsPerUnit(float pixels) {
    // Written this way, the condition also rejects NaN.
    if (pixels == _pixelsPerUnit || !(pixels > 0)) return;
    _pixelsPerUnit = pixels;
    InvalidateFrom(Step::Mesh);
}

void TextLayout::InvalidateFrom(Step from) {
    // Keeps an earlier step that is still pending from an older change. This relies on `Step`
    // listing the steps in the order in which they run.
    _nextStep = std::min(_nextStep, from);
    // No real width equals -1, so the next `PreferredSize` measures again.
    if (from < Step::Mesh) _measuredWidth = -1;
}

void TextLayout::RunStepsBefore(Step end) {
    // Finished meshes hold texture coordinates into the atlas, so they are rebuilt when its
    // version has changed. Shapes and lines don't depend on it.
    if (_nextStep == Step::Done && _atlasVersion != GlyphAtlas::Shared().Version()) _nextStep = Step::Mesh;
    if (_nextStep == Step::Shape) {
        _shaper.Shape(_text, _style, _style.Ellipsis);
        // Drops the alpha, scale and rise of every character, as the indices may now mean
        // different ones. When only the lines change, `PlaceCharacters` keeps these values.
        _characters.clear();
        _nextStep = Step::Lines;
    }
    if (_nextStep == Step::Lines && end > Step::Lines) {
        _lines.Fit(_shaper, _style, _box.Size());
        PlaceCharacters();
        _nextStep = Step::Mesh;
    }
    if (_nextStep == Step::Mesh && end > Step::Mesh) {
        BuildMeshes();
        _nextStep = Step::Done;
    }
}

float TextLayout::FontSizeOf(const ShapedCharacter& character) const {
    return _shaper.FontSizeOf(character, _style) * _lines.Scale();
}

void TextLayout::PlaceCharacters() {
    const std::vector<ShapedCharacter>& shapedCharacters = _shaper.Characters();
    _characters.resize(shapedCharacters.size());
    // Characters that end up in none of the lines stay hidden.
    for (PlacedCharacter& character : _characters) character.IsShown = false;
    float height = _lines.Size(_style).Y;
    float top = _style.Anchor == TextAnchor::Top      ? _box.Max().Y
                : _style.Anchor == TextAnchor::Bottom ? _box.Y + height
                                                      : _box.Center().Y + height / 2;
    std::uint32_t lineIndex = 0;
    // Starts with the full height but no width; the lines below widen it.
    _bounds = {_box.Center().X, top - height, 0, height};
    for (TextLine& line : _lines.All()) {
        TextAlign align = _style.Align;
        if (line.FirstCharacter < line.EndCharacter) {
            // The first character's run decides the alignment of the whole line.
            std::uint32_t run = shapedCharacters[line.FirstCharacter].Run;
            align = _shaper.Text().Runs[run].Formatting.Align.value_or(align);
        }
        // Negative if the line is wider than the box. A centred line of 14 in a box of 10 then
        // starts 2 to the left of it and sticks out equally on both sides.
        float freeWidth = _box.Width - line.Width;
        float x = _box.X + (align == TextAlign::Left     ? 0
                            : align == TextAlign::Center ? freeWidth / 2
                                                         : freeWidth);
        line.Start = {x, top - line.Ascent};
        _bounds = _bounds.Union({x, line.Start.Y, line.Width, 0});
        for (std::size_t c = line.FirstCharacter; c < line.EndCharacter; ++c) {
            float width = shapedCharacters[c].Advance * FontSizeOf(shapedCharacters[c]);
            _characters[c].Bounds = {x, line.Start.Y - line.Descent, width, line.Ascent + line.Descent};
            _characters[c].LineIndex = lineIndex;
            _characters[c].IsShown = true;
            x += width;
        }
        // Spacing applies to the step from one line to the next, not to the height of the
        // characters' bounds.
        top -= (line.Ascent + line.Descent) * _style.LineSpacing;
        ++lineIndex;
    }
    // Room for anything that sticks out of the lines: outlines, shadows, high accents.
    float margin = _style.Size * _lines.Scale() / 2;
    _bounds = Rect::Around(_bounds.Center(), _bounds.Size() + Vector2{margin, margin} * 2);
}

// --- Meshes ---

void TextLayout::BuildMeshes() {
    GlyphAtlas& atlas = GlyphAtlas::Shared();
    const std::vector<ShapedCharacter>& shapedCharacters = _shaper.Characters();
    _placedQuads.clear();
    _sprites.clear();
    // `AddCharacter` isn't called for hidden characters, so their old counts would otherwise point
    // at quads of others.
    for (PlacedCharacter& character : _characters) character.QuadCount = 0;
    for (const TextLine& line : _lines.All()) {
        // An ellipsis goes right after the last character that isn't a space, so that trailing
        // spaces leave no gap before it.
        float textEnd = line.Start.X;
        for (std::size_t c = line.FirstCharacter; c < line.EndCharacter; ++c) {
            AddCharacter(c, {_characters[c].Bounds.X, line.Start.Y});
            if (!shapedCharacters[c].IsSpace) textEnd = _characters[c].Bounds.Max().X;
        }
        // The shaper puts the ellipsis after all characters of the text.
        if (line.EndsWithEllipsis) AddCharacter(shapedCharacters.size() - 1, {textEnd, line.Start.Y});
    }

    // All shadows lie behind all outlines, and all outlines behind all letters.
    for (std::size_t i = 0; i < _meshCount; ++i) _meshes[i].Corners.clear();
    // The meshes themselves stay in the vector, so that later builds can reuse their memory. Only
    // the first `_meshCount` are in use.
    _meshCount = 0;
    // `_quads` has the same order as `_placedQuads`, so a character's `FirstQuad` is valid for
    // both, although the corners are stored by layer.
    _quads.resize(_placedQuads.size());
    for (Layer layer : {Layer::Shadow, Layer::Outline, Layer::Letter}) {
        // A layer may continue the last mesh of the layer before, but no earlier one. If shadows
        // use pages A and B, an outline on A needs a third mesh; in the first, it would lie behind
        // the shadows on B.
        std::size_t firstMesh = _meshCount > 0 ? _meshCount - 1 : 0;
        for (std::size_t i = 0; i < _placedQuads.size(); ++i) {
            const PlacedQuad& quad = _placedQuads[i];
            if (quad.Layer != layer) continue;
            std::uint32_t index = FindOrAddMesh(quad.Texture, firstMesh);
            TextMesh& mesh = _meshes[index];
            // Stores the tint before fading, so that `SetAlpha` can apply any later alpha to the
            // full opacity.
            _quads[i] = {index, static_cast<std::uint32_t>(mesh.Corners.size()), quad.Tint};
            std::uint32_t tint = Faded(quad.Tint, _characters[quad.Character].Alpha);
            Vector2 min = quad.Area.Min(), max = quad.Area.Max(), uv = quad.Uv.Min(), uvEnd = quad.Uv.Max();
            // Positions count upwards, texture rows downwards, so the lower left corner takes the
            // larger texture coordinate.
            mesh.Corners.push_back({min, {uv.X, uvEnd.Y}, tint});
            mesh.Corners.push_back({{min.X, max.Y}, uv, tint});
            mesh.Corners.push_back({max, {uvEnd.X, uv.Y}, tint});
            mesh.Corners.push_back({{max.X, min.Y}, uvEnd, tint});
        }
    }
    _placedQuads.clear();
    _atlasVersion = atlas.Version();
    ++_version;
}

std::uint32_t TextLayout::FindOrAddMesh(const std::shared_ptr<Texture>& texture, std::size_t firstMesh) {
    for (std::size_t i = firstMesh; i < _meshCount; ++i) {
        if (_meshes[i].Texture == texture) return static_cast<std::uint32_t>(i);
    }
    // Takes over a mesh left from an earlier build if there is one; its corners have already been
    // cleared.
    if (_meshCount == _meshes.size()) _meshes.emplace_back();
    _meshes[_meshCount].Texture = texture;
    return static_cast<std::uint32_t>(_meshCount++);
}

void TextLayout::AddCharacter(std::size_t index, Vector2 pen) {
    const ShapedCharacter& shaped = _shaper.Characters()[index];
    const TagFormatting& formatting = _shaper.Text().Runs[shaped.Run].Formatting;
    float size = FontSizeOf(shaped);
    std::size_t first = _placedQuads.size();
    if (formatting.SpriteIndex >= 0) {
        const std::shared_ptr<Sprite>& sprite =
            _style.Sprites->Sprites[static_cast<std::size_t>(formatting.SpriteIndex)];
        // At size 1, the sprite reaches from 0.14 below the baseline to 0.86 above it, which puts
        // its centre at 0.36.
        Vector2 corner{pen.X + TextShaper::SpriteGap * size, pen.Y + (SpriteCenterHeight - 0.5f) * size};
        float width = (shaped.Advance - 2 * TextShaper::SpriteGap) * size;
        _sprites.push_back(
            {sprite.get(), {corner.X, corner.Y, width, size}, static_cast<std::uint32_t>(index)});
    } else {
        Color color = formatting.Color.value_or(_style.Color);
        // A colour from a tag replaces the style's, but the text's overall opacity still applies.
        // Without a tag, the colour already includes it.
        if (formatting.Color) color.A *= _style.Color.A;
        for (std::uint32_t i = 0; i < shaped.GlyphCount; ++i) {
            AddGlyph(_shaper.Glyphs()[shaped.FirstGlyph + i], size, pen, color);
        }
    }
    // `AddGlyph` doesn't know the character and leaves 0 here.
    for (std::size_t i = first; i < _placedQuads.size(); ++i) {
        _placedQuads[i].Character = static_cast<std::uint32_t>(index);
    }
    PlacedCharacter& character = _characters[index];
    character.FirstQuad = static_cast<std::uint32_t>(first);
    character.QuadCount = static_cast<std::uint32_t>(_placedQuads.size() - first);
    if (character.QuadCount == 0 || (character.Scale == 1 && character.Rise == 0)) return;
    // The whole character is scaled around the middle of its last quad. That quad is part of the letter
    // itself, as shadows and outlines come first.
    const Vector2 middle = _placedQuads.back().Area.Center();
    // Distances from the middle grow along with the quads: at a scale of 2, a quad centred 3 to
    // the right of the middle moves to 6, so shadow and letter stay together.
    for (std::size_t i = first; i < _placedQuads.size(); ++i) {
        Rect& area = _placedQuads[i].Area;
        area = Rect::Around(middle + (area.Center() - middle) * character.Scale + Vector2{0, character.Rise},
                            area.Size() * character.Scale);
    }
}

void TextLayout::AddGlyph(const TextGlyph& glyph, float size, Vector2 pen, const Color& color) {
    GlyphAtlas& atlas = GlyphAtlas::Shared();
    float pixels = size * _pixelsPerUnit;
    float stepsPerPixel = pixels <= MaxSubpixelFontSize ? 4 : 1;
    // In small text, 10.3 pixels become 10.25: the quad starts at pixel 10, and the remaining 0.25
    // goes into the glyph image as `SubpixelShift`. In large text, the result is 10 without a
    // shift.
    float x = std::round((pen.X + glyph.X * size) * _pixelsPerUnit * stepsPerPixel) / stepsPerPixel;
    float y = std::round((pen.Y + glyph.Y * size) * _pixelsPerUnit);
    float pixelX = std::floor(x);
    GlyphOptions options{.Size = pixels,
                         .SubpixelShift = x - pixelX,
                         .Thickened = glyph.StyledFace.Thickened,
                         .Slanted = glyph.StyledFace.Slanted};
    auto addQuad = [&](const GlyphImage& image, Vector2 offset, const Color& tint, Layer layer) {
        if (image.Page < 0) return;
        float unit = 1 / _pixelsPerUnit;
        Rect area{(pixelX + image.Left + offset.X) * unit, (y + image.Top - image.Height + offset.Y) * unit,
                  image.Width * unit, image.Height * unit};
        _placedQuads.push_back({atlas.PageTexture(image.Page), area, image.Uv, PackTint(tint), 0, layer});
    };
    const TextLook* look = _style.Look.get();
    // Has to be fetched before `OutlineWidth` is set in the same options below.
    GlyphImage letterImage = atlas.FindOrDraw(glyph.StyledFace.Face, glyph.Glyph, options);
    if (look) {
        // The shadow is cast by the outlined letter if there is an outline, otherwise by the
        // letter itself.
        GlyphImage backImage = letterImage;
        if (look->OutlineWidth > 0) {
            options.OutlineWidth = look->OutlineWidth * pixels;
            backImage = atlas.FindOrDraw(glyph.StyledFace.Face, glyph.Glyph, options);
        }
        if (look->ShadowColor.A > 0) {
            // Look widths and offsets are fractions of the font size: 0.05 at 40 pixels is 2
            // pixels. Rounding keeps the shadow on whole pixels like the letter.
            Vector2 offset{std::round(look->ShadowOffset.X * pixels),
                           std::round(look->ShadowOffset.Y * pixels)};
            addQuad(backImage, offset, look->ShadowColor.WithAlpha(look->ShadowColor.A * color.A),
                    Layer::Shadow);
        }
        if (look->OutlineWidth > 0) {
            addQuad(backImage, {}, look->OutlineColor.WithAlpha(look->OutlineColor.A * color.A),
                    Layer::Outline);
        }
    }
    addQuad(letterImage, {}, color, Layer::Letter);
}

// --- Queries ---

std::span<const TextMesh> TextLayout::Meshes() {
    RunStepsBefore(Step::Done);
    return {_meshes.data(), _meshCount};
}

std::span<const PlacedSprite> TextLayout::Sprites() {
    RunStepsBefore(Step::Done);
    return _sprites;
}

Vector2 TextLayout::PreferredSize(float width) {
    RunStepsBefore(Step::Lines);
    // Remembers one width. Measuring uses its own `_measuredLines`, so asking for another width
    // doesn't disturb the lines that are placed in the box.
    if (width != _measuredWidth) {
        _measuredLines.Break(_shaper, _style, width);
        _preferredSize = _measuredLines.Size(_style);
        _measuredWidth = width;
    }
    return _preferredSize;
}

Vector2 TextLayout::Size() {
    RunStepsBefore(Step::Mesh);
    // The size of the lines alone, without the margin that `Bounds` includes.
    return _lines.Size(_style);
}

const Rect& TextLayout::Bounds() {
    RunStepsBefore(Step::Mesh);
    return _bounds;
}

float TextLayout::FontSize() {
    RunStepsBefore(Step::Mesh);
    return _style.Size * _lines.Scale();
}

std::span<const TextLine> TextLayout::Lines() {
    RunStepsBefore(Step::Mesh);
    return _lines.All();
}

bool TextLayout::AreWordsWhole() {
    const std::vector<ShapedCharacter>& shapedCharacters = _shaper.Characters();
    std::span<const TextLine> lines = Lines();
    // Leaves out the last line, which doesn't have to end at a break. There must be at least one
    // line.
    return std::all_of(lines.begin(), lines.end() - 1, [&](const TextLine& line) {
        return shapedCharacters[line.EndCharacter - 1].BreakAfter != ShapedCharacter::Break::None;
    });
}

std::span<const PlacedCharacter> TextLayout::Characters() {
    RunStepsBefore(Step::Mesh);
    // Leaves out the ellipsis, which is the last character if the style has one.
    return {_characters.data(), _characters.size() - (_style.Ellipsis ? 1 : 0)};
}

void TextLayout::SetAlpha(std::size_t character, float alpha) {
    // Everything must be built first: a pending shaping step would discard the new alpha, and the
    // corners below have to exist. They are then changed in place, without a rebuild.
    RunStepsBefore(Step::Done);
    if (character >= _characters.size() || _characters[character].Alpha == alpha) return;
    _characters[character].Alpha = alpha;
    for (const TextQuad& quad : Quads(character)) {
        for (Vertex& corner : Corners(quad)) corner.Tint = Faded(quad.Tint, alpha);
    }
    ++_version;
}

void TextLayout::SetScaleAndRise(std::size_t character, float scale, float rise) {
    // Brings the characters up to date first, as a pending shaping step would reset the new
    // values.
    RunStepsBefore(Step::Mesh);
    if (character >= _characters.size()) return;
    PlacedCharacter& changedCharacter = _characters[character];
    if (changedCharacter.Scale == scale && changedCharacter.Rise == rise) return;
    changedCharacter.Scale = scale;
    changedCharacter.Rise = rise;
    InvalidateFrom(Step::Mesh);
}

std::span<const TextQuad> TextLayout::Quads(std::size_t character) {
    RunStepsBefore(Step::Done);
    // The index isn't checked here. Hidden characters and sprites have no quads and give an empty
    // span.
    const PlacedCharacter& owner = _characters[character];
    return std::span<const TextQuad>(_quads).subspan(owner.FirstQuad, owner.QuadCount);
}

std::span<Vertex, 4> TextLayout::Corners(const TextQuad& quad) {
    // `BuildMeshes` adds the four corners of a quad one after another. The quad must come from the
    // current meshes, as no steps are run here.
    return std::span<Vertex, 4>(&_meshes[quad.Mesh].Corners[quad.FirstCorner], 4);
}

std::size_t TextLayout::CaretAt(Vector2 point) {
    std::span<const TextLine> lines = Lines();
    // Takes the first line whose lower edge isn't above the point, or the last line for points
    // below the text.
    std::size_t line = 0;
    while (line + 1 < lines.size() && point.Y < lines[line].Start.Y - lines[line].Descent) ++line;
    std::size_t caret = lines[line].FirstCharacter;
    for (; caret < lines[line].EndCharacter; ++caret) {
        // Stays in front of a required line break, as a caret behind it would belong to the next
        // line.
        if (_shaper.Characters()[caret].BreakAfter == ShapedCharacter::Break::Required) break;
        // The nearer side of a character wins: between 10 and 20, a point at 14 puts the caret
        // before it, one at 16 after it.
        if (point.X < _characters[caret].Bounds.Center().X) break;
    }
    return caret;
}

Rect TextLayout::CaretBounds(std::size_t caret) {
    std::span<const TextLine> lines = Lines();
    // Finds the last line that starts at or before the caret. Where a line wraps, the caret
    // therefore shows at the start of the new line, not at the end of the old one.
    std::size_t line = lines.size() - 1;
    while (line > 0 && lines[line].FirstCharacter > caret) --line;
    const TextLine& caretLine = lines[line];
    float x = caretLine.Start.X;
    if (caret > caretLine.FirstCharacter && caretLine.EndCharacter > caretLine.FirstCharacter) {
        // The right edge of the character before the caret. A caret beyond the line's end, as in
        // text that was cut off, stays at that end.
        x = _characters[std::min<std::size_t>(caret, caretLine.EndCharacter) - 1].Bounds.Max().X;
    }
    return {x, caretLine.Start.Y - caretLine.Descent, 0, caretLine.Ascent + caretLine.Descent};
}

std::size_t TextLayout::ByteAt(std::size_t caret) {
    if (caret >= Characters().size()) return _text.size();
    std::string_view rest = _text;
    // `Begin` counts code points without the skipped ones, so the text has to be walked from its
    // start. With a first letter of two bytes and a second of one, position 2 is byte 3.
    for (std::uint32_t i = 0; i < _shaper.Characters()[caret].Begin;) {
        if (!IsSkippedCodePoint(TakeCodePoint(rest))) ++i;
    }
    return _text.size() - rest.size();
}

std::size_t TextLayout::CaretAtByte(std::size_t byte) {
    std::string_view rest = _text;
    std::uint32_t position = 0;
    // A byte in the middle of a code point counts as the position after it.
    while (!rest.empty() && _text.size() - rest.size() < byte) {
        if (!IsSkippedCodePoint(TakeCodePoint(rest))) ++position;
    }
    // `Characters` also runs the shaping that the search below depends on. If the position lies
    // inside a character of several code points, the caret goes after it.
    std::size_t caret = 0, count = Characters().size();
    while (caret < count && _shaper.Characters()[caret].Begin < position) ++caret;
    return caret;
}

}  // namespace Engine
