#pragma once

class b2Contact;

namespace Engine {

// Whether a contact is only with the edge between two tiles of a flat floor or wall. The solver knows nothing
// of neighbouring tiles: it would stop a sliding crate there, or make a runner hop.
bool IsSeam(b2Contact& contact);

}  // namespace Engine
