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

// How a drawing relates to its mask: it is visible only inside the mask, or only outside. A `Shape` isn't
// drawn itself, but adds pixels to the mask: those whose opacity is above 1 minus the opacity of the
// shape's tint.
enum class MaskRole : std::uint8_t { Inside, Outside, Shape };

// How something is drawn, and in which order.
struct DrawOptions {
    // Null draws the tint alone.
    const Engine::Texture* Texture = nullptr;
    // Null draws texture times tint.
    const Engine::Material* Material = nullptr;
    // Higher orders cover lower ones; within one order, a smaller z covers a greater one. If both are equal,
    // later drawings cover earlier ones.
    int Order = 0;
    float Z = 0;
    // A number from `RenderQueue::AddMask`; 0 is no mask.
    int Mask = 0;
    Engine::MaskRole MaskRole = Engine::MaskRole::Inside;
    // The area of the world where the drawing is fully opaque. Whatever it hides there isn't drawn.
    Rect SolidArea;
};

// Collects everything that a camera shows in a frame, sorts it, and draws it in few draw calls. Textures and
// materials must live until `Draw`. Each frame reuses the memory of the previous one.
class RenderQueue {
public:
    RenderQueue();
    ~RenderQueue();

    // Removes everything added before, and sets the view.
    void Begin(const CameraView& view);
    const CameraView& View() const { return _view; }
    // The part of the world that the camera sees. Drawings outside it needn't be added.
    const Rect& VisibleRect() const { return _visibleRect; }
    float PixelsPerUnit() const { return _pixelsPerUnit; }

    // Returns the vertices of new quads, to be filled in before anything else is added. Each quad has four,
    // in this order: lower left, upper left, upper right, lower right.
    std::span<Vertex> AddQuads(const DrawOptions& options, int count);
    // Adds copies of quads, transformed and tinted.
    void AddQuads(const DrawOptions& options, std::span<const Vertex> corners, const Matrix& toWorld,
                  const Color& tint = {});
    // Adds copies of triangles, transformed and tinted.
    void AddMesh(const DrawOptions& options, std::span<const Vertex> vertices,
                 std::span<const std::uint16_t> indices, const Matrix& toWorld, const Color& tint = {});

    // Everything added until `EndGroup` is sorted as one drawing; orders in the group compare only with each
    // other. Groups can be nested. A translucent group fades as a whole: covered parts don't show through.
    void BeginGroup(int order, float z = 0, const Color& tint = {});
    void EndGroup();

    // Adds an empty mask and returns its number. If there is an `outerMask`, both apply.
    int AddMask(int outerMask = 0);

    // Sets the colour that fills the camera's part of the screen before anything else is drawn.
    void SetBackground(const Color& background);

    // Draws everything onto the target; null means the window. What the target already shows stays
    // underneath, unless `SetBackground` was called. Call this once after each `Begin`.
    void Draw(RenderTarget* target = nullptr);

    // The number of draw calls in the last `Draw`, and the number of items, not counting hidden ones.
    int DrawCallCount() const { return _drawCallCount; }
    int DrawnItemCount() const { return _drawnItemCount; }

private:
    friend class Renderer;

    // How drawings become draw calls:
    //  1. Each drawing adds its vertices to `_vertices`, and an item to `_items` or, for masks, to
    //     `_maskShapes`.
    //  2. `EndGroup` tints a group's vertices and moves its items to `_sortedItems`. `Draw` then moves the
    //     rest.
    //  3. `RemoveHiddenParts` removes the hidden parts of sorted items, from front to back.
    //  4. `Collect` fills `_indices` and `_batches`, from back to front. It may change texture coordinates.
    //  5. The `Renderer` draws the batches. It changes nothing in the queue.

    // Everything between `BeginLayer` and `EndLayer` is drawn separately, and then laid over the rest.
    enum class ItemKind : std::uint8_t { Quads, Mesh, Group, BeginLayer, EndLayer };
    // One entry in the drawing order. `First` and `Count` are a range in `_vertices`; for a mesh, in
    // `_meshes`; for a group, in `_sortedItems`.
    struct Item {
        std::uint64_t Key;
        const Engine::Material* Material;
        std::uint32_t Texture;
        std::uint32_t First;
        std::uint32_t Count;
        std::int16_t Mask;
        Engine::MaskRole MaskRole;
        ItemKind Kind;
        Rect SolidArea;
    };
    struct Mesh {
        std::uint32_t FirstVertex, VertexCount, FirstIndex, IndexCount;
    };
    struct Rank {
        std::uint64_t Key;
        std::uint32_t Index;
    };
    struct Mask {
        int Outer;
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
    enum class BatchKind : std::uint8_t { Draw, ClearMasks, BeginLayer, EndLayer };
    // One step of drawing, usually a draw call. Drawings without a shader of their own can share a call even
    // if their textures differ, but only while they are small: choosing between textures makes each pixel
    // several times as expensive.
    struct Batch {
        static constexpr int MaxTextures = 4;

        const Engine::Material* Material;
        std::uint32_t Textures[MaxTextures];
        // The first of its indices; for `BeginLayer`, the first of the corners around the layer.
        std::uint32_t First;
        std::uint32_t Count;
        std::uint8_t MaskDepth;
        Engine::MaskRole MaskRole;
        BatchKind Kind;
        // In pixels.
        float Area;
    };

    void Add(const DrawOptions& options, ItemKind kind, std::uint32_t first, std::uint32_t count);
    // Sorts `_items` from `firstItem` on and moves them to `_sortedItems`.
    void SortItems(std::size_t firstItem);
    // Adds a quad around everything in a group, to draw the group as a layer. Returns the index of the quad's
    // first corner.
    std::uint32_t AddQuadAround(const Group& group);
    void SortRanks();
    // Goes from front to back, removes items hidden behind solid ones, and cuts partly hidden sprites down to
    // their visible parts. `fadingGroups` is the number of open groups that fade; items in them hide nothing.
    void RemoveHiddenParts(std::uint32_t firstSorted, std::uint32_t count, int fadingGroups);
    void RemoveHiddenParts(Item& item);
    void AddPart(const std::array<Vertex, 4>& quad, const Rect& part);
    // Returns the area where an item hides everything behind it.
    Rect SolidAreaOf(const Item& item) const;
    void Collect(std::uint32_t firstSorted, std::uint32_t count);
    void Collect(const Item& item);
    void AddIndices(const Item& quads);
    void CollectMask(int mask);
    // Returns the batch for an item with this area in pixels, and in `slot` the index of the item's texture
    // in that batch.
    Batch& FindOrAddBatch(const Item& item, float area, int& slot);

    CameraView _view;
    Rect _visibleRect;
    float _pixelsPerUnit = 1;
    std::vector<Vertex> _vertices;
    std::vector<std::uint32_t> _meshIndices;
    std::vector<Mesh> _meshes;
    std::vector<Item> _items;
    std::vector<Item> _sortedItems;
    std::vector<Item> _maskShapes;
    std::vector<Group> _groups;
    std::vector<Mask> _masks;
    std::vector<Rank> _ranks;
    std::vector<Rank> _sortBuffer;
    std::vector<std::uint32_t> _indices;
    std::vector<Batch> _batches;
    Color _background;
    bool _clears = false;
    std::unique_ptr<OcclusionGrid> _occlusionGrid;
    std::vector<Rect> _parts;
    int _currentMask = 0;
    int _drawCallCount = 0;
    int _drawnItemCount = 0;
    std::unique_ptr<Renderer> _renderer;
};

}  // namespace Engine
