/*
 * Checks rotations and affine maps by what they do to points, and rotations also by the angles
 * they give back. Results are compared within a small distance, since they pass through sines and
 * roots. Besides plain turns the cases cover four zeros as a rotation, negated quaternions and
 * scales of zero.
 */
#include "Engine/Math/Rotation.h"

#include <gmock/gmock.h>

#include "Engine/Math/Affine.h"

namespace {

// A NaN fails too, since no comparison with it is true.
void ExpectNear(const Vector3& a, const Vector3& b) {
  EXPECT_LT(Distance(a, b), 1e-4f)
      << a.x << " " << a.y << " " << a.z << " is not " << b.x << " " << b.y << " " << b.z;
}

constexpr Quaternion StoredAsZeros{0, 0, 0, 0};

TEST(RotationTest, TurnsAboutZThenXThenY) {
  ExpectNear(Quaternion::Euler(0, 0, 90) * Vector3(1, 0, 0), {0, 1, 0});
  ExpectNear(Quaternion::Euler(0, 180, 0) * Vector3(1, 2, 3), {-1, 2, -3});
  // About z first, x becomes y, and then about x, y becomes z. The other order would end at (0, 1,
  // 0).
  ExpectNear(Quaternion::Euler(90, 0, 90) * Vector3(1, 0, 0), {0, 0, 1});
  ExpectNear(Quaternion::Euler(0, 90, 90) * Vector3(0, 1, 0), {0, 0, 1});
  // Only the direction counts, not its length of 2.
  ExpectNear(Quaternion::Towards({0, -2}) * Vector3(1, 0, 0), {0, -1, 0});
}

TEST(RotationTest, GivesItsAnglesBack) {
  // Angles come back from 0 up to 360, so 350 is not -10. With x at 90 or 270, y and z turn about
  // the same line; the whole turn is then given to y, and z is 0.
  for (Vector3 angles : {Vector3(0, 0, 0), Vector3(0, 0, 270), Vector3(20, 130, 350),
                         Vector3(0, 180, 0), Vector3(90, 40, 0), Vector3(270, 15, 0)}) {
    Vector3 back = Quaternion::Euler(angles).Angles();
    EXPECT_NEAR(back.x, angles.x, 0.05f);
    EXPECT_NEAR(back.y, angles.y, 0.05f);
    EXPECT_NEAR(back.z, angles.z, 0.05f);
  }
}

TEST(RotationTest, FourZerosAreNoRotation) {
  Quaternion quarter = Quaternion::Euler(0, 0, 90);
  Vector3 point(1, 2, 3);
  ExpectNear(StoredAsZeros * point, point);
  ExpectNear(StoredAsZeros.Inverse() * StoredAsZeros * point, point);
  ExpectNear(StoredAsZeros.Angles(), {0, 0, 0});
  ExpectNear(quarter * StoredAsZeros * point, quarter * point);
  // Halfway from no rotation to 90 degrees is 45.
  ExpectNear(Slerp(StoredAsZeros, quarter, 0.5f).Angles(), {0, 0, 45});
  ExpectNear(Affine::Make({}, StoredAsZeros, {1, 1, 1}).Point(point), point);
}

TEST(RotationTest, SlerpTakesTheShorterWay) {
  Quaternion from = Quaternion::Euler(0, 0, 350), to = Quaternion::Euler(0, 0, 30);
  // The short way from 350 to 30 is 40 degrees through 0, and its middle is 10. The long way would
  // give 190.
  ExpectNear(Slerp(from, to, 0.5f).Angles(), {0, 0, 10});
  // All four signs turned give the same rotation, so nothing may move between the two.
  Quaternion sameTurn{-to.x, -to.y, -to.z, -to.w};
  ExpectNear(Slerp(to, sameTurn, 0.5f).Angles(), {0, 0, 30});
}

TEST(AffineTest, InverseLeadsBack) {
  Affine outer = Affine::Make({3, -4, 5}, Quaternion::Euler(10, 20, 30), {2, 3, 0.5f});
  Affine inner = Affine::Make({-1, 0, 2}, Quaternion::Euler(0, 40, 70), {1, 0.1f, -1});
  // The right one is applied first. Uneven scales under a rotation make a shear, which swapping
  // the parts for their opposites would not undo.
  Affine both = outer * inner;
  Vector3 point(0.5f, -2, 1);
  ExpectNear(both.Point(point), outer.Point(inner.Point(point)));
  ExpectNear(both.Inverse().Point(both.Point(point)), point);
}

TEST(AffineTest, SquashedAxesStayZeroAndTheOthersInvert) {
  Affine flat = Affine::Make({1, 2, 3}, Quaternion::Euler(0, 0, 90), {2, 4, 0});
  // The z of 7 is lost in the scale of 0 and comes back as 0, while x and y return in full.
  ExpectNear(flat.Inverse().Point(flat.Point({5, 6, 7})), {5, 6, 0});
  Affine gone = Affine::Make({1, 2, 3}, {}, {0, 0, 0});
  ExpectNear(gone.Inverse().Point({5, 6, 7}), {0, 0, 0});
}

}  // namespace
