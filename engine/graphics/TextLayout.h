#pragma once

#include "engine/base/Matrix.h"
#include "engine/base/Rect.h"
#include "engine/graphics/TextLines.h"
#include "engine/graphics/TextShaper.h"
#include "engine/graphics/Vertex.h"

#include <cstdint>
#include <limits>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class RenderQueue;
class Texture;
struct DrawOptions;

// Rectangles from one texture, as `RenderQueue::AddQuads` takes them.
struct TextMesh {
    std::shared_ptr<Engine::Texture> Texture;
    // Four per rectangle: lower left, upper left, upper right, lower right.
    std::vector<Vertex> Corners;
};

// A sprite among the letters.
struct PlacedSprite {
    Engine::Sprite* Sprite = nullptr;
    Rect Area;
    std::uint32_t Character = 0;
};

// What readers see as one character, and where the layout has placed it.
struct PlacedCharacter {
    // As wide as the character's advance, and as high as its line.
    Rect Bounds;
    std::uint32_t LineIndex = 0;
    // The quads that show its shadow, its outline and the letter itself.
    std::uint32_t FirstQuad = 0;
    std::uint32_t QuadCount = 0;
    float Alpha = 1;
    // How much the character is enlarged around its middle, and how far it is raised, in units of the box.
    float Scale = 1;
    float Rise = 0;
    // False if an ellipsis has cut it off.
    bool IsShown = false;
};

// A rectangle in one of the meshes. `Tint` is its colour before `SetAlpha` fades it.
struct TextQuad {
    std::uint32_t Mesh = 0;
    std::uint32_t FirstCorner = 0;
    std::uint32_t Tint = 0;
};

// A text laid out in a box. Call the setters for anything that has changed, then read the results: only those
// that depend on the changes are worked out again.
//
// Y points up.
class TextLayout {
public:
    void SetText(std::string_view text);
    const std::string& Text() const { return _text; }
    void SetStyle(const TextStyle& style);
    const TextStyle& Style() const { return _style; }
    void SetBox(const Rect& box);
    const Rect& Box() const { return _box; }

    // Draws the text with the options' order, mask and material. Text at rest is drawn sharply, pixel for
    // pixel. Text that moves or grows reuses its letter images while they are good enough, so that motion is
    // smooth and cheap.
    void Draw(RenderQueue& queue, const DrawOptions& options, const Matrix& toWorld, const Color& tint = {});

    // --- For callers that draw the text themselves ---

    // Sets the number of screen pixels per unit of the box. Letter images are aligned to whole pixels,
    // assuming that (0, 0) is drawn at a pixel's corner.
    void SetPixelsPerUnit(float pixels);
    // Draw the meshes first, then the sprites.
    std::span<const TextMesh> Meshes();
    std::span<const PlacedSprite> Sprites();
    // Returns a different number whenever the meshes or sprites have changed. Call `Meshes` first, which
    // brings them up to date.
    std::uint32_t Version() const { return _version; }

    // --- Measurements ---

    // Returns the size that the text needs if it isn't shrunk. If its style wraps, lines are at most `width`
    // wide.
    Vector2 PreferredSize(float width = std::numeric_limits<float>::infinity());
    Vector2 Size();
    // The area that the text covers, with some room for outlines, shadows and high accents.
    const Rect& Bounds();
    // The size of the letters after shrinking to fit.
    float FontSize();
    std::span<const TextLine> Lines();
    // Returns false if a word was too long for a line and had to be broken.
    bool AreWordsWhole();

    // --- Single characters, for texts that appear letter by letter, and for text fields ---
    std::span<const PlacedCharacter> Characters();
    // `SetAlpha` fades a character, `SetScaleAndRise` enlarges and raises it: see `PlacedCharacter`. Changing
    // the text, the font or anything else that changes the letters' shapes resets both.
    void SetAlpha(std::size_t character, float alpha);
    void SetScaleAndRise(std::size_t character, float scale, float rise);
    std::span<const TextQuad> Quads(std::size_t character);
    std::span<Vertex, 4> Corners(const TextQuad& quad);
    // Returns the caret nearest to a point. Carets are places between characters: 0 is before the first one.
    std::size_t CaretAt(Vector2 point);
    Rect CaretBounds(std::size_t caret);
    // Converts a caret to a byte position in `Text`, and back. Only for texts that are read without tags.
    std::size_t ByteAt(std::size_t caret);
    std::size_t CaretAtByte(std::size_t byte);

private:
    // The steps of the work, in order. After a change, those from `_nextStep` on must be done again.
    enum class Step { Shape, Lines, Mesh, Done };
    enum class Layer : std::uint8_t { Shadow, Outline, Letter };
    struct PlacedQuad {
        std::shared_ptr<Engine::Texture> Texture;
        Rect Area;
        Rect Uv;
        std::uint32_t Tint;
        std::uint32_t Character;
        TextLayout::Layer Layer;
    };

    void InvalidateFrom(Step from);
    void RunStepsBefore(Step end);
    void PlaceCharacters();
    float FontSizeOf(const ShapedCharacter& character) const;
    void BuildMeshes();
    void AddCharacter(std::size_t index, Vector2 pen);
    void AddGlyph(const TextGlyph& glyph, float size, Vector2 pen, const Color& color);
    std::uint32_t FindOrAddMesh(const std::shared_ptr<Texture>& texture, std::size_t firstMesh);

    std::string _text;
    TextStyle _style;
    Rect _box;
    float _pixelsPerUnit = 1;
    Step _nextStep = Step::Shape;
    std::uint32_t _version = 0;
    std::uint32_t _atlasVersion = 0;

    TextShaper _shaper;
    TextLines _lines;
    Rect _bounds;
    std::vector<PlacedCharacter> _characters;
    std::vector<PlacedQuad> _placedQuads;
    std::vector<TextQuad> _quads;
    std::vector<PlacedSprite> _sprites;
    std::vector<TextMesh> _meshes;
    std::size_t _meshCount = 0;

    TextLines _measuredLines;
    float _measuredWidth = -1;
    Vector2 _preferredSize;

    // Where the text was last drawn, in screen pixels, and for how many draws in a row. The count stops at
    // `DrawsUntilRest`.
    Matrix _lastTransform;
    int _drawsInSamePlace = 0;
};

}  // namespace Engine
