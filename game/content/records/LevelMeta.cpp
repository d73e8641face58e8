/*
 * Reads, checks and copies level headers. Reading shortens a long label but refuses a wrong size.
 * A missing world is tolerated until `Validate` replaces it, so that call has to come before the
 * world is used.
 */
#include "game/content/records/LevelMeta.h"

#include "engine/base/Format.h"
#include "engine/base/Guid.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "engine/graphics/RichText.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/content/items/WorldsDatabase.h"
#include "game/content/records/ContentLimits.h"

namespace Quarro {

void AuthorData::Describe(Description<AuthorData>& fields) {
    fields.Add("Id", &AuthorData::Id).Add("Name", &AuthorData::Name);
}

void LevelMeta::Describe(Description<LevelMeta>& fields) {
    fields.Add("Id", &LevelMeta::Id)
        .Add("Size", &LevelMeta::Size)
        .Add("Label", &LevelMeta::Label)
        .Add("Updated", &LevelMeta::Updated)
        .Add("a", &LevelMeta::Author)
        .Add("w", &LevelMeta::World);
}

void LevelMeta::AfterRead(const Json&) {
    Label = ContentLimits::ShortenName(std::move(Label));
    // Both ends are allowed: 5 x 40 passes, 4 x 10 throws.
    auto isAllowed = [](int cells) { return cells >= MinSize && cells <= MaxSize; };
    if (isAllowed(Size.X) && isAllowed(Size.Y)) return;
    DataError error(
        Format("a level has {0} to {1} cells each way, not {2} x {3}", MinSize, MaxSize, Size.X, Size.Y));
    error.PrependField("Size");
    throw error;
}

LevelMeta::LevelMeta(std::string id, Vector2Int size, std::shared_ptr<const WorldItem> world,
                     std::string label)
    : Id(std::move(id)),
      Size(size),
      Label(std::move(label)),
      Updated(DateTime::UtcNow()),
      World(std::move(world)) {}

const LevelMeta& LevelMeta::Empty() {
    // Created at the first call and then shared, so the worlds database must be ready by that
    // time. Its size of 1 x 1 is below `MinSize`, which the constructor doesn't check.
    static const LevelMeta empty(Guid().ToText(), {1, 1}, WorldsDatabase::Instance()->First());
    return empty;
}

void LevelMeta::Validate(ILevelCatalog* catalog) {
    // The header holds the catalog weakly and doesn't keep it alive. `weak_from_this` gives an
    // empty pointer unless a `shared_ptr` owns the catalog.
    Catalog = catalog ? catalog->weak_from_this() : std::weak_ptr<ILevelCatalog>();
    if (!World) World = WorldsDatabase::Instance()->First();
}

std::string LevelMeta::EscapedLabel() const { return RichText::EscapeTags(Label); }

// Only the header changes. Whoever puts it into a level must also refit the tiles, as reading
// refuses a level whose tile count isn't width times height.
LevelMeta LevelMeta::WithSize(Vector2Int newSize) const {
    LevelMeta copy(Id, newSize, World, Label);
    copy.Catalog = Catalog;
    copy.IsNew = IsNew;
    return copy;
}

}  // namespace Quarro
