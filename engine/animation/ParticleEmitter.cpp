/*
 * Simulates particles and turns them into textured quads. `Advance` first moves the particles in
 * the air, then works out which were born during the step and has `Add` place each as if it had
 * flown since its own moment of birth. `Draw` changes no particle: it tests visibility, samples
 * the curves once for all particles and then adds quads sprite by sprite. Positions are kept in
 * the object's space, or in the world's with `StaysBehind`, and `Add` and `Draw` must agree on
 * that.
 */
#include "engine/animation/ParticleEmitter.h"

#include "engine/base/Random.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteDrawing.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Engine {

namespace {

constexpr float RadiansPerDegree = std::numbers::pi_v<float> / 180;

float Pick(const RandomRange& range) { return Random::Visual().Range(range.Min, range.Max); }

Vector2 UnitVector(float degrees) {
    return {std::cos(degrees * RadiansPerDegree), std::sin(degrees * RadiansPerDegree)};
}

Vector2 PickPosition(const Rect& area, EmitterShape shape) {
    Random& random = Random::Visual();
    if (shape == EmitterShape::Rectangle)
        return area.Min() + area.Size() * Vector2{random.Value(), random.Value()};
    // The square root spreads the particles evenly.
    float radius = std::sqrt(random.Value()) / 2;
    // The radius is at most half of the full size, so an area of 4 by 2 gives an ellipse that
    // reaches 2 sideways and 1 up and down.
    return area.Center() + area.Size() * UnitVector(random.Range(0.0f, 360.0f)) * radius;
}

// A sprite's half size, and its corners in the texture, both enlarged so that rotated edges fade out
// smoothly. In the texture, each side moves out by 1.5 pixels, into the transparent part of the rim that the
// atlas adds. The sprite itself grows by only half a pixel on each side, so that it doesn't look larger.
// Images with a page of their own have no rim, so nothing is enlarged for them.
struct SoftQuad {
    SoftQuad(const Sprite::Image& image, Vector2 size)
        : HalfSize(size / 2), UvMin(image.Uv.Min()), UvMax(image.Uv.Max()) {
        if (image.Uv.Width >= 1) return;
        constexpr float Pixel = 1.0f / Atlas::PageSize;
        Vector2 pixels = image.Uv.Size() / Pixel;
        // With 20 pixels across a half size of 1, a pixel is 0.1 units wide, so adding half a
        // pixel gives 1.05.
        HalfSize = {HalfSize.X * (1 + 1 / pixels.X), HalfSize.Y * (1 + 1 / pixels.Y)};
        UvMin -= Vector2{1.5f, 1.5f} * Pixel;
        UvMax += Vector2{1.5f, 1.5f} * Pixel;
    }
    Vector2 HalfSize;
    Vector2 UvMin;
    Vector2 UvMax;
};

// One factor for a scale that differs by axis: 2 by 8 counts as 4.
float ScaleOf(const Matrix& m) { return std::sqrt(std::abs(m.Determinant())); }

Color ColorAt(const std::vector<Color>& colors, float t) {
    if (colors.empty()) return {};
    // With three colours, t = 0.75 gives position 1.5, halfway between the second and third. At t
    // = 1 both indices are the last one, so nothing is read past the end.
    float position = t * static_cast<float>(colors.size() - 1);
    std::size_t first = std::min(static_cast<std::size_t>(position), colors.size() - 1);
    std::size_t second = std::min(first + 1, colors.size() - 1);
    return Lerp(colors[first], colors[second], position - static_cast<float>(first));
}

}  // namespace

void FieldKind<RandomRange>::Read(RandomRange& value, const Json& json, FieldContext& context) {
    if (json.IsNumber()) {
        value = static_cast<float>(json.AsNumber());
        return;
    }
    std::array<float, 2> limits{};
    FieldKind<decltype(limits)>::Read(limits, json, context);
    value = {limits[0], limits[1]};
}

void FieldKind<RandomRange>::Write(const RandomRange& value, Json& json, FieldContext&) {
    json = Json::List{value.Min, value.Max};
}

void ParticleEmitter::Describe(Description<ParticleEmitter>& fields) {
    fields.Add("Sprites", &ParticleEmitter::Sprites)
        .Add("Rate", &ParticleEmitter::Rate)
        .Add("Burst", &ParticleEmitter::Burst)
        .Add("Duration", &ParticleEmitter::Duration)
        .Add("Limit", &ParticleEmitter::Limit)
        .Add("PlaysWhenEnabled", &ParticleEmitter::PlaysWhenEnabled)
        .Add("StartsFull", &ParticleEmitter::StartsFull)
        .Add("Source", &ParticleEmitter::Source)
        .Add("Shape", &ParticleEmitter::Shape)
        .Add("Life", &ParticleEmitter::Life)
        .Add("Speed", &ParticleEmitter::Speed)
        .Add("Direction", &ParticleEmitter::Direction)
        .Add("Gravity", &ParticleEmitter::Gravity)
        .Add("Size", &ParticleEmitter::Size)
        .Add("Angle", &ParticleEmitter::Angle)
        .Add("Spin", &ParticleEmitter::Spin)
        .Add("SizeOverLife", &ParticleEmitter::SizeOverLife)
        .Add("OpacityOverLife", &ParticleEmitter::OpacityOverLife)
        .Add("ColorsOverLife", &ParticleEmitter::ColorsOverLife)
        .Add("StaysBehind", &ParticleEmitter::StaysBehind)
        .Add("InRealTime", &ParticleEmitter::InRealTime);
}

void ParticleEmitter::Begin() {
    Clear();
    _isPlaying = false;
    if (PlaysWhenEnabled) Play();
}

void ParticleEmitter::Play() {
    _isPlaying = true;
    _time = _pendingParticles = 0;
    // Otherwise the first particles would be spread along the way from where the emitter was last
    // advanced.
    _previousPosition = _owner.Object().Position().XY();
    if (StartsFull) {
        // One step as long as the longest life gives births of all ages up to it. If `Duration` is
        // no longer than that, the step also ends the emission, so the state is reset afterwards.
        // The burst comes last, or it would be aged too.
        Advance(Life.Max);
        _isPlaying = true;
        _time = 0;
    }
    Emit(Burst);
}

void ParticleEmitter::Emit(int count) {
    for (int i = 0; i < count; ++i) Add(_owner.Object().Position().XY(), 0);
}

void ParticleEmitter::Advance() {
    float seconds = Clocks::Current().Delta(InRealTime ? TimeKind::Real : TimeKind::Game);
    // While the clock stands still, `_previousPosition` isn't updated either, so a move made
    // meanwhile counts towards the next step.
    if (seconds > 0) Advance(seconds);
}

void ParticleEmitter::Advance(float seconds) {
    // Must come before the births: `Add` gives new particles their full age, and they would be
    // aged twice.
    AdvanceParticles(seconds);
    Vector2 position = _owner.Object().Position().XY();
    Vector2 previousPosition = std::exchange(_previousPosition, position);
    if (!_isPlaying) return;
    // `Duration` can run out within a step. If it is 1, `_time` 0.9 and the step 0.3, only 0.1
    // seconds count, and the particles born in them end the step 0.2 to 0.3 seconds old.
    float playingSeconds = Duration > 0 ? std::min(seconds, Duration - _time) : seconds;
    _time += seconds;
    if (Duration > 0 && _time >= Duration) _isPlaying = false;
    if (Rate <= 0 || playingSeconds <= 0) return;
    // Slightly below 1, so that a rounding error doesn't delay a particle by a frame.
    constexpr float AlmostOne = 0.999f;
    // Each particle is born at its own moment and position, so slow frames and fast emitters leave no gaps.
    for (_pendingParticles += Rate * playingSeconds; _pendingParticles >= AlmostOne; _pendingParticles -= 1) {
        // With a `Rate` of 10, 0.3 carried over and a step of 0.25, 2.8 particles are pending. The
        // first is 1.8 / 10 = 0.18 seconds old, the second 0.08, and 0.8 is carried on. A count
        // just below 1 would give a negative age without the clamp.
        float age =
            std::clamp((_pendingParticles - 1) / Rate, 0.0f, playingSeconds) + seconds - playingSeconds;
        Add(Lerp(position, previousPosition, age / seconds), age);
    }
}

void ParticleEmitter::AdvanceParticles(float seconds) {
    Vector2 velocityChange = Gravity * seconds;
    std::size_t count = 0;
    for (Particle& particle : _particles) {
        particle.Age += seconds;
        if (particle.Age >= particle.Life) continue;
        // Half the velocity change makes the path independent of the frame rate: from rest with a
        // gravity of -10, one step of a second and two of half a second both end at -5.
        particle.Position += (particle.Velocity + velocityChange * 0.5f) * seconds;
        particle.Velocity += velocityChange;
        particle.Angle += particle.Spin * seconds;
        // Particles keep their order, or one would suddenly cover another.
        _particles[count++] = particle;
    }
    _particles.resize(count);
}

void ParticleEmitter::Add(Vector2 emitterPosition, float age) {
    if (Count() >= Limit || Sprites.empty()) return;
    if (_particles.capacity() < static_cast<std::size_t>(Limit)) _particles.reserve(Limit);
    Particle particle{
        PickPosition(Source, Shape),
        UnitVector(Pick(Direction)) * Pick(Speed),
        age,
        Pick(Life),
        Pick(Size),
        Pick(Angle),
        Pick(Spin),
        static_cast<std::uint32_t>(Random::Visual().Range(0, static_cast<int>(Sprites.size())))};
    // From here on the particle is in world space and keeps the scale that the object had at its
    // birth. `Gravity` isn't transformed, so it pulls the same way however the object is rotated.
    if (StaysBehind) {
        const Matrix& toWorld = _owner.Object().LocalToWorld();
        particle.Position = emitterPosition + toWorld.TransformDirection(particle.Position);
        particle.Velocity = toWorld.TransformDirection(particle.Velocity);
        particle.Size *= ScaleOf(toWorld);
    }
    // With lives from 1 to 2 seconds, a particle born 1.5 seconds ago is only added if its picked
    // life is longer.
    if (age >= particle.Life) return;
    // Covers the whole age in one go, with the same motion as `AdvanceParticles`. The position
    // needs the velocity at birth, so it comes first.
    particle.Position += (particle.Velocity + Gravity * (age / 2)) * age;
    particle.Velocity += Gravity * age;
    particle.Angle += particle.Spin * age;
    _particles.push_back(particle);
}

float ParticleEmitter::HighestOpacity() const {
    if (OpacityOverLife.Keys().empty()) return _particles.empty() ? 0 : 1;
    float highest = 0;
    for (const Particle& particle : _particles)
        highest = std::max(highest, OpacityOverLife.Evaluate(particle.Age / particle.Life));
    return highest;
}

void ParticleEmitter::Draw(RenderQueue& queue, const DrawOptions& options, const Color& tint) const {
    if (_particles.empty() || tint.A <= 0) return;
    const Matrix& objectToWorld = _owner.Object().LocalToWorld();
    Matrix toWorld = StaysBehind ? Matrix{} : objectToWorld;
    float largestSize = 0;
    for (const std::shared_ptr<Engine::Sprite>& sprite : Sprites) {
        if (sprite) largestSize = std::max({largestSize, sprite->Size().X, sprite->Size().Y});
    }
    largestSize *= LargestSizeFactor() * _spriteScale;
    if (StaysBehind) largestSize *= ScaleOf(objectToWorld);
    if (!IsVisible(queue.VisibleRect(), CoveredArea(largestSize), toWorld)) return;

    LifeSample samples[SampleIntervals + 1];
    for (int i = 0; i <= SampleIntervals; ++i) {
        float t = static_cast<float>(i) / SampleIntervals;
        Color color = ColorAt(ColorsOverLife, t) * tint;
        if (!OpacityOverLife.Keys().empty()) color.A *= OpacityOverLife.Evaluate(t);
        samples[i] = {SizeOverLife.Keys().empty() ? 1 : SizeOverLife.Evaluate(t), PackTint(color)};
    }
    // Particles whose index lies past the end of a list that was shortened since their birth
    // aren't drawn.
    for (std::size_t i = 0; i < Sprites.size(); ++i) {
        if (Sprites[i]) DrawSpriteParticles(queue, options, static_cast<std::uint32_t>(i), toWorld, samples);
    }
}

float ParticleEmitter::LargestSizeFactor() const {
    const std::vector<CurveKey>& keys = SizeOverLife.Keys();
    // `std::ranges::max` must not be given an empty range, so a curve without keys is handled
    // apart.
    return keys.empty() ? Size.Max : Size.Max * std::ranges::max(keys, {}, &CurveKey::Value).Value;
}

// Returns an area that contains all particles, provided that none is larger than `largestSize`.
Rect ParticleEmitter::CoveredArea(float largestSize) const {
    Vector2 min = _particles[0].Position, max = min;
    for (const Particle& particle : _particles) {
        min = {std::min(min.X, particle.Position.X), std::min(min.Y, particle.Position.Y)};
        max = {std::max(max.X, particle.Position.X), std::max(max.Y, particle.Position.Y)};
    }
    // Half the diagonal of a square is about 0.71 of its side, so a rim of the full side holds a
    // sprite at any angle.
    Vector2 rim{largestSize, largestSize};
    return Rect::MinMax(min - rim, max + rim);
}

void ParticleEmitter::DrawSpriteParticles(RenderQueue& queue, DrawOptions options, std::uint32_t spriteIndex,
                                          const Matrix& toWorld, const LifeSample* samples) const {
    long count = std::ranges::count(_particles, spriteIndex, &Particle::SpriteIndex);
    float pixelsPerUnit = queue.PixelsPerUnit() * _spriteScale * ScaleOf(_owner.Object().LocalToWorld());
    const Sprite::Image* image =
        count ? Sprites[spriteIndex]->FindOrRequestImage(pixelsPerUnit * LargestSizeFactor(), pixelsPerUnit)
              : nullptr;
    if (!image) return;
    options.Texture = image->Texture.get();
    SoftQuad quad(*image, Sprites[spriteIndex]->Size() * _spriteScale);
    // There is room for exactly `count` quads, so the loop must select the same particles as the
    // count above.
    Vertex* vertex = queue.AddQuads(options, static_cast<int>(count)).data();
    for (const Particle& particle : _particles) {
        if (particle.SpriteIndex != spriteIndex) continue;
        float position = particle.Age / particle.Life * SampleIntervals;
        // Stored particles are younger than their life, so `index` is at most 63 and `index + 1`
        // stays within the 65 samples.
        int index = static_cast<int>(position);
        const LifeSample &from = samples[index], &to = samples[index + 1];
        float size =
            particle.Size * (from.Size + (to.Size - from.Size) * (position - static_cast<float>(index)));
        // Unlike the size, the packed tint isn't interpolated; it changes in steps.
        std::uint32_t tint = from.Tint;
        Vector2 right = particle.Angle == 0 ? Vector2{1, 0} : UnitVector(particle.Angle);
        Vector2 x = toWorld.TransformDirection(right) * (quad.HalfSize.X * size);
        Vector2 y = toWorld.TransformDirection({-right.Y, right.X}) * (quad.HalfSize.Y * size);
        Vector2 middle = toWorld.TransformPoint(particle.Position);
        *vertex++ = {middle - x - y, {quad.UvMin.X, quad.UvMax.Y}, tint};
        *vertex++ = {middle - x + y, quad.UvMin, tint};
        *vertex++ = {middle + x + y, {quad.UvMax.X, quad.UvMin.Y}, tint};
        *vertex++ = {middle + x - y, quad.UvMax, tint};
    }
}

}  // namespace Engine
