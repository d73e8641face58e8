#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiImage.h"
#include "game/services/localization/FontLocalization.h"
#include "game/story/messenger/IMessenger.h"

namespace Quarro {

// One letter as it lies in the chat: a bubble around its text, a picture, or both.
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

    // Grows from its tail.
    void Setup(const MessageData& data);
    void ApplyColorScheme(bool isRead);

private:
    // Takes the room that text and picture need.
    void Fit(bool hasText, bool hasImage);

    Ref<Corvane::SDK::Localization::FontLocalization> _text;
    Ref<UiLabel> _textComponent;
    Ref<UiImage> _image;
    // All that is seen of it.
    Ref<SceneObject> _body;
    // Around the picture.
    Ref<UiRect> _frame;
    Ref<UiImage> _bubbleBody;
    Ref<UiImage> _bubbleTail;
    ColorScheme _readColorScheme;
    ColorScheme _unreadColorScheme;
    // A longer line is broken.
    float _widestText = 520;
    // Around the text, right and left, above and below.
    Vector2 _margin{36, 16};
    Tween _growing;
};

}  // namespace Quarro
