#pragma once

#include "engine/base/Matrix.h"
#include "engine/graphics/CameraView.h"
#include "engine/graphics/Vertex.h"

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace Engine {

class OcclusionGrid;
class Material;
class Renderer;
class RenderTarget;
class Texture;

// Which part of a drawing its mask lets through. A `Shape` is a piece of the mask itself: the pixels of its
// texture that aren't transparent. The opacity of a shape's tint sets the threshold: at 1, every visible
// pixel counts; at 0.5, only those that are more than half opaque.
enum class MaskSide : std::uint8_t { Inside, Outside, Shape };

// How something is drawn, and when.
struct Look {
    // Null draws its plain colour.
    const Engine::Texture* Texture = nullptr;
    // Null draws texture times tint.
    const Engine::Material* Material = nullptr;
    // Higher orders cover lower ones; within one order, a smaller z covers a greater one, and later drawings
    // cover earlier ones.
    int Order = 0;
    float Z = 0;
    // From `AddMask`; 0 is none.
    int Mask = 0;
    MaskSide Side = MaskSide::Inside;
    // The area of the world where this hides everything behind it, which then isn't drawn.
    Rect Solid;
};

// Collects the drawings of one picture, sorts them, and draws them with as few draw calls as possible.
// Anything they refer to must live until `Draw`. Nothing is allocated once it has seen its largest picture.
class RenderQueue {
public:
    RenderQueue();
    ~RenderQueue();

    // Starts a new picture.
    void Begin(const CameraView& view);
    const CameraView& View() const { return _view; }
    // The part of the world that the camera sees, for skipping the rest.
    const Rect& VisibleRect() const { return _visible; }
    float PixelsPerUnit() const { return _pixelsPerUnit; }

    // Returns room for four corners per quad, to be filled before the next call: lower left, upper left,
    // upper right, lower right.
    std::span<Vertex> AddQuads(const Look& look, int count);
    // Copies quads, transformed and tinted.
    void AddQuads(const Look& look, std::span<const Vertex> corners, const Matrix& toWorld,
                  const Color& tint = {});
    // Copies triangles, transformed and tinted.
    void AddMesh(const Look& look, std::span<const Vertex> vertices, std::span<const std::uint16_t> indices,
                 const Matrix& toWorld, const Color& tint = {});

    // Everything added until `EndGroup` counts as one drawing to the outside; orders inside compare only with
    // each other. Groups can be nested. A translucent group fades as one picture: covered parts don't show
    // through.
    void BeginGroup(int order, float z = 0, const Color& tint = {});
    void EndGroup();

    // Adds a mask, empty at first. Inside another mask, it shows only where both do.
    int AddMask(int within = 0);

    // Fills the camera's part of the screen before anything else.
    void Clear(const Color& background);

    // Draws over what is already there, on the target or in the window. Call it once per picture.
    void Draw(RenderTarget* target = nullptr);

    // In the last `Draw`.
    int DrawCalls() const { return _drawCalls; }
    int Drawings() const { return _drawings; }

private:
    friend class Renderer;

    // Everything between `LayerBegin` and `LayerEnd` is drawn separately, and then laid over the rest.
    enum class Form : std::uint8_t { Quads, Mesh, Group, LayerBegin, LayerEnd };
    // A drawing, or a group: `First` and `Count` then refer to its items in `_closed`.
    struct Item {
        std::uint64_t Key;
        const Engine::Material* Material;
        std::uint32_t Texture;
        std::uint32_t First;
        std::uint32_t Count;
        std::int16_t Mask;
        MaskSide Side;
        Form Kind;
        Rect Solid;
    };
    struct Mesh {
        std::uint32_t FirstVertex, VertexCount, FirstIndex, IndexCount;
    };
    struct Rank {
        std::uint64_t Key;
        std::uint32_t Index;
    };
    struct Mask {
        int Within;
        int Depth;
        bool IsEmpty;
    };
    struct Group {
        int Order;
        float Z;
        Color Tint;
        std::size_t FirstItem;
        std::size_t FirstVertex;
    };
    enum class Step : std::uint8_t { Draw, ClearMasks, BeginLayer, EndLayer };
    // The contents of one draw call. Plain drawings with different textures share a call only while they are
    // small, as choosing between textures makes each pixel several times as expensive.
    struct Batch {
        static constexpr int MostTextures = 4;

        const Engine::Material* Material;
        std::uint32_t Textures[MostTextures];
        // The first of its indices; for `BeginLayer`, the first of the corners around the layer.
        std::uint32_t First;
        std::uint32_t Count;
        std::uint8_t MaskDepth;
        MaskSide Side;
        Step Kind;
        // In pixels.
        float Area;
    };

    void Add(const Look& look, Form form, std::uint32_t first, std::uint32_t count);
    // Sorts the open items from `firstItem` on and moves them to the closed ones.
    void Close(std::size_t firstItem);
    // Adds the quad that shows a faded group, around everything in it. Returns its first corner.
    std::uint32_t AddQuadAround(const Group& group);
    void SortRanks();
    // Goes from front to back and drops whatever lies behind something solid. Fading items hide nothing.
    void HideCovered(std::uint32_t firstClosed, std::uint32_t count, int fading);
    void HideCovered(Item& item);
    void AddPart(const std::array<Vertex, 4>& quad, const Rect& part);
    // Returns the area where an item hides everything behind it.
    Rect SolidOf(const Item& item) const;
    void Collect(std::uint32_t firstClosed, std::uint32_t count);
    void Collect(const Item& item);
    void AddIndices(const Item& quads);
    void DrawMask(int mask);
    // Returns the batch for an item with this area in pixels, and which of its textures is the item's.
    Batch& BatchFor(const Item& item, float area, int& slot);

    CameraView _view;
    Rect _visible;
    float _pixelsPerUnit = 1;
    std::vector<Vertex> _vertices;
    std::vector<std::uint32_t> _meshIndices;
    std::vector<Mesh> _meshes;
    std::vector<Item> _items;
    std::vector<Item> _closed;
    std::vector<Item> _shapes;
    std::vector<Group> _groups;
    std::vector<Mask> _masks;
    std::vector<Rank> _ranks;
    std::vector<Rank> _ranksBefore;
    std::vector<std::uint32_t> _indices;
    std::vector<Batch> _batches;
    Color _background;
    bool _clears = false;
    std::unique_ptr<OcclusionGrid> _occlusion;
    std::vector<Rect> _parts;
    int _maskDrawn = 0;
    int _drawCalls = 0;
    int _drawings = 0;
    std::unique_ptr<Renderer> _renderer;
};

}  // namespace Engine
