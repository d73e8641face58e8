#include "engine/base/Matrix.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Matrix, InverseUndoesMoveTurnMirrorAndScale) {
    Matrix m = Matrix::Of({3, -2}, 0.7f, {-2, 0.5f});
    Vector2 back = m.Inverse().Point(m.Point({5, 7}));
    EXPECT_NEAR(back.X, 5, 1e-4);
    EXPECT_NEAR(back.Y, 7, 1e-4);
}
