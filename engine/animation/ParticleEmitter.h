#pragma once

#include "engine/animation/Curve.h"
#include "engine/base/Color.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Rect.h"
#include "engine/data/Description.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Engine {

class Component;
class RenderQueue;
class Sprite;
struct Look;
struct Matrix;

// A number that chance picks between two. In JSON both, [0.5, 2], or one that is always the same.
struct Chance {
    float Least = 0;
    float Most = 0;

    constexpr Chance(float always = 0) : Least(always), Most(always) {}
    constexpr Chance(float least, float most) : Least(least), Most(most) {}
    constexpr bool operator==(const Chance&) const = default;
};

template <>
struct FieldKind<Chance> {
    static constexpr std::string_view Name = "chance";
    static void Read(Chance& value, const Json& json, FieldContext& context);
    static void Write(const Chance& value, Json& json, FieldContext& context);
};

NAMED_ENUM(ParticleShape, Rectangle, Circle)

// Many small sprites that are born, fly and fade: dust, sparks, drips, trails. `ParticleSystem` shows them in
// the world, `UiParticles` on a canvas; this is what both can do.
//
// All may be changed while it plays. Lengths are in the object's own units: cells, or pixels of the canvas.
class ParticleEmitter {
public:
    static void Describe(Description<ParticleEmitter>& fields);

    // Each particle shows one of them.
    std::vector<std::shared_ptr<Engine::Sprite>> Sprites;
    // How many are born a second, how many at once when it begins, and how long it goes on; 0 is until
    // `Stop`.
    float Rate = 10;
    int Burst = 0;
    float Duration = 0;
    // While there are so many, no more are born.
    int Limit = 100;
    // Begins when it is switched on, not only by `Play`.
    bool PlaysAtOnce = true;
    // Begins as if it had played for a while already.
    bool StartsFull = false;

    // Where they are born, from the object's place. A circle fills the rectangle's middle.
    Rect Source;
    ParticleShape Shape = ParticleShape::Rectangle;
    // In seconds.
    Chance Life = 1;
    // A second.
    Chance Speed = 1;
    // Of their way, in degrees: 0 is to the right, 90 up.
    Chance Direction{0, 360};
    Vector2 Gravity;
    // Times the sprite's own size.
    Chance Size = 1;
    // Degrees, and degrees a second.
    Chance Angle;
    Chance Spin;

    // From birth at 0 to the end at 1. Curves without keys change nothing; colours follow each other evenly.
    Curve SizeOverLife;
    Curve OpacityOverLife;
    std::vector<Color> ColorsOverLife;

    // What has left the object no longer moves with it. That makes trails.
    bool StaysBehind = false;
    // Goes on while the game is paused.
    bool InRealTime = false;

    // Begins anew. What is in the air stays.
    void Play();
    // No more are born; those in the air live on.
    void Stop() { _isPlaying = false; }
    void Clear() { _particles.clear(); }
    void Emit(int count);

    bool IsPlaying() const { return _isPlaying; }
    int Count() const { return static_cast<int>(_particles.size()); }
    // Of the one that is seen best; 0 without any.
    float Opacity() const;

protected:
    // `unit` is how many of the object's units a unit of a sprite takes.
    ParticleEmitter(const Component& owner, float unit) : _owner(owner), _unit(unit) {}

    void Begin();
    void Advance();
    void Draw(RenderQueue& queue, const Look& look, const Color& tint) const;

private:
    struct Particle {
        Vector2 Place;
        Vector2 Speed;
        float Age;
        float Life;
        float Size;
        float Angle;
        float Spin;
        std::uint32_t Sprite;
    };
    // How they are at a part of their life, so that curves need not be asked for each one.
    static constexpr int Stages = 64;
    struct Stage {
        float Size;
        std::uint32_t Tint;
    };
    void Advance(float seconds);
    void Move(float seconds);
    // `sinceBorn` is up to the end of the present frame.
    void Add(Vector2 origin, float sinceBorn);
    // Times the sprite's own, at any moment of their life.
    float LargestSize() const;
    Rect Around(float largest) const;
    void DrawAll(RenderQueue& queue, Look look, std::uint32_t sprite, const Matrix& toWorld,
                 const Stage* stages) const;

    const Component& _owner;
    float _unit;
    std::vector<Particle> _particles;
    bool _isPlaying = false;
    float _time = 0;
    // What of the next one is due.
    float _due = 0;
    Vector2 _origin;
};

}  // namespace Engine
