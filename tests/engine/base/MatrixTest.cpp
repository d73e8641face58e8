/*
 * Checks that a matrix's inverse brings a point back, even with a mirrored, uneven scale.
 */
#include "engine/base/Matrix.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Matrix, InverseUndoesMoveTurnMirrorAndScale) {
    Matrix m = Matrix::Compose({3, -2}, 0.7f, {-2, 0.5f});
    Vector2 restored = m.Inverse().TransformPoint(m.TransformPoint({5, 7}));
    EXPECT_NEAR(restored.X, 5, 1e-4);
    EXPECT_NEAR(restored.Y, 7, 1e-4);
}
