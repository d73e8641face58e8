#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiImage.h"
#include "game/services/localization/FontLocalization.h"
#include "game/story/messenger/IMessenger.h"

namespace Quarro {

// One letter in the chat: text in a bubble, a framed picture, or both.
class MessageEntry : public ComponentOf<MessageEntry, UiElement> {
public:
    struct ColorScheme {
        static void Describe(Description<ColorScheme>& fields);
        Color TextColor;
        Color BubbleColor;
        Color ImageColor;
        bool operator==(const ColorScheme&) const = default;
    };
    static void Describe(Description<MessageEntry>& fields);

    // Shows the letter, which grows from the tail of its bubble.
    void Setup(const MessageData& data);
    void ApplyColorScheme(bool isRead);

private:
    void FitToContent(bool hasText, bool hasImage);

    Ref<Corvane::SDK::Localization::FontLocalization> _text;
    // The label of `_text`, to measure and colour the text.
    Ref<UiLabel> _textComponent;
    Ref<UiImage> _image;
    // The parent of everything visible.
    Ref<SceneObject> _body;
    // The frame around the picture.
    Ref<UiRect> _frame;
    Ref<UiImage> _bubbleBody;
    Ref<UiImage> _bubbleTail;
    ColorScheme _readColorScheme;
    ColorScheme _unreadColorScheme;
    // The maximum width of the text, in canvas units. Longer lines are wrapped.
    float _maxTextWidth = 520;
    // The space on each side of the text within its bubble, in canvas units.
    Vector2 _margin{36, 16};
    Tween _growTween;
};

}  // namespace Quarro
