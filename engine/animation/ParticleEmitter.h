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
struct DrawOptions;
struct Matrix;

// A random number between two limits. In JSON: both limits, [0.5, 2], or a single number that is always used.
struct RandomRange {
    float Min = 0;
    float Max = 0;

    constexpr RandomRange(float always = 0) : Min(always), Max(always) {}
    constexpr RandomRange(float min, float max) : Min(min), Max(max) {}
    constexpr bool operator==(const RandomRange&) const = default;
};

template <>
struct FieldKind<RandomRange> {
    static constexpr std::string_view Name = "range";
    static void Read(RandomRange& value, const Json& json, FieldContext& context);
    static void Write(const RandomRange& value, Json& json, FieldContext& context);
};

// The shape of the area where particles are born.
NAMED_ENUM(EmitterShape, Rectangle, Circle)

// Many small sprites that are born, fly and fade: dust, sparks, drips, trails. The common base of
// `ParticleSystem`, which shows them in the world, and `UiParticles`, which shows them on a canvas.
//
// All fields except `StaysBehind` may be changed while the emitter plays. Lengths are in the object's own
// units: cells, or canvas units for `UiParticles`.
class ParticleEmitter {
public:
    static void Describe(Description<ParticleEmitter>& fields);

    // Each particle shows one of these, picked at random.
    std::vector<std::shared_ptr<Engine::Sprite>> Sprites;
    // Particles born per second.
    float Rate = 10;
    // Particles born together whenever the emitter starts.
    int Burst = 0;
    // Seconds during which particles are born; 0 means until `Stop`.
    float Duration = 0;
    // The most particles there can be at a time.
    int Limit = 100;
    // Starts when the object is enabled. If false, only `Play` starts the emitter.
    bool PlaysWhenEnabled = true;
    // Starts with particles in the air, as if the emitter had already been playing.
    bool StartsFull = false;

    // The area where particles are born, relative to the object. If `Shape` is `Circle`, the area is the
    // ellipse that fills this rectangle.
    Rect Source;
    EmitterShape Shape = EmitterShape::Rectangle;
    // How long a particle lives, in seconds.
    RandomRange Life = 1;
    // In units per second.
    RandomRange Speed = 1;
    // In degrees: 0 is to the right, 90 up.
    RandomRange Direction{0, 360};
    // In units per second squared.
    Vector2 Gravity;
    // Multiplies the sprite's own size.
    RandomRange Size = 1;
    // The sprite's rotation at birth, in degrees.
    RandomRange Angle;
    // In degrees per second.
    RandomRange Spin;

    // Factors for a particle's size, opacity and colour, which change over its life. On the curves, time 0 is
    // its birth and 1 its end; the colours are evenly spaced. Empty curves and lists change nothing.
    Curve SizeOverLife;
    Curve OpacityOverLife;
    std::vector<Color> ColorsOverLife;

    // If true, particles don't follow the object after their birth, which makes trails. Call `Clear` before
    // changing this, or particles already in the air would jump.
    bool StaysBehind = false;
    // Keeps playing while the game is paused.
    bool InRealTime = false;

    // Starts from the beginning. Particles already in the air stay.
    void Play();
    // No more particles are born; those in the air live on.
    void Stop() { _isPlaying = false; }
    void Clear() { _particles.clear(); }
    void Emit(int count);

    bool IsPlaying() const { return _isPlaying; }
    int Count() const { return static_cast<int>(_particles.size()); }
    // Opacity of the most visible particle, by `OpacityOverLife` alone; 0 if there are none.
    float HighestOpacity() const;

protected:
    // `spriteScale` is the factor from a sprite's size to the object's own units: 1 in the world, 100 on a
    // canvas.
    ParticleEmitter(const Component& owner, float spriteScale) : _owner(owner), _spriteScale(spriteScale) {}

    // For `OnEnabled`. Removes all particles, then starts the emitter if `PlaysWhenEnabled` is set.
    void Begin();
    // For `OnLateFrame`.
    void Advance();
    void Draw(RenderQueue& queue, const DrawOptions& options, const Color& tint) const;

private:
    struct Particle {
        Vector2 Position;
        Vector2 Velocity;
        float Age;
        float Life;
        float Size;
        float Angle;
        float Spin;
        std::uint32_t SpriteIndex;
    };
    // Size and tint at evenly spaced samples of a particle's life, so that curves aren't evaluated for each
    // particle.
    static constexpr int SampleIntervals = 64;
    struct LifeSample {
        float Size;
        std::uint32_t Tint;
    };
    void Advance(float seconds);
    void AdvanceParticles(float seconds);
    // Adds a particle that was born `age` seconds ago, when the emitter was at `emitterPosition`.
    void Add(Vector2 emitterPosition, float age);
    // The largest factor on the sprite's size at any moment of a particle's life.
    float LargestSizeFactor() const;
    Rect CoveredArea(float largestSize) const;
    void DrawSpriteParticles(RenderQueue& queue, DrawOptions options, std::uint32_t spriteIndex,
                             const Matrix& toWorld, const LifeSample* samples) const;

    const Component& _owner;
    float _spriteScale;
    std::vector<Particle> _particles;
    bool _isPlaying = false;
    float _time = 0;
    // Fraction of a particle carried over to the next frame.
    float _pendingParticles = 0;
    Vector2 _previousPosition;
};

}  // namespace Engine
