#pragma once

#include "game/ui/carousel/CarouselMotion.h"
#include "game/ui/carousel/DotScrollbarWidget.h"

namespace Quarro {

// Lays out a carousel's items in a row, with the selected item largest. Dots show which item is selected.
class CarouselRow : public ComponentOf<CarouselRow, CarouselMotion> {
public:
    static void Describe(Description<CarouselRow>& fields);
    void AfterRead(const Json& json);

protected:
    bool CanWrapAround() const override { return _canWrapAround; }
    void SetScrollPos(float position) override;
    float CalculateDragValue(const PointerEvent& event) const override;
    SceneObject& GetViewParent(int index) { return GetOrCreateViewParent(index, Object()); }
    // Copies the dot template for each item, then hides the template.
    void MakeDots();

private:
    bool _canWrapAround = true;
    // Canvas units from one item to the next.
    int _spacing = 1000;
    float _selectedViewScale = 1;
    float _deselectedViewScale = 0.8f;
    Ref<DotScrollbarWidget> _dotTemplate;
};

// Lays out a carousel's items on a circle that turns.
class CarouselCircle : public ComponentOf<CarouselCircle, CarouselMotion> {
public:
    static void Describe(Description<CarouselCircle>& fields);
    void AfterRead(const Json& json);

protected:
    bool CanWrapAround() const override { return _canWrapAround; }
    void SetScrollPos(float position) override;
    float CalculateDragValue(const PointerEvent& event) const override;
    SceneObject& GetViewParent(int index) { return GetOrCreateViewParent(index, _center->Object()); }
    void MakeDots() {}

private:
    bool _canWrapAround = true;
    float _radius = 1;
    // Where on the circle the selected item is, in degrees counter-clockwise from the right.
    float _zeroOffset = 0;
    // Degrees from one item to the next.
    float _spacingAngle = 180;
    Ref<UiRect> _center;
};

}  // namespace Quarro
