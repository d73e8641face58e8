#include "game/editors/catalog/CatalogListItem.h"

#include "engine/base/Format.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiLabel.h"
#include "engine/ui/UiRect.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/editors/EditorNames.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(CatalogListItem);

namespace {
constexpr double TweenSeconds = 0.3;
}

void CatalogListItem::Describe(Description<CatalogListItem>& fields) {
    fields.Require("ShortId", &CatalogListItem::_shortId)
        .Require("Label", &CatalogListItem::_label)
        .Require("Size", &CatalogListItem::_size)
        .Require("Palette", &CatalogListItem::_palette)
        .Require("Date", &CatalogListItem::_date)
        .Require("LoadButton", &CatalogListItem::_loadButton)
        .Require("PlayButton", &CatalogListItem::_playButton)
        .Require("DeleteButton", &CatalogListItem::_deleteButton)
        .Add("OriginalLevelColor", &CatalogListItem::_originalLevelColor)
        .Add("ReferencedLevelColor", &CatalogListItem::_referencedLevelColor);
}

void CatalogListItem::OnStarted() {
    _loadButton->OnClick().Subscribe([this] { OnEditClick.Next(_meta); }).AddTo(UntilDestroyed);
    _deleteButton->OnClick().Subscribe([this] { OnDeleteClick.Next(_meta); }).AddTo(UntilDestroyed);
    _playButton->OnClick().Subscribe([this] { OnPlayClick.Next(_meta); }).AddTo(UntilDestroyed);
}

void CatalogListItem::Setup(const LevelPresentationData& level) {
    using Corvane::SDK::Localization::TranslationManager;
    constexpr std::size_t ShortIdLength = 8;
    _meta = level.Meta;
    _shortId->SetText(_meta.Id.substr(0, ShortIdLength));
    const std::string* name = TranslationManager::TryGetTranslation(_meta.TranslationKey());
    _label->SetText(name && *name != _meta.Label ? _meta.EscapedLabel() + "\n" + *name
                                                 : _meta.EscapedLabel());
    _size->SetText(Format("{0}x{1}", _meta.Size.X, _meta.Size.Y));
    _palette->SetText(EditorText("editor.levels.palette"));
    _date->SetText(SaveDateText(_meta));
    const std::shared_ptr<ILevelCatalog> catalog = _meta.Catalog.lock();
    _deleteButton->Object().SetActive(level.IsOriginalLevel && catalog && CanDelete(catalog->Options()));
    _tintTween =
        AnimateFrom(_label->Color, level.IsOriginalLevel ? _originalLevelColor : _referencedLevelColor,
                    TweenSeconds, [this](const Color& color) { Tint(color); })
            .BoundTo(*this);
}

void CatalogListItem::Tint(const Color& color) const {
    for (const Ref<UiLabel>& label : {_shortId, _label, _size, _palette, _date}) label->Color = color;
}

void CatalogListItem::Delete(bool skipAnimation) {
    if (skipAnimation) return Object().Destroy();
    // The level is already deleted, so its buttons must not work any more.
    for (const Ref<AdvancedButtonWrapper>& button : {_loadButton, _playButton, _deleteButton})
        button->SetInteractable(false);
    // Shrink the row's area too, so that the rows below move up.
    const Vector2 size = Area().Size();
    _shrinkTween = AnimateFrom(1.0f, 0.0f, TweenSeconds,
                               [this, size](float scale) {
                                   Object().SetLocalScale({1, scale});
                                   Area().SetSize({size.X, size.Y * scale});
                               })
                       .Eased(Ease::InSine)
                       .OnEnd([this] { Object().Destroy(); })
                       .BoundTo(*this);
}

}  // namespace Quarro
