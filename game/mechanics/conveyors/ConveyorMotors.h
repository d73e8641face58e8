#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/content/items/mechanics/GroundMechanicsItems.h"
#include "game/level/bodies/CDynamicPlatformTarget.h"
#include "game/level/bodies/CPushReceiver.h"
#include "game/player/CCharacter.h"

namespace Quarro {

// Carries one who stands on a conveyor.
class IConveyorMotor {
public:
    virtual ~IConveyorMotor() = default;

    // Whether he stands on it.
    virtual void SetActive(bool isActive) = 0;
    // In each fixed step in which he does.
    virtual void Tick(const ConveyorTileMechanicsItem& belt, float seconds) = 0;
};

// Pelko is carried to where he looks, however fast he runs.
class CharacterConveyorMotor final : public IConveyorMotor {
public:
    CharacterConveyorMotor(CCharacter& character, CDynamicPlatformTarget& target)
        : _character(&character), _target(&target) {}
    ~CharacterConveyorMotor() override { SetActive(false); }

    void SetActive(bool isActive) override;
    void Tick(const ConveyorTileMechanicsItem& belt, float seconds) override;

private:
    Held<CCharacter> _character;
    Held<CDynamicPlatformTarget> _target;
    PlaceholderDynamicPlatformSource _platform;
    bool _isActive = false;
    float _velocity = 0;
    float _acceleration = 0;
};

// A thing goes on to where it is going. One that lies still is moved only if it has just come.
class MechanicsConveyorMotor final : public IConveyorMotor {
public:
    MechanicsConveyorMotor(CPushReceiver& pushReceiver, Rigidbody& body);
    ~MechanicsConveyorMotor() override { SetActive(false); }

    void SetActive(bool isActive) override;
    void Tick(const ConveyorTileMechanicsItem& belt, float seconds) override;

private:
    Held<CPushReceiver> _pushReceiver;
    Ref<Rigidbody> _body;
    // Its own, while it isn't on a conveyor.
    float _drag;
    double _touchedAt;
    bool _isActive = false;
};

}  // namespace Quarro
