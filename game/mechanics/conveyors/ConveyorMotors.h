#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/content/items/mechanics/GroundMechanicsItems.h"
#include "game/level/bodies/CDynamicPlatformTarget.h"
#include "game/level/bodies/CPushReceiver.h"
#include "game/player/CCharacter.h"

namespace Quarro {

// Carries one rider on a conveyor.
class IConveyorMotor {
public:
    virtual ~IConveyorMotor() = default;

    // `isActive`: whether the rider stands on the conveyor.
    virtual void SetActive(bool isActive) = 0;
    // Called in each fixed step while the rider stands on the conveyor.
    virtual void Tick(const ConveyorTileMechanicsItem& belt, float seconds) = 0;
};

// Carries Pelko in the direction he looks, at the belt's speed even if he runs.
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

// Carries an object in the direction it is already moving. An object that arrives without moving is carried
// to the right. One that comes to rest later stays where it is.
class MechanicsConveyorMotor final : public IConveyorMotor {
public:
    MechanicsConveyorMotor(CPushReceiver& pushReceiver, Rigidbody& body);
    ~MechanicsConveyorMotor() override { SetActive(false); }

    void SetActive(bool isActive) override;
    void Tick(const ConveyorTileMechanicsItem& belt, float seconds) override;

private:
    Held<CPushReceiver> _pushReceiver;
    Ref<Rigidbody> _body;
    // Restored when the body leaves the conveyor.
    float _originalDrag;
    double _arrivalTime;
    bool _isActive = false;
};

}  // namespace Quarro
