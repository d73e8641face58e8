#pragma once

#include "game/mechanics/boxes/LooseMechanicsObject.h"

namespace Quarro {

// A loose object that is never buried, such as a cart or a log.
class MovableBlockMechanicsObject : public ComponentOf<MovableBlockMechanicsObject, LooseMechanicsObject> {
public:
    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
    void ConfigureMovableObject(float mass);
};

class MovableDynamiteMechanicsObject
    : public ComponentOf<MovableDynamiteMechanicsObject, MovableBlockMechanicsObject> {
protected:
    void ConfigureInternal() override;
};

}  // namespace Quarro
