#pragma once

class b2Contact;

namespace Engine {

// Whether a contact is only the edge of the next tile in an even floor or wall. The solver knows no
// neighbours and would stop a sliding crate there, or make a running foot hop.
bool IsSeam(b2Contact& contact);

}  // namespace Engine
