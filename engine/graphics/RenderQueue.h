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

class Cover;
class Material;
class Renderer;
class RenderTarget;
class Texture;

// Which part of a drawing its mask lets through; `Shape` is a piece of the mask itself: the pixels of its
// texture that are not transparent. A shape's tint says how solid they must be: at opacity 1 a trace is
// enough, at 0.5 half is needed.
enum class MaskSide : std::uint8_t { Inside, Outside, Shape };

// How something is drawn, and when.
struct Look {
    // None: in its plain colour.
    const Engine::Texture* Texture = nullptr;
    // None: texture times tint.
    const Engine::Material* Material = nullptr;
    // Higher orders cover lower ones; within one order a smaller z covers a greater one, and what came later
    // covers what came before.
    int Order = 0;
    float Z = 0;
    // From `AddMask`; 0 is none.
    int Mask = 0;
    MaskSide Side = MaskSide::Inside;
    // Where nothing behind shines through, in the world. What a picture doesn't show is not drawn.
    Rect Solid;
};

// Collects one picture, sorts it, and draws it with as few calls to the graphics card as possible. What
// drawings refer to must live until `Draw`. Nothing is allocated once it has seen its largest picture.
class RenderQueue {
public:
    RenderQueue();
    ~RenderQueue();

    // Starts a new picture.
    void Begin(const CameraView& view);
    const CameraView& View() const { return _view; }
    // What the camera sees of the world, for leaving out the rest.
    const Rect& VisibleRect() const { return _visible; }
    float PixelsPerUnit() const { return _pixelsPerUnit; }

    // Room for four corners a quad, to be filled before the next call: lower left, upper left, upper right,
    // lower right.
    std::span<Vertex> AddQuads(const Look& look, int count);
    // Copies quads, moved and tinted.
    void AddQuads(const Look& look, std::span<const Vertex> corners, const Matrix& toWorld,
                  const Color& tint = {});
    // Copies triangles, moved and tinted.
    void AddMesh(const Look& look, std::span<const Vertex> vertices, std::span<const std::uint16_t> indices,
                 const Matrix& toWorld, const Color& tint = {});

    // What is added until `EndGroup` counts as one drawing for everything outside; orders inside compare only
    // with each other. Groups may hold groups. A group that fades does so as one picture: what is covered in
    // it does not shine through.
    void BeginGroup(int order, float z = 0, const Color& tint = {});
    void EndGroup();

    // A new mask, empty at first. Inside another one it shows only where both do.
    int AddMask(int within = 0);

    // Fills the camera's part of the screen before anything else.
    void Clear(const Color& background);

    // Draws over what is there: on the target, or where the window shows it. Once for each picture.
    void Draw(RenderTarget* target = nullptr);

    // Of the last `Draw`.
    int DrawCalls() const { return _drawCalls; }
    int Drawings() const { return _drawings; }

private:
    friend class Renderer;

    // What lies between `LayerBegin` and `LayerEnd` is drawn apart, and then laid over the rest.
    enum class Form : std::uint8_t { Quads, Mesh, Group, LayerBegin, LayerEnd };
    // A drawing, or a group with the closed items that are in it.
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
    // What one call draws. Plain drawings with different textures share one as long as there is room, and
    // while they are small: each pixel of such a call costs as much as several.
    enum class Step : std::uint8_t { Draw, ClearMasks, BeginLayer, EndLayer };
    struct Batch {
        static constexpr int MostTextures = 4;

        const Engine::Material* Material;
        std::uint32_t Textures[MostTextures];
        // Of its indices; where a layer begins, of the corners around it.
        std::uint32_t First;
        std::uint32_t Count;
        std::uint8_t MaskDepth;
        MaskSide Side;
        Step Kind;
        // In pixels.
        float Area;
    };

    void Add(const Look& look, Form form, std::uint32_t first, std::uint32_t count);
    // Sorts the open items from here on and moves them to the closed ones.
    void Close(std::size_t firstItem);
    // The quad that shows a faded group, around all that is in it. Answers its first corner.
    std::uint32_t AddQuadAround(const Group& group);
    void SortRanks();
    // From front to back: leaves out what lies behind something solid. What fades hides nothing.
    void HideCovered(std::uint32_t firstClosed, std::uint32_t count, int fading);
    void HideCovered(Item& item);
    void AddPart(const std::array<Vertex, 4>& quad, const Rect& part);
    // Where an item hides all that lies behind it.
    Rect SolidOf(const Item& item) const;
    void Collect(std::uint32_t firstClosed, std::uint32_t count);
    void Collect(const Item& item);
    void AddIndices(const Item& quads);
    void DrawMask(int mask);
    // The batch that an item of so many pixels goes into, and which of its textures the item has.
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
    std::unique_ptr<Cover> _cover;
    std::vector<Rect> _parts;
    int _maskDrawn = 0;
    int _drawCalls = 0;
    int _drawings = 0;
    std::unique_ptr<Renderer> _renderer;
};

}  // namespace Engine
