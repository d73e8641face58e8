#include "game/story/messenger/MessageEntry.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/data/Describe.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(MessageEntry);

void MessageEntry::ColorScheme::Describe(Description<ColorScheme>& fields) {
    fields.Add("TextColor", &ColorScheme::TextColor)
        .Add("BubbleColor", &ColorScheme::BubbleColor)
        .Add("ImageColor", &ColorScheme::ImageColor);
}

void MessageEntry::Describe(Description<MessageEntry>& fields) {
    fields.Require("Text", &MessageEntry::_text)
        .Require("TextComponent", &MessageEntry::_textComponent)
        .Require("Image", &MessageEntry::_image)
        .Require("Body", &MessageEntry::_body)
        .Require("Frame", &MessageEntry::_frame)
        .Require("BubbleBody", &MessageEntry::_bubbleBody)
        .Require("BubbleTail", &MessageEntry::_bubbleTail)
        .Add("ReadColorScheme", &MessageEntry::_readColorScheme)
        .Add("UnreadColorScheme", &MessageEntry::_unreadColorScheme)
        .Add("MaxTextWidth", &MessageEntry::_maxTextWidth)
        .Add("Margin", &MessageEntry::_margin);
}

void MessageEntry::Setup(const MessageData& data) {
    constexpr double GrowSeconds = 0.2;
    Object().SetActive(true);
    bool hasImage = data.Image != nullptr, hasText = !hasImage || !data.Text.empty();
    _image->SetSprite(data.Image);
    _frame->Object().SetActive(hasImage);
    _bubbleBody->Object().SetActive(hasText);
    if (hasText) _text->SetText(data.Text);
    FitToContent(hasText, hasImage);
    ApplyColorScheme(data.IsRead);
    // Scale only the body: the entry itself has its full size at once, so that the list can scroll to it.
    _body->SetLocalScale({0, 0});
    _growTween = ScaleTo(*_body, 1, GrowSeconds).Eased(Ease::OutCirc);
}

void MessageEntry::FitToContent(bool hasText, bool hasImage) {
    constexpr float Gap = 12;
    float height = 0;
    if (hasText) {
        TextLayout& layout = _textComponent->Layout();
        float width = std::min(std::ceil(layout.PreferredSize().X) + 1, _maxTextWidth);
        Vector2 bubbleSize = Vector2{width, layout.PreferredSize(width).Y} + _margin * 2;
        UiRect::Of(_bubbleBody->Object())->SetSize(bubbleSize);
        height += bubbleSize.Y;
    }
    if (hasImage) height += _frame->Size().Y + (hasText ? Gap : 0);
    UiRect& area = *UiRect::Of(Object());
    area.SetSize({area.Size().X, height});
}

void MessageEntry::ApplyColorScheme(bool isRead) {
    const ColorScheme& scheme = isRead ? _readColorScheme : _unreadColorScheme;
    _textComponent->Color = scheme.TextColor;
    _bubbleBody->Color = scheme.BubbleColor;
    _bubbleTail->Color = scheme.BubbleColor;
    _image->Color = scheme.ImageColor;
}

}  // namespace Quarro
