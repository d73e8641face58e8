/*
 * Turns the drawings of a frame into sorted batches for the renderer. Items refer to shared vertex
 * and mesh lists by index, so those lists can grow while drawings are added. Closing a group sorts
 * its items and leaves a single item in their place, so nesting is settled from the inside out.
 * `Draw` closes the groups that are still open, sorts the rest, cuts away what is hidden and only
 * then builds indices and batches. It empties the item list and alters vertices on the way, so the
 * next frame has to start with `Begin`.
 */
#include "engine/graphics/RenderQueue.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/OcclusionGrid.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Texture.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <utility>

namespace Engine {

// Returns the key to sort items by: the greater, the later they are drawn. The order is in the upper half,
// the inverted z in the lower. Flipping bits makes negative numbers sort below positive ones;
// adding 0 turns -0 into 0, so that the two sort as equal.
static std::uint64_t SortKeyOf(int order, float z) {
    std::uint32_t bits = std::bit_cast<std::uint32_t>(z + 0.0f);
    std::uint32_t sortableZ = bits & 0x80000000u ? ~bits : bits | 0x80000000u;
    // Order 0 gives 0x80000000407fffff with z 1 and 0x80000000bf800000 with z -1, so the smaller z
    // is drawn later. The inverted z is still 32 bits wide and can't spill into the order.
    return static_cast<std::uint64_t>(static_cast<std::uint32_t>(order) ^ 0x80000000u) << 32 | ~sortableZ;
}

constexpr std::uint32_t White = 0xffffffff;

// Multiplies two packed colours byte by byte, where 255 stands for 1. Adding 127 rounds to the
// nearest value: 128 times 128 gives 16511 / 255 = 64, and 255 leaves the other byte unchanged.
static std::uint32_t Multiply(std::uint32_t a, std::uint32_t b) {
    if (b == White) return a;
    std::uint32_t product = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        product |= ((a >> shift & 255) * (b >> shift & 255) + 127) / 255 << shift;
    }
    return product;
}

static bool UsesPlainShader(const Material* material) { return !material || !material->HasShader(); }

// Whether four corners, in the order of `AddQuads`, form an axis-aligned rectangle with a single tint.
static bool IsPlainRectangle(std::span<const Vertex> corners) {
    const Vector2 a = corners[0].Position, b = corners[1].Position, c = corners[2].Position,
                  d = corners[3].Position;
    // The first two corners share the left side and the last two the right one. The comparison is
    // exact, so a slightly rotated quad doesn't count.
    return a.X == b.X && c.X == d.X && a.Y == d.Y && b.Y == c.Y &&
           std::ranges::all_of(corners, [&](const Vertex& v) { return v.Tint == corners[0].Tint; });
}

// Needs at least one vertex, because the first one is the starting value for both corners.
static Rect BoundsOf(std::span<const Vertex> vertices) {
    Vector2 min = vertices[0].Position, max = min;
    for (const Vertex& vertex : vertices) {
        min = {std::min(min.X, vertex.Position.X), std::min(min.Y, vertex.Position.Y)};
        max = {std::max(max.X, vertex.Position.X), std::max(max.Y, vertex.Position.Y)};
    }
    return Rect::MinMax(min, max);
}

// Returns the total area of quads. It is exact if they are axis-aligned. For rotated quads and for meshes, it
// is only a rough estimate.
static float TotalAreaOf(std::span<const Vertex> corners) {
    float area = 0;
    // Multiplies the sides of the box around each quad's diagonal: from (0, 0) to (3, 2) gives 6.
    // A square rotated by 45 degrees has an upright diagonal and gives 0. Vertices left over after
    // the last four are ignored.
    for (std::size_t i = 0; i + 3 < corners.size(); i += 4) {
        const Vector2 size = corners[i + 2].Position - corners[i].Position;
        area += std::abs(size.X * size.Y);
    }
    return area;
}

RenderQueue::RenderQueue()
    : _occlusionGrid(std::make_unique<OcclusionGrid>()), _renderer(std::make_unique<Renderer>()) {
    // Creates mask 0, which has to exist before anything can be added.
    Begin({});
}
// Defined here because `unique_ptr` needs the complete types of the grid and the renderer to
// destroy them.
RenderQueue::~RenderQueue() = default;

void RenderQueue::Begin(const CameraView& view) {
    _view = view;
    _visibleRect = view.WorldRect();
    _pixelsPerUnit = view.PixelsPerUnit();
    _vertices.clear();
    _meshIndices.clear();
    _meshes.clear();
    _items.clear();
    _sortedItems.clear();
    _maskShapes.clear();
    _groups.clear();
    // Entry 0 stands for no mask. Its depth of 0 is what unmasked items get, and what the depth of
    // outermost masks is counted from. Mask numbers from the previous frame are no longer valid.
    _masks.assign(1, {0, 0, true});
    _clears = false;
}

void RenderQueue::SetBackground(const Color& background) {
    _clears = true;
    _background = background;
}

// The mask number is stored in 16 bits, so it must not exceed 32767. A texture handle of 0 means
// that there is no texture.
void RenderQueue::Add(const DrawOptions& options, ItemKind kind, std::uint32_t first, std::uint32_t count) {
    Item item{SortKeyOf(options.Order, options.Z),
              options.Material,
              options.Texture ? options.Texture->Handle() : 0,
              first,
              count,
              static_cast<std::int16_t>(options.Mask),
              options.MaskRole,
              kind,
              options.SolidArea};
    // Shapes stay out of the sorted items, because they are drawn whenever their mask is needed,
    // which can be more than once in a frame.
    if (options.MaskRole == MaskRole::Shape) {
        _masks[options.Mask].IsEmpty = false;
        _maskShapes.push_back(item);
    } else {
        _items.push_back(item);
    }
}

// The span points into `_vertices`, so adding more vertices can leave it dangling. The item itself
// keeps an index, which stays valid.
std::span<Vertex> RenderQueue::AddQuads(const DrawOptions& options, int count) {
    std::size_t first = _vertices.size();
    Add(options, ItemKind::Quads, static_cast<std::uint32_t>(first), count * 4);
    _vertices.resize(first + count * 4);
    return std::span(_vertices).subspan(first);
}

void RenderQueue::AddQuads(const DrawOptions& options, std::span<const Vertex> corners, const Matrix& toWorld,
                           const Color& tint) {
    std::uint32_t packedTint = PackTint(tint);
    // An incomplete quad at the end is dropped: 10 corners make 2 quads, and the loop copies 8
    // vertices.
    std::span<Vertex> added = AddQuads(options, static_cast<int>(corners.size() / 4));
    for (std::size_t i = 0; i < added.size(); ++i) {
        added[i] = {toWorld.TransformPoint(corners[i].Position), corners[i].Uv,
                    Multiply(corners[i].Tint, packedTint)};
    }
}

void RenderQueue::AddMesh(const DrawOptions& options, std::span<const Vertex> vertices,
                          std::span<const std::uint16_t> indices, const Matrix& toWorld, const Color& tint) {
    std::uint32_t packedTint = PackTint(tint);
    std::uint32_t first = static_cast<std::uint32_t>(_vertices.size());
    Add(options, ItemKind::Mesh, static_cast<std::uint32_t>(_meshes.size()), 1);
    // The vertex count leaves out the padding that follows below: a mesh of 5 vertices starting at
    // a multiple of 4 takes up 8 places but is recorded with 5.
    _meshes.push_back({first, static_cast<std::uint32_t>(vertices.size()),
                       static_cast<std::uint32_t>(_meshIndices.size()),
                       static_cast<std::uint32_t>(indices.size())});
    for (const Vertex& v : vertices) {
        _vertices.push_back({toWorld.TransformPoint(v.Position), v.Uv, Multiply(v.Tint, packedTint)});
    }
    // Indices become positions in `_vertices`: index 2 of a mesh that starts at vertex 8 is stored
    // as 10.
    for (std::uint16_t index : indices) _meshIndices.push_back(first + index);
    // Keeps the next quad's first vertex at a multiple of 4: shaders tell corners apart by the vertex index.
    _vertices.resize((_vertices.size() + 3) / 4 * 4);
}

// Remembers only where the two lists end now. Whatever is behind these positions when the group
// closes belongs to it, which is why groups must close in reverse order.
void RenderQueue::BeginGroup(int order, float z, const Color& tint) {
    _groups.push_back({order, z, tint, _items.size(), _vertices.size()});
}

// Needs an open group. Groups nested in this one have closed before, so each of them is a single
// item here, and its contents already lie in `_sortedItems`.
void RenderQueue::EndGroup() {
    Group group = _groups.back();
    _groups.pop_back();
    if (_items.size() == group.FirstItem) return;
    // The opacity is held back for the layer. Multiplied into the vertices, it would let covered
    // parts of the group show through.
    std::uint32_t tint = PackTint(group.Tint.WithAlpha(1));
    if (tint != White) {
        for (std::size_t i = group.FirstVertex; i < _vertices.size(); ++i)
            _vertices[i].Tint = Multiply(_vertices[i].Tint, tint);
    }
    // Taken before the layer markers are added, so that the group's range includes them.
    std::uint32_t first = static_cast<std::uint32_t>(_sortedItems.size());
    if (group.Tint.A < 1) {
        // The quad is added after the loop above, so this group's colour isn't multiplied into its
        // corners.
        const std::uint32_t firstCorner = AddQuadAround(group);
        _sortedItems.push_back({.First = firstCorner, .Kind = ItemKind::BeginLayer});
        SortItems(group.FirstItem);
        _sortedItems.push_back({.First = firstCorner, .Count = 4, .Kind = ItemKind::EndLayer});
    } else {
        SortItems(group.FirstItem);
    }
    std::uint32_t count = static_cast<std::uint32_t>(_sortedItems.size()) - first;
    // `SortItems` has removed the group's contents from `_items`, so this item takes their place
    // and is sorted with the group's surroundings.
    _items.push_back(
        {.Key = SortKeyOf(group.Order, group.Z), .First = first, .Count = count, .Kind = ItemKind::Group});
}

std::uint32_t RenderQueue::AddQuadAround(const Group& group) {
    const Rect bounds = BoundsOf(std::span(_vertices).subspan(group.FirstVertex));
    const Vector2 min = bounds.Min(), max = bounds.Max();
    std::uint32_t first = static_cast<std::uint32_t>(_vertices.size());
    std::uint32_t tint = PackTint({1, 1, 1, group.Tint.A});
    for (Vector2 corner : {min, {min.X, max.Y}, max, {max.X, min.Y}}) _vertices.push_back({corner, {}, tint});
    return first;
}

// The outer mask must have been added before. Its number is therefore smaller, and following the
// outer masks always ends at 0. A mask without an outer one has depth 1, a mask inside that one
// depth 2.
int RenderQueue::AddMask(int outerMask) {
    _masks.push_back({outerMask, _masks[outerMask].Depth + 1, true});
    return static_cast<int>(_masks.size()) - 1;
}

// Sorts small pairs of key and index instead of whole items, which are then copied just once, in
// their final order. Equal keys count as being in order, so items that were added in drawing order
// skip the sort.
void RenderQueue::SortItems(std::size_t firstItem) {
    _ranks.clear();
    bool isInOrder = true;
    for (std::size_t i = firstItem; i < _items.size(); ++i) {
        isInOrder = isInOrder && (_ranks.empty() || _ranks.back().Key <= _items[i].Key);
        _ranks.push_back({_items[i].Key, static_cast<std::uint32_t>(i)});
    }
    if (!isInOrder) SortRanks();
    for (const Rank& rank : _ranks) _sortedItems.push_back(_items[rank.Index]);
    _items.resize(firstItem);
}

// Large numbers of items are radix-sorted from the lowest byte up, which keeps equal items in order. Most
// bytes are the same for all items and can be skipped.
void RenderQueue::SortRanks() {
    constexpr std::size_t RadixSortMinCount = 200;
    if (_ranks.size() < RadixSortMinCount) {
        std::sort(_ranks.begin(), _ranks.end(), [](const Rank& a, const Rank& b) {
            // `std::sort` may reorder equal elements, so the index decides between equal keys and
            // later drawings stay on top.
            return a.Key != b.Key ? a.Key < b.Key : a.Index < b.Index;
        });
        return;
    }
    std::array<std::array<std::uint32_t, 256>, 8> counts{};
    for (const Rank& rank : _ranks) {
        // One pass counts all eight bytes. The counts stay right while the ranks move, as they
        // don't depend on the order.
        for (std::size_t byte = 0; byte < 8; ++byte) ++counts[byte][rank.Key >> byte * 8 & 255];
    }
    _sortBuffer.resize(_ranks.size());
    for (std::size_t byte = 0; byte < 8; ++byte) {
        std::array<std::uint32_t, 256>& offsets = counts[byte];
        // If all ranks share this byte, the first one has it too, so looking up its count is
        // enough.
        if (offsets[_ranks[0].Key >> byte * 8 & 255] == _ranks.size()) continue;
        std::uint32_t next = 0;
        // Turns counts into the positions where each byte value begins: 3, 0, 2 becomes 0, 3, 3.
        for (std::uint32_t& offset : offsets) next += std::exchange(offset, next);
        // Swapping first makes each pass read from the buffer and write to `_ranks`, so the result
        // is in `_ranks` however many passes were skipped.
        _ranks.swap(_sortBuffer);
        for (const Rank& rank : _sortBuffer) _ranks[offsets[rank.Key >> byte * 8 & 255]++] = rank;
    }
}

void RenderQueue::Draw(RenderTarget* target) {
    while (!_groups.empty()) EndGroup();
    _indices.clear();
    _batches.clear();
    _currentMask = 0;
    _drawnItemCount = 0;
    std::uint32_t first = static_cast<std::uint32_t>(_sortedItems.size());
    SortItems(0);
    // All groups are closed by now, so what is left is the outermost level. It ends up behind the
    // groups' contents, and `first` and `count` tell the two apart.
    const std::uint32_t count = static_cast<std::uint32_t>(_sortedItems.size()) - first;
    // Leave out hidden parts, unless the camera is rotated: sprites cut into parts would then show seams.
    if (_view.Rotation == 0) {
        _occlusionGrid->Begin(_visibleRect);
        RemoveHiddenParts(first, count, 0);
    }
    // Has to follow the removal: it copies the items' final ranges into indices, and it shifts
    // texture coordinates that the cutting still needs unshifted.
    Collect(first, count);
    _drawCallCount = _renderer->Draw(*this, target);
}

void RenderQueue::RemoveHiddenParts(std::uint32_t firstSorted, std::uint32_t count, int fadingGroups) {
    // Compares before it decrements, so the unsigned index can't wrap around, even with a count of
    // 0. From 4 with a count of 3, it visits 6, 5 and 4.
    for (std::uint32_t i = firstSorted + count; i-- > firstSorted;) {
        Item& item = _sortedItems[i];
        if (item.Kind == ItemKind::Group) {
            RemoveHiddenParts(item.First, item.Count, fadingGroups);
        } else if (item.Kind == ItemKind::EndLayer) {
            // Going backwards, the end of a layer is reached before its beginning, so the count
            // rises here and falls there.
            ++fadingGroups;
        } else if (item.Kind == ItemKind::BeginLayer) {
            --fadingGroups;
        } else if (item.Kind == ItemKind::Quads && item.Count > 0) {
            // The solid area is read before the item is cut, as cutting changes its vertex range.
            // It is added to the grid only afterwards, or the item would hide itself.
            const Rect solid = fadingGroups > 0 ? Rect{} : SolidAreaOf(item);
            RemoveHiddenParts(item);
            if (solid.Width > 0 && solid.Height > 0) _occlusionGrid->Add(solid);
        }
    }
}

// A mask may take away any part of an item, so a masked item hides nothing. Being outside an empty
// mask without an outer one is the same as having no mask.
Rect RenderQueue::SolidAreaOf(const Item& item) const {
    const bool isUnmasked = !item.Mask || (item.MaskRole == MaskRole::Outside && _masks[item.Mask].IsEmpty &&
                                           !_masks[item.Mask].Outer);
    if (!isUnmasked || !UsesPlainShader(item.Material)) return {};
    if (item.Material && item.Material->GetBlend() != Blend::Normal) return {};
    // For a texture or several quads, only the caller knows what is opaque. A single untextured
    // quad is judged by its own corners, with the opacity in the tint's top byte.
    if (item.Texture || item.Count != 4) return item.SolidArea;
    std::span<const Vertex> corners = std::span(_vertices).subspan(item.First, 4);
    return corners[0].Tint >> 24 == 255 && IsPlainRectangle(corners) ? BoundsOf(corners) : Rect{};
}

void RenderQueue::RemoveHiddenParts(Item& item) {
    const OcclusionGrid::Occlusion occlusion =
        _occlusionGrid->OcclusionOf(BoundsOf(std::span(_vertices).subspan(item.First, item.Count)));
    // `Collect` skips items with a count of 0.
    if (occlusion == OcclusionGrid::Occlusion::All) item.Count = 0;
    if (occlusion != OcclusionGrid::Occlusion::Some || !UsesPlainShader(item.Material)) return;
    // The remaining quads are written to the end of `_vertices`, and the item is pointed there at
    // the end. A cut can yield more quads than there were, so they wouldn't fit in the old place.
    const std::uint32_t first = static_cast<std::uint32_t>(_vertices.size());
    for (std::uint32_t corner = item.First; corner < item.First + item.Count; corner += 4) {
        // A copy, because adding vertices below may move the whole list in memory.
        const std::array<Vertex, 4> quad{_vertices[corner], _vertices[corner + 1], _vertices[corner + 2],
                                         _vertices[corner + 3]};
        const bool isCut = _occlusionGrid->TryCut(BoundsOf(quad), _parts);
        if (!isCut && item.Count == 4) return;
        // A quad that can't be cut, or that is rotated or has several tints, is kept whole. If no
        // parts are left, the quad is fully hidden and the other branch adds nothing.
        if (!isCut || (!_parts.empty() && !IsPlainRectangle(quad))) {
            _vertices.insert(_vertices.end(), quad.begin(), quad.end());
        } else {
            for (const Rect& part : _parts) AddPart(quad, part);
        }
    }
    item.First = first;
    item.Count = static_cast<std::uint32_t>(_vertices.size()) - first;
}

// Interpolates texture coordinates between two opposite corners: if x runs from 10 to 30 and u
// from 0 to 1, a cut at x = 15 gets u = 0.25. Mirrored quads work too, as the signs cancel out.
void RenderQueue::AddPart(const std::array<Vertex, 4>& quad, const Rect& part) {
    const Vertex &from = quad[0], &to = quad[2];
    const Vector2 size = to.Position - from.Position, uv = to.Uv - from.Uv;
    auto add = [&](float x, float y) {
        const Vector2 fraction((x - from.Position.X) / size.X, (y - from.Position.Y) / size.Y);
        _vertices.push_back({{x, y}, from.Uv + fraction * uv, from.Tint});
    };
    const Vector2 min = part.Min(), max = part.Max();
    add(min.X, min.Y);
    add(min.X, max.Y);
    add(max.X, max.Y);
    add(max.X, min.Y);
}

void RenderQueue::Collect(std::uint32_t firstSorted, std::uint32_t count) {
    // One variable is enough: `EndGroup` puts at most one layer in a range, and nested groups get
    // their own call.
    int maskBeforeLayer = 0;
    for (std::uint32_t i = firstSorted; i < firstSorted + count; ++i) {
        Item item = _sortedItems[i];
        if (item.Kind == ItemKind::Group) {
            Collect(item.First, item.Count);
            continue;
        }
        // A layer has a stencil buffer of its own, so masks are drawn again in it.
        if (item.Kind == ItemKind::BeginLayer) {
            _batches.push_back({.First = item.First, .Kind = BatchKind::BeginLayer});
            maskBeforeLayer = std::exchange(_currentMask, 0);
            continue;
        }
        if (item.Count == 0) continue;
        if (item.Kind == ItemKind::EndLayer) {
            // Added before the indices, so that `First` is the position where they will begin.
            _batches.push_back({.First = static_cast<std::uint32_t>(_indices.size()),
                                .Count = 6,
                                .Kind = BatchKind::EndLayer});
            AddIndices(item);
            // The mask drawn before the layer counts as current again, so items after the layer
            // can use it without another drawing.
            _currentMask = maskBeforeLayer;
            continue;
        }
        // With an outer mask, an empty one still matters, because the outer one limits the drawing
        // as well.
        if (item.Mask && !_masks[item.Mask].Outer && _masks[item.Mask].IsEmpty) {
            // The mask is empty: everything lies outside it.
            if (item.MaskRole == MaskRole::Inside) continue;
            item.Mask = 0;
        }
        // Unmasked items leave the current mask in place, so items with mask 1, none and 1 again
        // draw the mask once.
        if (item.Mask && item.Mask != _currentMask) {
            _batches.push_back({.Kind = BatchKind::ClearMasks});
            CollectMask(item.Mask);
            _currentMask = item.Mask;
        }
        Collect(item);
    }
}

void RenderQueue::CollectMask(int mask) {
    // Outer masks come first, so shapes are collected in order of rising depth.
    if (_masks[mask].Outer) CollectMask(_masks[mask].Outer);
    for (const Item& shape : _maskShapes) {
        if (shape.Mask == mask) Collect(shape);
    }
}

// Looks only at the last batch, because joining an earlier one would draw the item beneath things
// it should cover.
RenderQueue::Batch& RenderQueue::FindOrAddBatch(const Item& item, float area, int& slot) {
    // The largest total area, in pixels, for which different textures share a draw call. Beyond it, another
    // call is cheaper.
    constexpr float MaxSharedArea = 128 * 128;
    std::uint8_t depth = static_cast<std::uint8_t>(_masks[item.Mask].Depth);
    const Engine::Material* material = item.MaskRole == MaskRole::Shape ? nullptr : item.Material;
    slot = 0;
    if (!_batches.empty()) {
        Batch& last = _batches.back();
        // At depth 0 there is no mask, so it doesn't matter whether the roles differ.
        if (last.Kind == BatchKind::Draw && last.Material == material && last.MaskDepth == depth &&
            (depth == 0 || last.MaskRole == item.MaskRole)) {
            // The limit is 16384 pixels: a batch of 10000 can take 5000 more, but not another 5000
            // after that.
            const bool isSmall = last.Area + area <= MaxSharedArea;
            // Using a slot above 0 shifts the texture coordinates of the item's vertices. Mask shapes may be
            // drawn several times and would be shifted each time, so they only use slot 0.
            int slots = UsesPlainShader(material) && item.MaskRole != MaskRole::Shape && isSmall
                            ? Batch::MaxTextures
                            : 1;
            // A batch that already mixes textures must not grow beyond the limit, even for a
            // texture that it contains.
            if (last.Textures[1] && !isSmall) slots = 0;
            // Untextured items can share a draw call with any textures.
            if (!item.Texture && UsesPlainShader(material) && slots > 0) return last;
            for (; slot < slots; ++slot) {
                std::uint32_t& texture = last.Textures[slot];
                // Slot 0 is free too if the batch began with untextured items. With a shader of
                // its own, 0 isn't a free slot but has to match like any other texture.
                bool isFree = texture == 0 && UsesPlainShader(material);
                if (isFree) texture = item.Texture;
                if (texture == item.Texture) return last;
            }
            // A new batch holds the item's texture in slot 0, while the loop has left the number
            // of slots here.
            slot = 0;
        }
    }
    std::uint32_t first = static_cast<std::uint32_t>(_indices.size());
    return _batches.emplace_back(
        Batch{material, {item.Texture}, first, 0, depth, item.MaskRole, BatchKind::Draw, 0});
}

void RenderQueue::Collect(const Item& item) {
    ++_drawnItemCount;
    const Mesh* mesh = item.Kind == ItemKind::Mesh ? &_meshes[item.First] : nullptr;
    std::span<Vertex> vertices = std::span(_vertices).subspan(mesh ? mesh->FirstVertex : item.First,
                                                              mesh ? mesh->VertexCount : item.Count);
    // The area is in world units, so the scale applies once for each dimension.
    const float area = TotalAreaOf(vertices) * _pixelsPerUnit * _pixelsPerUnit;
    int slot = 0;
    Batch& batch = FindOrAddBatch(item, area, slot);
    batch.Area += area;

    if (!item.Texture && UsesPlainShader(batch.Material)) {
        // These coordinates mark vertices as untextured, which lets them share a call with any
        // texture. Setting them twice does no harm, unlike the shift below.
        for (Vertex& vertex : vertices) vertex.Uv = Renderer::UntexturedUv;
    } else if (slot > 0) {
        for (Vertex& vertex : vertices) vertex.Uv.X += Renderer::UvOffsetPerTexture * slot;
    }

    std::size_t firstIndex = _indices.size();
    if (mesh) {
        auto first = _meshIndices.begin() + mesh->FirstIndex;
        _indices.insert(_indices.end(), first, first + mesh->IndexCount);
    } else {
        AddIndices(item);
    }
    // The reference is still valid, as nothing has been added to `_batches` since. A batch's
    // indices are contiguous because only the last batch grows.
    batch.Count += static_cast<std::uint32_t>(_indices.size() - firstIndex);
}

void RenderQueue::AddIndices(const Item& quads) {
    std::size_t firstIndex = _indices.size();
    _indices.resize(firstIndex + quads.Count / 4 * 6);
    std::uint32_t* next = _indices.data() + firstIndex;
    for (std::uint32_t corner = quads.First; corner < quads.First + quads.Count; corner += 4) {
        // Splits each quad into two triangles along its diagonal: a quad that starts at 8 gives 8,
        // 9, 10 and 10, 11, 8.
        for (std::uint32_t offset : {0u, 1u, 2u, 2u, 3u, 0u}) *next++ = corner + offset;
    }
}

}  // namespace Engine
